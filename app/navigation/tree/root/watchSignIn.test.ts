/*
 * Drives `watchSignIn` through a started store while the server's answers are held back. Claiming
 * the phone and the three hand-offs are mocks, so the tests judge by which hand-off was called,
 * what was stored and what the session and the store hold. A test dispatches a login, answers the
 * requests in the order in which the app sends them, and then looks at the outcome.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import { navigateToEmailActivation, navigateToOTP, proceedUserToPostLoginScreen } from "@/auth/handOff";
import { AppSession } from "@/core/AppSession";
import { eventBus } from "@/core/eventBus";
import { resetCache } from "@/core/logout";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { callPostLoginWithRedux } from "@/core/webService/taggedRequest";
import { crashReporter } from "@/platform/crashReporter";
import { requestThirdPartyLogin, requestZRLogin } from "@/store/actions/login";
import { holdRequests, settled } from "../../../../test/heldRequests";
import { startStore } from "../../../../test/startStore";
import { watchSignIn } from "./watchSignIn";

// Vitest hoists these mocks above the imports, so `watchSignIn` gets them too. The mocked
// `claimPhone` returns undefined, and the routing goes on at once.
vi.mock("@/auth/claimPhone", () => ({ claimPhone: vi.fn(), recognizeOwner: vi.fn() }));
vi.mock("@/auth/handOff", () => ({
  proceedUserToPostLoginScreen: vi.fn(),
  navigateToOTP: vi.fn(),
  navigateToEmailActivation: vi.fn(),
}));

const address = { email: "sam@example.com", region: "60", mobileNumber: "123" };
const active = { activeFlag: "A", customerAddressBean: { email: "amira@example.com" } };
const withPassword = requestZRLogin({ userId: "amira@example.com", password: "enciphered", os: "Ios" });
const withGoogle = requestThirdPartyLogin(
  { type: "GOOGLE", token: "id", os: "Ios", clientId: "app" },
  "GOOGLE",
  "id",
  "app",
);

/**
 * Counts the calls in a fixed order: into the app, to the OTP screen, to the e-mail activation.
 * [1, 0, 0] is one hand-off into the app and no activation.
 */
const routings = () =>
  [proceedUserToPostLoginScreen, navigateToOTP, navigateToEmailActivation].map(
    (route) => vi.mocked(route).mock.calls.length,
  );

async function setUp() {
  const { store, persistor } = await startStore();
  const next = holdRequests();
  watchSignIn(store);
  // Plays a whole password login. The first answer brings only the session ID, and the watcher
  // does nothing until the profile is in the login slice as well.
  async function signIn(sessionId: string, profile: object) {
    store.dispatch(withPassword);
    await (await next("/login")).answer({ sessionId });
    await (await next("/getUserProfile")).answer(profile);
  }
  return { store, persistor, next, signIn };
}

// The mocks live as long as the module, so without this the exact counts in `routings` would add
// up from test to test.
beforeEach(() => void vi.clearAllMocks());

describe("signing in", () => {
  it("hands off once, whatever the crash reporter does, and not again for a new profile or a restart", async () => {
    // Throws on the first call only. The hand-off must still take place.
    vi.spyOn(crashReporter, "setUser").mockImplementationOnce(() => {
      throw new Error("refused");
    });
    const { persistor, signIn } = await setUp();
    await signIn("s1", active);
    // Changes the stored profile under the same session, which is what the restart below has to
    // pick up.
    await storeAsyncStorageData("zr_userProfileInfo", { ...active, firstName: "Mira" });
    // Writes out the pending store state, since the second `startStore` is to restore the login
    // from the storage.
    await persistor.flush();

    // Plays the next run of the app. "s1" is already the stored session ID, so `routeIfNew` stops
    // at its first check and the count stays at one.
    watchSignIn((await startStore()).store);
    await settled();
    expect(routings()).toEqual([1, 0, 0]);
    expect(AppSession.getInstance()).toMatchObject({ sessionId: "s1", userInfo: { firstName: "Mira" } });
  });

  it("routes each of several people by their own profile", async () => {
    const { signIn } = await setUp();
    await signIn("s1", { activation: "SMS", customerAddress: address });
    expect(navigateToOTP).toHaveBeenCalledWith("60", "123", "sam@example.com");
    // Nobody signs out in between: a different session ID is enough to be routed again. Without an
    // `activeFlag` of "A", any activation other than "SMS" leads to the e-mail screen.
    await signIn("s2", { activation: "EMAIL" });
    await signIn("s3", active);
    expect(routings()).toEqual([1, 1, 1]);
    expect(await getStoredText("zr_sessionId")).toBe("s3");
  });

  it("fails without an alert when the server cannot be reached", async () => {
    const { store, next } = await setUp();
    store.dispatch(withPassword);
    await (await next("/login")).answer({ sessionId: "s1" });
    // The overlay spans both requests, so the answer to the login alone must not end it.
    expect(store.getState().progressReducer.isLoading).toBe(true);
    await (await next("/getUserProfile")).fail();
    expect(store.getState()).toMatchObject({
      loginReducer: { isLoggedIn: false },
      progressReducer: { isLoading: false },
      alertReducer: { isShowing: false },
    });
  });

  it("leaves the overlay to a newer request, and drops answers that arrive after signing out", async () => {
    const { store, next, signIn } = await setUp();
    await signIn("s1", active);
    const onBackgroundProfile = vi.fn();
    eventBus.on("backgroundCallWSGetUserProfile", onBackgroundProfile);
    callPostLoginWithRedux("backgroundCallWSGetUserProfile", "/getUserProfile", { sessionId: "s1" });
    store.dispatch(withPassword);
    store.dispatch(withPassword);
    // All three requests are caught while the member is still signed in, and they stay open during
    // the sign-out.
    const late = [await next("/getUserProfile"), await next("/login"), await next("/login")];
    expect(store.getState().progressReducer.isLoading).toBe(true);

    await resetCache();
    // The answers name a session "s2", which would show up as a new login if the store still took
    // one of them.
    for (const request of late) await request.answer({ ...active, sessionId: "s2" });
    // The event still fires once, but with undefined in place of the profile, so its listeners
    // have to cope with that.
    expect(onBackgroundProfile.mock.calls).toEqual([[undefined]]);
    expect(store.getState()).toMatchObject({
      loginReducer: { isLoggedIn: false },
      progressReducer: { isLoading: false },
    });
  });

  // Each row holds the server's answer and what should come of it. Codes 100 and 103 lead to a
  // hand-off, 101 and "E0104" end as a status code in the slice, and the last two end as an alert.
  // A key left out of the expectation means undefined, which `toEqual` treats as equal.
  it.each([
    [{ responseCode: 100 }, { statusCode: 100, handOffs: 1 }],
    [{ responseCode: 103 }, { statusCode: 103, handOffs: 1 }],
    [{ responseCode: 101 }, { statusCode: 101, handOffs: 0 }],
    [
      { responseCode: 2, errorCode: "E0104" },
      { statusCode: "E0104", handOffs: 0 },
    ],
    [
      { responseCode: 1, responseMessage: "Odd" },
      { alert: "Odd", handOffs: 0 },
    ],
    [
      { responseCode: 2, responseMessage: "Blocked" },
      { alert: "Blocked", handOffs: 0 },
    ],
  ])("with an external account answered by %j", async (answer, expected) => {
    const { store, next } = await setUp();
    store.dispatch(withGoogle);
    await (await next("/thirdPartySignIn")).answer({ sessionId: "s1", ...answer });
    // The profile is awaited only where a hand-off is expected. In the other rows this would wait
    // for a request that isn't due.
    if (expected.handOffs) await (await next("/getUserProfile")).answer(active);

    const { thirdPartyLoginReducer, alertReducer, progressReducer } = store.getState();
    const [handOffs] = routings();
    expect({
      statusCode: thirdPartyLoginReducer.statusCode,
      alert: alertReducer.data?.message,
      handOffs,
    }).toEqual(expected);
    expect(progressReducer.isLoading).toBe(false);
  });
});
