/*
 * Checks, for several ways of opening a room, how many screens Back closes and which landing lists
 * are asked to reload.
 */
import { expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { NavigationService } from "@/navigation/NavigationService";
import { askLandingToCatchUp, screensToLeave } from "./roomLifecycle";

it.each([
  [{ fromChatLanding: true, fromCreateGroup: true }, 1, true, false],
  [{ isFromQRScan: true, isFromAddContact: true }, 2, false, false],
  [{ isFromAddContact: true }, 2, false, true],
  [{ fromOnTapNotification: true }, 1, true, false],
  [{}, 1, false, false],
])("goes back from a room opened with %o", (params, left, reloadsAll, reloadsPrivate) => {
  const session = AppSession.getInstance();
  // The session is shared by all rows, so a flag set by one would show up in the next.
  session.reset();
  // The notification row reloads only because the landing screen lies underneath.
  vi.spyOn(NavigationService, "getPreviousScreenName").mockReturnValue({
    key: "",
    name: "ChatLanding",
    params: undefined,
  });
  askLandingToCatchUp(params);
  const { reloadChatLandingAllChat, reloadChatLandingSocialChat } = session;
  expect([screensToLeave(params), reloadChatLandingAllChat, reloadChatLandingSocialChat]).toEqual([
    left,
    reloadsAll,
    reloadsPrivate,
  ]);
});
