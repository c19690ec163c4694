/*
 * Checks that an expired session raises no alert while the member is logging out, and raises one
 * again after a log-out that failed. The requests are held back and answered by hand, which fixes
 * the order of events.
 */
import { expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { NavigationService } from "@/navigation/NavigationService";
import { holdRequests } from "../../../test/heldRequests";
import { startStore } from "../../../test/startStore";
import { logOut } from "./api";

it("does not call a session expired that the member is ending", async () => {
  const { store } = await startStore();
  AppSession.getInstance().setSessionId("mine");
  const resetRootTo = vi.spyOn(NavigationService, "resetRootTo");
  const next = holdRequests();
  const expired = { responseCode: 4, responseMessage: "Session over" };
  const isAlerting = () => store.getState().alertReducer.isShowing;

  void checkedRequest("getSetting", {});
  const late = await next("getSetting");
  // Not awaited, because it cannot finish before its held request is settled below. It sets
  // isSigningOut at once, ahead of the late answer.
  void logOut();
  const ending = await next("/logout");
  await late.answer(expired);
  expect(isAlerting()).toBe(false);
  // The failure ends logOut without opening the login screen and clears the flag, so the same
  // answer must now alert.
  await ending.fail();

  void checkedRequest("getSetting", {});
  await (await next("getSetting")).answer(expired);
  expect(isAlerting()).toBe(true);
  expect(resetRootTo).not.toHaveBeenCalled();
});
