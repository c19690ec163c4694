/*
 * Runs the profile refresh against a server answer that is held back, so that each step decides
 * what happens between the request and its answer. The event handler is registered by hand, as no
 * navigation root is mounted here. Three refreshes share one session and storage: one undisturbed,
 * one with a rename in between and one with interests saved in between.
 */
import { expect, it, onTestFinished } from "vitest";
import { saveInterests } from "@/auth/interests/api";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { storeNewerProfile } from "@/core/user/storeNewerProfile";
import { holdRequests } from "../../../../test/heldRequests";
import { startStore } from "../../../../test/startStore";
import { refreshProfile, takeRefreshedProfile } from "./profileRefresh";

const asked = { firstName: "Amira", customerAddress: { email: "amira@example.com" } };

it("stores the start's profile, unless the member has changed it since it was asked for", async () => {
  const { store } = await startStore();
  const next = holdRequests();
  onTestFinished(eventBus.on("backgroundCallWSGetUserProfile", takeRefreshedProfile));
  await storeAsyncStorageData("user_logged_in", true);
  await storeNewerProfile(asked);
  const name = async () => (await getAsyncStorageData("zr_userProfileInfo"))?.firstName;

  await refreshProfile();
  await (await next("/getUserProfile")).answer({ ...asked, firstName: "Renamed elsewhere" });
  expect(await name()).toBe("Renamed elsewhere");

  // This request is caught before the rename, so its answer still says "Amira". Taking it over
  // would undo "Mira" in the storage and in the session.
  await refreshProfile();
  const beforeName = await next("/getUserProfile");
  await storeNewerProfile({ ...asked, firstName: "Mira" });
  await beforeName.answer(asked);
  expect([await name(), AppSession.getInstance().userInfo?.firstName]).toEqual(["Mira", "Mira"]);

  await refreshProfile();
  const beforeInterests = await next("/getUserProfile");
  const saved = saveInterests([{ categoryId: 1, name: "Sport", selected: true }]);
  await (await next("editUserCommunityInterestSetting")).answer();
  await saved;
  await beforeInterests.answer(asked);
  expect(store.getState().isCmntInterestConfiguredReducer.status).toBe(true);
});
