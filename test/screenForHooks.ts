import { NavigationContext } from "@react-navigation/native";
import { act } from "@testing-library/react";
import { type ComponentProps, createElement, type ReactNode } from "react";
import { createListeners } from "@/platform/support/listeners";

type Navigation = NonNullable<ComponentProps<typeof NavigationContext>["value"]>;

/** A screen around a hook, which can be left and returned to. */
export function createScreen() {
  const listeners = { focus: createListeners<void>(), blur: createListeners<void>() };
  let isFocused = true;
  const navigation: Pick<Navigation, "isFocused" | "addListener" | "getState"> = {
    isFocused: () => isFocused,
    getState: () => undefined as never,
    addListener: (event, listener) => listeners[event as "focus" | "blur"].add(listener as () => void),
  };
  return {
    emit(event: "focus" | "blur") {
      // Set before the listeners run, so that one that asks isFocused gets the new state. No event
      // is emitted for the initial focus.
      isFocused = event === "focus";
      act(() => listeners[event].emit());
    },
    wrapper: ({ children }: { children: ReactNode }) =>
      createElement(NavigationContext, { value: navigation as Navigation }, children),
  };
}
