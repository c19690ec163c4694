import { expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { NavigationService } from "@/navigation/NavigationService";
import { askLandingToCatchUp, goBackFromRoom } from "./roomLifecycle";

it.each([
  [{ fromChatLanding: true, fromCreateGroup: true }, [], true, false],
  [{ isFromQRScan: true, isFromAddContact: true }, [[2]], false, false],
  [{ isFromAddContact: true }, [[2]], false, true],
  [{ fromOnTapNotification: true }, [], true, false],
  [{}, [], false, false],
])("goes back from a room opened with %o", (params, pops, reloadsAll, reloadsPrivate) => {
  const session = AppSession.getInstance();
  session.reset();
  vi.spyOn(NavigationService, "getPreviousScreenName").mockReturnValue({
    key: "",
    name: "ChatLanding",
    params: undefined,
  });
  const pop = vi.spyOn(NavigationService, "pop").mockClear();
  askLandingToCatchUp(params);
  goBackFromRoom(params);
  expect([pop.mock.calls, session.reloadChatLandingAllChat, session.reloadChatLandingSocialChat]).toEqual([
    pops,
    reloadsAll,
    reloadsPrivate,
  ]);
});
