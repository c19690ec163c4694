import { createObservable } from "@/platform/support/listeners";

/** How many items the member has saved or deleted in this run. A grid that was loaded at another count is out of date. */
export const itemChanges = createObservable(0);

export const noteItemChange = () => itemChanges.set(itemChanges.get() + 1);
