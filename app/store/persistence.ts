import type { Reducer } from "redux";
import {
  createTransform,
  getStoredState,
  type PersistConfig,
  type PersistedState,
  persistReducer,
} from "redux-persist";
import autoMergeLevel2 from "redux-persist/lib/stateReconciler/autoMergeLevel2";
import { Constant } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { asRecord, isRecord, listedValues } from "@/core/json";
import { getStoredText } from "@/core/storage";
import { keyValueStore } from "@/platform/keyValueStore";
import type { RootState } from "./RootState";
import type { SavedSlices } from "./StoreFeature";

export const sharedSavedSlices: SavedSlices = {
  // The saved entry is plain text, so the session id, the answer holding it and the push token stay out.
  loginReducer: ({ sessionId, response, param: { deviceToken, ...param }, ...login }) => ({
    ...login,
    param,
  }),
  themeReducer: true,
  skipWelcomeReducer: true,
  quickAccessToChatReducer: true,
  isCmntInterestConfiguredReducer: true,
  isManualCloseCustomiseInterestReducer: true,
};

/** The login slice gets its session id back from where secrets are kept, which is read meanwhile. */
async function readSaved(config: PersistConfig<RootState>): Promise<PersistedState> {
  const [saved, sessionId] = await Promise.all([
    getStoredState(config) as Promise<PersistedState>,
    getStoredText(Constant.ZR_SESSION_ID),
  ]);
  if (!saved) return undefined;
  return Object.assign(saved, { loginReducer: { ...asRecord(asRecord(saved).loginReducer), sessionId } });
}

/** What was saved is read like an answer: a list without nulls wherever the slice starts with one. */
const withReadLists = (slice: unknown, start: Record<string, unknown>) =>
  isRecord(slice)
    ? Object.fromEntries(
        Object.entries(slice).map(([name, value]) => [
          name,
          Array.isArray(start[name]) ? (listedValues(value) ?? []) : value,
        ]),
      )
    : slice;

/** Saves the given slices under "root" in the background, and restores them field by field. */
export function withPersistence(reducer: Reducer<RootState>, saved: SavedSlices) {
  const savedForms = saved as Record<string, true | ((slice: unknown) => object)>;
  const start = asRecord(reducer(undefined, { type: "start values" }));
  const toSavedForm = createTransform(
    (slice, name) => {
      const form = savedForms[String(name)];
      return typeof form === "function" ? form(slice) : slice;
    },
    (slice, name) => withReadLists(slice, asRecord(start[String(name)])),
  );
  return persistReducer<RootState>(
    {
      key: "root",
      storage: keyValueStore,
      whitelist: Object.keys(saved),
      transforms: [toSavedForm],
      stateReconciler: autoMergeLevel2,
      getStoredState: readSaved,
      // A slow read must not count as an empty one, which would then be saved over it.
      timeout: 0,
      writeFailHandler: (error) => logFailure("saving the store", error),
    },
    reducer,
  );
}
