import { useEffect } from "react";
import { createObservable } from "@/platform/support/listeners";

/** How many fields want the toolbar. A count, because one field can gain focus before the last loses it. */
export const toolbarRequests = createObservable(0);

/** Asks for iOS's "previous, next, done" bar above the keyboard. It would cover an input docked there. */
export function useKeyboardToolbar(wanted: boolean): void {
  useEffect(() => {
    if (!wanted) return;
    toolbarRequests.set(toolbarRequests.get() + 1);
    return () => toolbarRequests.set(toolbarRequests.get() - 1);
  }, [wanted]);
}
