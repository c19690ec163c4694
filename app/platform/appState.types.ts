/*
 * Describes how the app's state is read and its changes followed.
 */
import type { Unsubscribe } from "./listeners";

export type AppStateStatus = "active" | "inactive" | "background";

export interface AppState {
  current(): AppStateStatus;
  onChange(listener: (status: AppStateStatus) => void): Unsubscribe;
}
