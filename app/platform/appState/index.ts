/*
 * Narrows React Native's app state to three statuses, both when it is read and when a change
 * reaches a listener.
 */
import { AppState as NativeAppState } from "react-native";
import type { AppState, AppStateStatus } from "./types";

/**
 * Null, undefined and `unknown` all count as active.
 */
const toStatus = (state: string | null | undefined): AppStateStatus =>
  state === "background" || state === "inactive" ? state : "active";

export const appState: AppState = {
  current: () => toStatus(NativeAppState.currentState),
  onChange(listener) {
    const subscription = NativeAppState.addEventListener("change", (state) => listener(toStatus(state)));
    return () => subscription.remove();
  },
};
