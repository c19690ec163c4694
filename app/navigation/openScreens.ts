import type { NavigationState } from "@react-navigation/native";
import { createObservable } from "@/platform/support/listeners";
import { focusedNavigators } from "./resolveRoute";
import { keysOf, unsentWork } from "./unsentWork";

/** The root container's state, for what is drawn above the navigators. Nothing until they have mounted. */
export const openScreens = createObservable<NavigationState | undefined>(undefined);

/** Before what ends every screen, as signing out does. Calls `goOn` once nothing unsent is left. */
export const askToCloseAll = (goOn: () => void): void =>
  unsentWork.askToClose(openScreens.get()?.routes ?? [], goOn, true);

export const isScreenOpen = (state: NavigationState | undefined, key: string) =>
  !state || keysOf(state.routes).includes(key);

/** A tab or stack is in front with the screen that it shows. */
export const isScreenInFront = (state: NavigationState | undefined, key: string) =>
  !state || focusedNavigators(state).some(({ routes, index }) => routes[index]?.key === key);
