/*
 * Merges the shared slices with those of the features, wraps the result for saving, and starts the
 * sagas on the new store. On equal names the later entry wins, so a feature's slice replaces a
 * shared one. The saved state arrives asynchronously, after the sagas have started; `restored`
 * tells when it is in.
 */
import { applyMiddleware, combineReducers, legacy_createStore, type ReducersMapObject } from "redux";
import { persistStore } from "redux-persist";
import createSagaMiddleware from "redux-saga";
import { sharedSavedSlices, withPersistence } from "./persistence";
import type { RootState } from "./RootState";
import { rootReducers } from "./rootReducers";
import type { StoreFeature } from "./StoreFeature";
import { rootSaga } from "./workflows/rootSaga";

export type AppStore = ReturnType<typeof createAppStore>["store"];

/** Builds the store from the shared slices and the features', starts the restore and the workflows. */
export function createAppStore(features: readonly StoreFeature[]) {
  const reducers: ReducersMapObject<RootState> = Object.assign(
    {},
    rootReducers,
    ...features.map((feature) => feature.reducers),
  );
  const saved = Object.assign({}, sharedSavedSlices, ...features.map((feature) => feature.saved));

  const workflows = createSagaMiddleware();
  const store = legacy_createStore(
    withPersistence(combineReducers(reducers), saved),
    applyMiddleware(workflows),
  );
  const persistor = persistStore(store);
  // The persistor notifies more than once, but a promise settles once, so later calls of `resolve`
  // do nothing.
  const restored = new Promise<void>((resolve) => {
    persistor.subscribe(() => persistor.getState().bootstrapped && resolve());
  });
  // Must follow `applyMiddleware`, as redux-saga refuses to run a saga before its middleware is
  // mounted.
  for (const saga of [rootSaga, ...features.map((feature) => feature.saga)]) workflows.run(saga);
  return { store, persistor, restored };
}
