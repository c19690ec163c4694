import { NavigationService } from "@/navigation/NavigationService";
import { createMemberRequests, type MemberRequest } from "@/platform/support/memberRequests";

export interface ActionSheetOption {
  /** Already translated. */
  text: string;
  destructive?: boolean;
  onPress(): void;
}

interface ActionSheetContent {
  title?: string;
  /** "Cancel" is added below these. */
  options: ActionSheetOption[];
}

export const openActionSheets = createMemberRequests<ActionSheetContent & MemberRequest>();

/** Offers a list of actions on the screen in front. A sheet that is still open there counts as cancelled. */
export function showActionSheet({ onCancel, ...content }: ActionSheetContent & { onCancel?(): void }) {
  openActionSheets.add({ ...content, screen: NavigationService.screenInFront(), cancel: () => onCancel?.() });
}
