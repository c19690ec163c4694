/*
 * Keeps the app's state in memory, active at first, until `setAppState` changes it.
 */
import type { AppState, AppStateStatus } from "./appState.types";
import { createObservable } from "./listeners";

const status = createObservable<AppStateStatus>("active");

export const appState: AppState = { current: status.get, onChange: status.subscribe };
export const setAppState = status.set;
