/*
 * The contract for reading the app's state and subscribing until the returned function is called.
 */
import type { Unsubscribe } from "@/platform/support/listeners";

export type AppStateStatus = "active" | "inactive" | "background";

export interface AppState {
  current(): AppStateStatus;
  onChange(listener: (status: AppStateStatus) => void): Unsubscribe;
}
