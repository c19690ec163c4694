/*
 * Runs the profile editor's hook against a test server and checks what a save sends, stores and
 * shows. Each test signs a demo member in through openEditor, prepares the server's next answer
 * where it needs a special one, then drives the hook as the screen would. Results are read from
 * the requests that arrived, the alerts, the stored session and the navigation calls. Prepared
 * answers apply to the next matching request, so they must be set before the save.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { createElement, type ReactNode } from "react";
import { afterEach, expect, it, onTestFinished, vi } from "vitest";
import { ContainerInFront } from "@/components/hooks/useScreenInFront";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { choosePicture } from "@/core/media/choosePicture";
import { getStoredText } from "@/core/storage";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { callZRGetSetting } from "@/core/webService/commonCalls";
import { NavigationService } from "@/navigation/NavigationService";
import { DEMO } from "../../../devserver/members/demoMembers";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { useEditProfile } from "./useEditProfile";

// Only the picker is replaced; the module's other exports stay real, so a save still goes through
// the real storeChosenPicture. Without a prepared value the mock returns undefined, which the
// tests use as a cancelled picker.
vi.mock(import("@/core/media/choosePicture"), async (actual) => ({
  ...(await actual()),
  choosePicture: vi.fn(),
}));

addPageForHooks();
const app = setUpApp();
afterEach(cleanup);
/**
 * Bodies of the requests that reached the server for one operation. An empty list proves that a
 * save stopped before that step.
 */
const sent = async (operation: string) =>
  (await app.server.control.requests(operation)).map(({ body }) => body);

/**
 * Returns the result holder, not the hook's value. Tests must read `current` anew after each
 * change, since an older value would still hold the functions of an earlier render.
 */
async function openEditor(isInFront = true) {
  const userProfile = await app.signIn(DEMO.amira);
  const { data: getSetting } = await callZRGetSetting();
  // Tells the hook through context whether its screen is in front. createElement stands in for
  // JSX, which a .ts file can't contain.
  const wrapper = ({ children }: { children: ReactNode }) =>
    createElement(ContainerInFront, { value: isInFront }, children);
  return renderHook(useEditProfile, { initialProps: { userProfile, getSetting }, wrapper }).result;
}

it("stops before the profile when the settings are refused", async () => {
  const editor = await openEditor();
  await app.server.control.failNext("saveSetting", "Not now.");
  await editor.current.save();
  expect(app.alerts()).toMatchObject([{ message: "Not now." }]);
  expect(await sent("editUserProfile")).toEqual([]);
});

it("still knows the member after a save that is answered without the profile", async () => {
  const editor = await openEditor();
  await app.server.control.answerNext("editUserProfile", { responseCode: 1, customerAddressBean: null });
  await editor.current.save();
  // Shows that the save got as far as the profile step, so the next check really is about the
  // answer without a profile.
  expect(await sent("editUserProfile")).toHaveLength(1);
  expect(getMyEmailAddress()).toBe(DEMO.amira);
});

it("leads to the home feed once saved, unless something was opened above it meanwhile", async () => {
  let timesLed = 0;
  onTestFinished(eventBus.on(Constant.ON_USERPROFILE_EDITED, () => void timesLed++));
  // The order matters, as the counter is never reset. Behind another screen the expected pair is 0
  // and true: no event, but the landing info is marked for refresh. In front it is 1 and false.
  for (const isInFront of [false, true]) {
    AppSession.getInstance().setRefreshLandingInfo(false);
    await (await openEditor(isInFront)).current.save();
    expect([timesLed, AppSession.getInstance().shouldRefreshLandingInfo]).toEqual([
      Number(isInFront),
      !isInFront,
    ]);
  }
});

it("keeps a deletion when the picker is opened again and cancelled", async () => {
  const editor = await openEditor();
  vi.mocked(choosePicture).mockResolvedValueOnce({ kind: "deleted" });
  await act(editor.current.chooseAvatar);
  // This second opening gets no prepared value and so counts as cancelled. The empty avatar sent
  // below shows that the deletion from the first one survived.
  await act(editor.current.chooseAvatar);
  await editor.current.save();
  expect(await sent("saveSetting")).toMatchObject([{ avatar: "" }]);
});

it("keeps the session when a number in use is answered without one, and offers no OTP abroad", async () => {
  const editor = await openEditor();
  const sessionId = await getStoredText(Constant.ZR_SESSION_ID);
  await app.server.control.answerNext("editUserProfile", { errorCode: "E0104", responseMsg: ["In use."] });
  act(() => editor.current.change({ mobileNo: { callingCode: "+62", mobile: "81234567" } }));
  await editor.current.save();
  expect(await getStoredText(Constant.ZR_SESSION_ID)).toBe(sessionId);
  // Matching an array also checks its length, so these two buttons must be the only ones and an
  // OTP button would fail the test.
  expect(app.alerts()).toMatchObject([{ buttonList: [{ text: "Cancel" }, { text: "Verify via Login" }] }]);
});

it("sends nothing until a theme's onboarding has called back", async () => {
  const editor = await openEditor();
  // Keeps onboarding from opening and records the call, from which the test takes `onGoBack` to
  // play the return by hand.
  const navigate = vi.spyOn(NavigationService, "navigate").mockImplementation(() => {});
  act(() => editor.current.chooseTheme({ cmntId: 5, themeId: 4, onboardingStatus: "p" }));
  await editor.current.save();
  expect(await sent("saveSetting")).toEqual([]);
  const [route, { onGoBack }] = navigate.mock.calls[0] as [string, { onGoBack(): Promise<void> }];
  expect(route).toBe("OnBoardingScreen");
  // The first settings request after onboarding fails, so the member has to save again. That must
  // not lead through onboarding a second time, hence the single navigation, and the theme must
  // still be in the last request.
  await app.server.control.failNextWithStatus("saveSetting", 500);
  await onGoBack();
  await editor.current.save();
  expect(navigate).toHaveBeenCalledOnce();
  expect((await sent("saveSetting")).at(-1)).toMatchObject({ cmntId: 5, themeId: 4 });
});
