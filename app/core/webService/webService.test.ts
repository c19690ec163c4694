/*
 * Runs the web service calls through a signed-in app and a test server that `app.server.control`
 * steers, checking the envelope, the judging of answers, the overlay, tagged posts and push
 * tokens. `app` and `session` are shared by the tests, so each begins with a fresh sign-in and
 * then changes what it needs. Calls that return no promise are followed by waiting on the event
 * bus or on the requests the server has received.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { storeAsyncStorageData } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { setNetwork } from "@/platform/network";
import { setIsLoading } from "@/store/actions/overlays";
import { DEMO } from "../../../devserver/members/demoMembers";
import { setUpApp } from "../../../test/setUpApp";
import { requestUnderOverlay } from "./checkedRequest";
import { checkValidResponse } from "./checkValidResponse";
import { callAPIUpdateDeviceToken } from "./commonCalls";
import { addDefaultHTTPParameter } from "./envelope";
import { request } from "./request";
import { callPostLoginWithRedux } from "./taggedRequest";

const app = setUpApp();
/**
 * The same instance that the code under test gets, so a change made here steers the calls
 * directly.
 */
const session = AppSession.getInstance();
beforeEach(() => app.signIn(DEMO.amira));

describe("the envelope", () => {
  it("overwrites all but the device type, and prefers a given session id", async () => {
    // The stored "id" must beat the body's "fr": no `lang` argument is given, and the envelope is
    // spread over the body. "Kiosk" survives because the envelope takes `deviceType` from the body
    // first.
    await storeAsyncStorageData("zr_locale_code", "id");
    const body = { lang: "fr", deviceType: "Kiosk", page: 2 };
    expect(await addDefaultHTTPParameter(WebServiceURL.POST_LOGIN_BASE_URL, body, undefined, "s1")).toEqual({
      page: 2,
      lang: "id",
      deviceType: "Kiosk",
      deviceId: "test-device",
      osVersion: "14",
      deviceModel: "Test phone",
      appVersion: "2.1.5",
      appName: "zarnel",
      sessionId: "s1",
      hash: "s1test-device",
    });
    // Building a post-login envelope also writes the session, so later calls go out under "s1"
    // too.
    expect(session.sessionId).toBe("s1");
  });

  it("sends overlapping calls each to its own base, the session id only after login", async () => {
    session.reset();
    // Both calls start before either has finished, which would show up a base address kept in
    // shared state.
    const [profile, version] = await Promise.all([
      request("/getUserProfile", {}),
      request("getValidateVersionNumber", {}),
    ]);
    expect([profile?.responseCode, version?.responseCode]).toEqual([1, 1]);
    const [versionCall] = await app.server.control.requests("getValidateVersionNumber");
    expect(versionCall?.body).not.toHaveProperty("sessionId");
  });
});

describe("judging an answer", () => {
  // The type counts as well as the value: the number 1 passes, the text "1" does not.
  it.each([
    ...[1, "00000", 9, 100, 101, 102, 103].map((code) => [code, true] as const),
    ...["1", "4", 0, 2, "", undefined].map((code) => [code, false] as const),
  ])("code %j passes: %s", (responseCode, passes) => {
    // With `responseMessage` empty, the alert has to come from the first entry of `responseMsg`.
    const answer = { responseCode, responseMessage: "", responseMsg: ["First", "Second"] };
    // The silent call goes first, while the list of alerts is still empty; the second call may
    // then add one.
    expect(checkValidResponse(answer, true)).toBe(passes);
    expect(app.alerts()).toEqual([]);
    expect(checkValidResponse(answer)).toBe(passes);
    expect(app.alerts().map(({ message }) => message)).toEqual(passes ? [] : ["First"]);
  });
});

describe("the loading overlay", () => {
  // Each row gives a name, a set-up step, whether an answer is expected, and the number of alerts.
  // Only the refusal alerts: an HTTP error is just logged, and offline there is no answer to take
  // a message from.
  it.each([
    ["a success", () => {}, true, 0],
    ["a refusal", () => app.server.control.failNext("getSetting", "No"), false, 1],
    ["an HTTP error", () => app.server.control.failNextWithStatus("getSetting", 500), false, 0],
    ["no network", () => setNetwork("none"), false, 0],
  ])("is down again, before any alert, after %s", async (_, arrange, succeeds, alerts) => {
    await arrange();
    expect(Boolean(await requestUnderOverlay("getSetting", {}))).toBe(succeeds);
    expect(app.actions.slice(0, 2)).toEqual([setIsLoading(true), setIsLoading(false)]);
    expect(app.alerts()).toHaveLength(alerts);
  });
});

it("a tagged post answers on the bus, without a value when it fails, and not at all offline", async () => {
  const tag = "backgroundCallWSGetUserProfile";
  // `callPostLoginWithRedux` adds no envelope, so the body must be complete before it is posted.
  const body = await addDefaultHTTPParameter(WebServiceURL.POST_LOGIN_BASE_URL, {});
  const [heard, dispatch] = [vi.fn(), vi.fn()];
  const stop = eventBus.on(tag, heard);
  const post = () => callPostLoginWithRedux(tag, "/getUserProfile", body, dispatch);

  session.setInternetIsOffline(true);
  post();
  // Offline, the overlay is taken down before the call returns, so no wait is needed.
  expect(dispatch.mock.calls).toEqual([[setIsLoading(false)]]);

  session.setInternetIsOffline(false);
  post();
  // The first answer must be in before the failure is set up, or the 503 could hit the wrong post.
  await vi.waitFor(() => expect(heard).toHaveBeenCalled());
  await app.server.control.failNextWithStatus("getUserProfile", 503);
  post();
  // Three posts but two events: the offline one left no trace, and the failed one came without a
  // value.
  await vi.waitFor(() =>
    expect(heard.mock.calls).toEqual([[expect.objectContaining({ responseCode: 1 })], [undefined]]),
  );
  stop();
});

it("registers a push token only for a member who is signed in", async () => {
  await storeAsyncStorageData("user_logged_in", undefined);
  callAPIUpdateDeviceToken("early");
  await storeAsyncStorageData("user_logged_in", true);
  callAPIUpdateDeviceToken("late", true);
  // The update runs in the background, hence the polling. The array must match in length too, so a
  // request for "early" would not pass.
  await expect
    .poll(() => app.server.control.requests("updateDeviceToken"))
    .toMatchObject([{ body: { token: "late", os: "HMS-Android" } }]);
});
