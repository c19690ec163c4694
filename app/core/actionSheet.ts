import { createObservable } from "@/platform/support/listeners";

export interface ActionSheetOption {
  /** Already translated. */
  text: string;
  destructive?: boolean;
  onPress(): void;
}

interface ActionSheetRequest {
  title?: string;
  /** "Cancel" is added below these. */
  options: ActionSheetOption[];
  onCancel?(): void;
}

export const shownActionSheet = createObservable<ActionSheetRequest | undefined>(undefined);

/** Offers a list of actions from the bottom of the screen. A sheet still open counts as cancelled. */
export function showActionSheet(request: ActionSheetRequest) {
  const replaced = shownActionSheet.get();
  shownActionSheet.set(request);
  replaced?.onCancel?.();
}
