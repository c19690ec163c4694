// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { Provider } from "react-redux";
import { expect, it, onTestFinished, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { storeAsyncStorageData } from "@/core/storage";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { AppUpdateView } from "@/landing/AppUpdateView";
import { closeModal } from "@/store/actions/modals";
import { setCustomViews, setIsLoading } from "@/store/actions/overlays";
import { startStore } from "../../../test/startStore";
import { useForcedPrompts } from "./useForcedPrompts";

vi.mock("@/landing/AppUpdateView", () => ({ AppUpdateView: () => null }));

/**
 * Moves the fake clock inside `act`, so that promises, effects and state updates have settled
 * before the next assertion.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/**
 * Mounts the hook on a started store for a member with the given profile. The tutorial counts as
 * seen unless a test says otherwise.
 */
async function land(profile: UserProfileInfo, hasSeenTutorial = true) {
  const { store, persistor } = await startStore();
  persistor.pause();
  await persistor.flush();
  // The hook opens no box while the session has no `userEmailAddress`, hence the address.
  AppSession.getInstance().setUserInfo({ customerAddress: { email: "a@example.com" }, ...profile });
  await storeAsyncStorageData(Constant.TUTORIAL_SHOWED, hasSeenTutorial);
  // Faked before the hook mounts, so that its one-second delay runs on this clock.
  vi.useFakeTimers();
  const { unmount } = renderHook(useForcedPrompts, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  onTestFinished(() => {
    unmount();
    vi.useRealTimers();
  });
  await pass(0);

  /** The modal in view, then those that wait. */
  function modals() {
    const { isShowingModal, modalName, pendingScreenList } = store.getState().modalReducer;
    return [...(isShowingModal ? [modalName] : []), ...pendingScreenList.map((one) => one.modalName)];
  }
  const send = (action: { type: string }) => act(async () => void store.dispatch(action));
  return { send, modals, unmount };
}

it("shows the tutorial, waits for an optional update to be put off, and then opens the box", async () => {
  const { send, modals } = await land({ tncFlag: "Y" }, false);
  AppSession.getInstance().setForceUpdateApp({ upgradeOption: "O", prompting: "Prompt" });
  await send(setCustomViews(true, <AppUpdateView />));
  // Five seconds is well past the delay, yet the open tutorial holds the check back.
  await pass(5000);
  expect(modals()).toEqual(["TutorialModal"]);

  await send(closeModal("TutorialModal"));
  // The check is due by now, but the optional update on view keeps it waiting.
  await pass(5000);
  expect(modals()).toEqual([]);

  // No further wait is needed: the box opens as soon as the update goes.
  await send(setCustomViews(false));
  expect(modals()).toEqual(["TnCBoxModal"]);
});

// The first profile calls for all three boxes and gets only the password one. In the last, a
// missing `firstName` is not an empty one, and "y" is not "Y".
it.each<[UserProfileInfo, string[]]>([
  [{ isForcedPasswordUpdate: true, firstName: "", tncFlag: "Y" }, ["ForceChangePWModal"]],
  [{ firstName: "", tncFlag: "Y" }, ["ForceDisplayNameModal"]],
  [{ tncFlag: "y" }, []],
])("opens at most one box for %o", async (profile, expected) => {
  const { modals } = await land(profile);
  await pass(5000);
  expect(modals()).toEqual(expected);
});

// At 500 ms the timer still runs. At 2000 ms the box has been asked for, and waits behind the
// loading state or is on view. Unmounting has to undo each of these.
it.each([
  ["not yet due", 500, false],
  ["queued", 2000, true],
  ["showing", 2000, false],
])("leaves nothing for the next member of a box that is %s", async (_, ms, isScreenTaken) => {
  const { send, modals, unmount } = await land({ firstName: "" });
  await send(setIsLoading(isScreenTaken));
  await pass(ms);
  unmount();
  await send(setIsLoading(false));
  await pass(5000);
  expect(modals()).toEqual([]);
});
