import { NavigationService } from "@/navigation/NavigationService";

/** Tells a screen's opener, once the screen has gone back, whether an item has changed. */
export type LeaveCallback = (outcome: { shouldRefresh: boolean }) => void;

export function leaveScreen(
  callback: LeaveCallback | undefined,
  shouldRefresh: boolean,
  close: () => void = NavigationService.goBack,
): void {
  close();
  callback?.({ shouldRefresh });
}
