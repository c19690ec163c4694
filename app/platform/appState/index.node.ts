/*
 * Holds the app's state in an observable that starts as active and follows `setAppState`.
 */
import { createObservable } from "@/platform/support/listeners";
import type { AppState, AppStateStatus } from "./types";

const status = createObservable<AppStateStatus>("active");

export const appState: AppState = { current: status.get, onChange: status.subscribe };
export const setAppState = status.set;
