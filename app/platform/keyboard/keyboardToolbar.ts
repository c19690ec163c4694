import { useEffect } from "react";
import { createObservable } from "@/platform/support/listeners";

/** Whether there has been a field yet that can ask for the toolbar. */
export const toolbarFields = createObservable(false);

/** How many fields want the toolbar. A count, because one field can gain focus before the last loses it. */
export const toolbarRequests = createObservable(0);

/**
 * Asks for iOS's "previous, next, done" bar above the keyboard while a field has the focus. It would cover an
 * input docked there, which leaves it out.
 */
export function useKeyboardToolbar(isFocused: boolean, { leftOut = false } = {}): void {
  useEffect(() => {
    if (!leftOut) toolbarFields.set(true);
  }, [leftOut]);

  const wanted = isFocused && !leftOut;
  useEffect(() => {
    if (!wanted) return;
    toolbarRequests.set(toolbarRequests.get() + 1);
    return () => toolbarRequests.set(toolbarRequests.get() - 1);
  }, [wanted]);
}
