import { NavigationService } from "@/navigation/NavigationService";
import { createMemberRequests } from "@/platform/support/memberRequests";

/**
 * The picks that a screen waits for. Phones close a picker before its pictures are ready: until then, `PickOverlay`
 * covers the screen that they are for and keeps it open.
 */
export const openPicks = createMemberRequests();

export const isPickOpen = (onScreen = NavigationService.screenInFront()): boolean =>
  openPicks.get().some(({ screen }) => screen === onScreen);
