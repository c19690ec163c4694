/*
 * Drives start-up, the version check and the notification handlers against the test app's server,
 * with mocks in the handler registry for the chat and attendance features and spies on some device
 * services. The session, the registry and the event bus are shared by the tests, so each begins
 * with emptied mocks and a new sign-in. Tests that run the start-up sequence also call the
 * function it returns, which stops its watching. Taps are judged by what reaches `heard`.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { delay } from "@/core/delay";
import { eventBus } from "@/core/eventBus";
import { registerHandlers } from "@/core/handlers";
import { resetCache } from "@/core/logout";
import { NativeBridge } from "@/core/NativeBridge";
import {
  handleHuaweiNotificationOpened,
  handleLaunchNotification,
  handleLocalNotificationTap,
} from "@/core/notifications/notificationTaps";
import {
  handleFirebaseBackgroundMessage,
  handleHuaweiBackgroundMessage,
} from "@/core/notifications/pushMessages";
import { getStoredText } from "@/core/storage";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { setAppState } from "@/platform/appState";
import { crashReporter } from "@/platform/crashReporter";
import { files } from "@/platform/files";
import { huaweiPush } from "@/platform/huaweiPush";
import { localNotifications } from "@/platform/localNotifications";
import { mobileServices } from "@/platform/mobileServices";
import { push } from "@/platform/push";
import { DEMO } from "../../../devserver/members/demoMembers";
import { setUpApp } from "../../../test/setUpApp";
import { runStartUpSequence } from "./startUp";
import { runVersionCheck } from "./versionCheck";

const app = setUpApp();
const session = AppSession.getInstance();
const features = {
  cancelAllLocalPushNotification: vi.fn(),
  getDatabase: vi.fn(),
  checkAndroidContactPermission: vi.fn(),
  firebaseCheckFCMPermission: vi.fn(),
  setupZarnelSocketFromPreLogin: vi.fn(),
  processNativePushNotificationList: vi.fn(),
  processQROfflineData: vi.fn(),
};
registerHandlers(features);

const heard = vi.fn();
eventBus.on("HANDLE_FCM_NOTIFICATION", heard);

beforeEach(async () => {
  // The mocks stay registered and `heard` stays subscribed; only their calls and behaviour go,
  // such as the rejection that one test gives `getDatabase`.
  vi.resetAllMocks();
  session.setCheckedHMS(false);
  await app.signIn(DEMO.amira);
});
afterEach(() => vi.restoreAllMocks());

describe("start-up", () => {
  it("runs every step although others fail, and some only once in a run of the app", async () => {
    const onMessage = vi.spyOn(push, "onMessage").mockReturnValue(() => {});
    const removeTemporary = vi.spyOn(files, "removeTemporary");
    features.getDatabase.mockRejectedValue(new Error("Damaged"));
    // Fails by throwing at once, while the database above fails through a rejected promise: a step
    // may do either without stopping the others.
    vi.spyOn(crashReporter, "setUser").mockImplementation(() => {
      throw new Error("Not linked");
    });

    // The second pair of brackets stops the run just started. The second start still repeats
    // neither the message listener nor the removal of temporary files, hence the two checks for a
    // single call.
    runStartUpSequence()();
    runStartUpSequence()();
    // Start-up returns before its background work is done, so the result is polled for.
    await expect.poll(() => getStoredText("LOGIN_PARAM")).not.toBe("");
    expect(features.checkAndroidContactPermission).toHaveBeenCalled();
    expect(features.firebaseCheckFCMPermission).toHaveBeenCalled();
    expect(features.processNativePushNotificationList).toHaveBeenCalled();
    expect(onMessage).toHaveBeenCalledOnce();
    expect(removeTemporary).toHaveBeenCalledOnce();
  });

  it("reconnects at each return, and replays what was missed only after the background", async () => {
    const stop = runStartUpSequence();
    // Coming back from "inactive" refreshes the token but replays nothing, which is why the
    // attendance mock must still be unused below.
    for (const state of ["inactive", "active"] as const) setAppState(state);
    await expect.poll(() => session.token).not.toBe("");
    expect(features.processQROfflineData).not.toHaveBeenCalled();

    for (const state of ["background", "active"] as const) setAppState(state);
    await vi.waitFor(() => expect(features.setupZarnelSocketFromPreLogin).toHaveBeenCalledTimes(2));
    expect(features.processQROfflineData).toHaveBeenCalledOnce();
    // The two returns to "active" account for two of these requests, and the start itself for the
    // third.
    await expect.poll(() => app.server.control.requests("getValidateVersionNumber")).toHaveLength(3);
    stop();
  });

  it("clears the notifications, but not at a start in the background, which a new one can cause", () => {
    setAppState("background");
    runStartUpSequence()();
    expect(features.cancelAllLocalPushNotification).not.toHaveBeenCalled();
    // The first run has been stopped by now and no longer hears this change, so the one call
    // expected below comes from the second start.
    setAppState("active");
    runStartUpSequence()();
    expect(features.cancelAllLocalPushNotification).toHaveBeenCalledOnce();
  });

  // Each row pairs a server answer with the calls the listener should get: `[[true]]` is one call
  // with true, `[]` is no call at all. Without a prompt text even "Y" announces false.
  it.each([
    [{ prompting: "Prompt", upgradeOption: "O" }, [[true]]],
    [{ prompting: "Prompt", upgradeOption: "Y" }, [[true]]],
    [{ prompting: "Prompt", upgradeOption: "N" }, [[false]]],
    [{ prompting: "", upgradeOption: "Y" }, [[false]]],
    [{ prompting: "Prompt", upgradeOption: "Y", responseCode: 2 }, []],
  ])("announces the version answer %j as %j", async (answer, announced) => {
    const listener = vi.fn();
    const stop = eventBus.on("ON_APPUPDATE_CHECK", listener);
    // The row is spread last, so its `responseCode` of 2 replaces the 1 given here.
    await app.server.control.answerNext("getValidateVersionNumber", { responseCode: 1, ...answer });
    await runVersionCheck();
    stop();
    expect(listener.mock.calls).toEqual(announced);
  });
});

describe("notifications", () => {
  it("routes a tap once when two paths report it, and not again at a later launch", async () => {
    const tap = { id: "7", data: { postID: "1" } };
    vi.spyOn(localNotifications, "launchTap").mockResolvedValue(tap);
    // Both handlers start before either has finished, so the one that comes second must find the
    // tap already taken. The count at the end covers this pair too.
    await Promise.all([handleLaunchNotification(), handleLocalNotificationTap(tap)]);
    expect(session).toMatchObject({ fcmNotificationData: tap, shouldRefreshLandingInfo: false });

    // Puts 8 on record as the last tap handled, as an earlier run would have left it. The tap with
    // that id must then add no call to `heard`.
    await NativeBridge.setNotificationLastTappedID("8");
    await handleLocalNotificationTap({ ...tap, id: "8" });
    expect(heard).toHaveBeenCalledOnce();
  });

  it("applies a background push as the stored member, and none after a logout", async () => {
    const receivers: string[] = [];
    // Notes who the member is at the moment the packet is processed, not when the message came in.
    registerHandlers({ processSocketMessage: () => receivers.push(getMyEmailAddress()) });
    const message = { data: { socketType: "10", msg: "{}" } };

    // With no user in the session, the address can only come from what sign-in has stored.
    session.setUserInfo(undefined);
    await handleFirebaseBackgroundMessage(message);
    await resetCache();
    await handleFirebaseBackgroundMessage(message);
    expect(receivers).toEqual([DEMO.amira]);
  });

  it("shows, counts and keeps a burst of Huawei messages, and routes a tap on one", async () => {
    vi.spyOn(mobileServices, "hasHuawei").mockResolvedValue(true);
    // Each showing takes a moment, so the two messages overlap. The counts must still come out as
    // 1 and 2.
    const show = vi.spyOn(huaweiPush, "showNotification").mockImplementation(() => delay(1));
    const payloads = [
      { body: "%Initiator% wrote", socketType: "10", displayName: "Group", msg: { DisplayName: "Ben" } },
      { body: "% liked 100%", displayName: "Chloe" },
    ];
    await Promise.all(
      payloads.map((payload) => handleHuaweiBackgroundMessage({ data: JSON.stringify(payload) })),
    );

    const shown = show.mock.calls.flat();
    expect(shown).toMatchObject([
      { message: "Ben wrote", number: 1 },
      { message: "Chloe liked 100%", number: 2 },
    ]);
    expect(JSON.parse(await NativeBridge.retrievePushNotificationListWithResolver())).toEqual(payloads);

    // Only the ticker of the second notification comes back with the tap, yet `heard` must receive
    // that message's whole payload.
    await handleHuaweiNotificationOpened({ extras: { notification: { ticker: shown[1]?.ticker } } });
    expect(heard.mock.calls).toEqual([[{ data: payloads[1], userInteraction: true }]]);
  });
});
