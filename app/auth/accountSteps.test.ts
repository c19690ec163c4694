/*
 * Runs the steps of signing up, activating, signing in, proving a number and personalising against
 * the development server. Before each test a fresh store is started and watched for sign-ins,
 * navigation is replaced by a recorder that fills `routes`, and opening the socket becomes a mock.
 * A member who gets into the app is therefore seen by the call of `openSocket`, and a move between
 * sign-up pages by a name in `routes`. The rest is read from stored values, the store's alerts and
 * overlay state, and the server's own state and journal.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import * as database from "@/chat/database/chatDatabase";
import {
  checkUserContactIsExist,
  createUpdateContact,
  newContactOf,
} from "@/chat/database/contacts/contactStore";
import { Constant } from "@/core/Constant";
import * as cipher from "@/core/crypto/passwordCipher";
import * as debugLog from "@/core/debugLog";
import { registerHandlers } from "@/core/handlers";
import { resetCache } from "@/core/logout";
import { getStoredText, isLoggedIn, storeAsyncStorageData } from "@/core/storage";
import { getUserMobileNumber } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import { watchSignIn } from "@/navigation/tree/root/watchSignIn";
import { keyValueStore } from "@/platform/keyValueStore";
import { setNetwork } from "@/platform/network";
import { findMember } from "../../devserver/core/members";
import { DEMO, DEMO_PASSWORD } from "../../devserver/members/demoMembers";
import { googleIdToken } from "../../devserver/members/googleAccounts";
import { SHARED_NUMBER } from "../../devserver/members/seed";
import { setUpApp } from "../../test/setUpApp";
import { startStore } from "../../test/startStore";
import {
  requestActivationOTP,
  resendActivationEmail,
  verifyActivationOTP,
  verifyEmailActivation,
} from "./activation/activation";
import { adoptSession } from "./credentials";
import { requestPasswordReset } from "./forgotPassword/requestPasswordReset";
import { finishSignUp } from "./handOff";
import { loadInterests, saveInterests } from "./interests/api";
import { proveNumber } from "./numberProof/proveNumber";
import { onboardViaEmail } from "./onboarding/api";
import { submitPersonalisation } from "./personalise/submitPersonalisation";
import { callWSThirdPartySignIn, resumeActivation, signInWithPassword } from "./signIn/signIn";
import { checkEmailAndNumber, registerFromOnePage, registerWithPassword } from "./signUp/registration";

const app = setUpApp();
const email = "yara@example.com";
const password = "typed-secret";
const mobileNo = { callingCode: "+60", mobile: "198887777" };
const sharedNumber = { callingCode: "+60", mobile: SHARED_NUMBER };
/**
 * `as const` keeps `activateViaOTP` the literal 1 instead of any number. The test of the mailed
 * link overrides it with 0.
 */
const registration = { email, password, mobileNo, referralCode: "", activateViaOTP: 1 } as const;

let routes: string[];
let store: Awaited<ReturnType<typeof startStore>>["store"];
const openSocket = vi.fn();
/**
 * The newest message that the server has sent out. It is undefined while the outbox is empty,
 * hence the `?? ""` where it is used.
 */
const lastSent = () => app.server.state.outbox.at(-1);
const isLoading = () => store.getState().progressReducer.isLoading;

/**
 * Proves the shared number with the address and password of another account, while `email` stays
 * the one that is signing up. A caller can pass its own `closeSheet` to notice whether the sheet
 * was closed.
 */
const proveByLogin = (closeSheet = () => {}) =>
  proveNumber(
    { accounts: [], mobileNo: sharedNumber, mode: "LOGIN", email },
    { email: "priya@example.com", password: DEMO_PASSWORD, code: "" },
    closeSheet,
  );

beforeEach(async () => {
  vi.restoreAllMocks();
  routes = [];
  // Only the names go into `routes`. The parameters stay readable in the mock's calls, where the
  // test of the registration's token looks for them.
  vi.spyOn(NavigationService, "navigate").mockImplementation((name, ..._params) => void routes.push(name));
  // The mock is created once for the whole file, so calls and behaviour left by an earlier test
  // have to be cleared here.
  openSocket.mockReset();
  registerHandlers({ setupZarnelSocketFromPreLogin: openSocket });
  ({ store } = await startStore());
  // Returned because Vitest calls a function that `beforeEach` gives back once the test is over.
  return watchSignIn(store);
});

describe("the hand-off", () => {
  // The ways into the app, all taking a member's address, so that the same scenario can run for
  // each. The sign-up road skips the forms: it adopts a session that the server opens and runs
  // only the last step.
  const roads = {
    password: (member: string) => signInWithPassword(member, DEMO_PASSWORD),
    Google: (member: string) =>
      callWSThirdPartySignIn({
        type: "GOOGLE",
        tokenId: googleIdToken(member),
        clientId: "development-client",
      }),
    async "sign-up"(member: string) {
      await adoptSession(await app.server.control.openSession(member));
      await finishSignUp();
    },
  };

  test.each(Object.entries(roads))(
    "by %s keeps a member's own chats and drops another's",
    async (_, road) => {
      // Signs out whoever was there, then takes the road as `member`. The promise is set up before
      // the road is taken, because the socket may open while it is still running. Contact and flag
      // are read at the moment the socket opens, which shows what the socket itself would find,
      // not what is true some time later.
      async function enter(member: string) {
        await resetCache();
        // Raised on purpose, so that the "" expected below proves that the flag is cleared before
        // the socket opens.
        await storeAsyncStorageData(Constant.SOCKET.SOCKET_FORCED_STOP, true);
        const seenBySocket = new Promise((resolve) => {
          openSocket.mockImplementation(() =>
            resolve(
              Promise.all([
                checkUserContactIsExist(DEMO.chloe),
                getStoredText(Constant.SOCKET.SOCKET_FORCED_STOP),
              ]),
            ),
          );
        });
        await road(member);
        return seenBySocket;
      }
      // Amira has to enter first, so that the contact written next lands in a chat database that
      // is already hers.
      await enter(DEMO.amira);
      await createUpdateContact(
        newContactOf({ Email: DEMO.chloe, DisplayName: "Chloe", MobileNumber: "", Avatar: "" }),
      );

      // An abandoned sign-up in between overwrites ZR_USER_ID with another address. Amira's chats
      // must still be known as hers, so the contact is found again, whereas Ben's entry must find
      // it gone.
      await resetCache();
      await checkEmailAndNumber(email, mobileNo, null);
      expect(await getStoredText(Constant.ZR_USER_ID)).toBe(email);
      expect(await enter(DEMO.amira)).toEqual([true, ""]);
      expect(await enter(DEMO.ben)).toEqual([false, ""]);
    },
  );

  test.each(Object.entries(roads))(
    "by %s removes another's files before a picture arrives",
    async (_, road) => {
      // With Ben recorded as the owner, Amira's arrival has to drop the tables.
      await storeAsyncStorageData(Constant.CHAT_DATABASE_OWNER, DEMO.ben);
      const profiles: string[] = [];
      // Notes the stored profile at the moment of the drop. An empty text shows that the new
      // profile, which can bring a picture, was not stored yet. The single entry expected below
      // also shows that the tables are dropped just once.
      vi.spyOn(database, "dropTables").mockImplementation(async () => {
        profiles.push(await getStoredText(Constant.ZR_USER_PROFILE_INFO));
        return true;
      });
      await road(DEMO.amira);
      await vi.waitFor(() => expect(openSocket).toHaveBeenCalled());
      expect(profiles).toEqual([""]);
    },
  );

  test("keeps the chats of an earlier build's last member, however the address is spelled", async () => {
    // This test writes no CHAT_DATABASE_OWNER, only the member's id with capitals in it. The owner
    // has to be worked out from that, without regard to case.
    await storeAsyncStorageData(Constant.ZR_USER_ID, "Amira@Example.com");
    const dropTables = vi.spyOn(database, "dropTables");
    // The store is already watched since `beforeEach`. The chats have to survive a second watch as
    // well.
    watchSignIn(store);
    // Signing out at the end of each round makes the second one prove that the chats also outlast
    // a logout and a change of road.
    for (const road of [roads.Google, roads.password]) {
      openSocket.mockReset();
      await road(DEMO.amira);
      await vi.waitFor(() => expect(openSocket).toHaveBeenCalled());
      await resetCache();
    }
    expect(dropTables).not.toHaveBeenCalled();
  });

  test("lets nobody in and drops no chats when the profile names no member", async () => {
    await storeAsyncStorageData(Constant.CHAT_DATABASE_OWNER, DEMO.amira);
    const dropTables = vi.spyOn(database, "dropTables");
    // The answer reports success and an active account but holds no address, so nobody can be
    // compared with the recorded owner.
    await app.server.control.answerNext("getUserProfile", { responseCode: 1, activeFlag: "A" });
    await roads.password(DEMO.amira);
    // The alert marks the end of the attempt. Empty lists would prove nothing before it.
    await vi.waitFor(() =>
      expect(JSON.stringify(store.getState().alertReducer)).toContain("Encounter error"),
    );
    expect([routes, dropTables.mock.calls, await isLoggedIn()]).toEqual([[], [], false]);
  });

  test("lets nobody in while another member's chats cannot be dropped", async () => {
    await storeAsyncStorageData(Constant.CHAT_DATABASE_OWNER, DEMO.ben);
    // The drop reports its failure by `false` here, not by throwing, and that has to stop the
    // entry too.
    vi.spyOn(database, "dropTables").mockResolvedValue(false);
    await roads["sign-up"](DEMO.amira);
    await vi.waitFor(() =>
      expect(JSON.stringify(store.getState().alertReducer)).toContain("Encounter error"),
    );
    expect([routes, openSocket.mock.calls, await isLoggedIn()]).toEqual([[], [], false]);
    // Ben stays the owner, so a later attempt can still tell that his chats have to go.
    expect(await getStoredText(Constant.CHAT_DATABASE_OWNER)).toBe(DEMO.ben);
  });
});

describe("activation leads to personalisation, not into the app", () => {
  test.each([registerWithPassword, registerFromOnePage])("by code after %o", async (register) => {
    await register(registration);
    // A wrong code comes first and must add no route. The expected list therefore has OTPpage from
    // the registration and one PersonaliseAcc from the right code.
    await verifyActivationOTP(email, "000000");
    await verifyActivationOTP(email, lastSent()?.code ?? "");
    expect([routes, await isLoggedIn()]).toEqual([["OTPpage", "PersonaliseAcc"], false]);
  });

  // Each row names the lost answer, its operation and the member's next try. By then the account
  // is active on the server, so a code that is refused, or a request for a new one, must still
  // lead on, because the fresh profile decides.
  test.each([
    ["the code's", "verifyOTP", () => verifyActivationOTP(email, lastSent()?.code ?? "")],
    ["the profile's", "getUserProfile", () => verifyActivationOTP(email, "000000")],
    ["the profile's", "getUserProfile", () => requestActivationOTP(email)],
  ] as const)("after %s answer was lost", async (_, operation, again) => {
    await registerFromOnePage(registration);
    const code = lastSent()?.code ?? "";
    await app.server.control.dropNext(operation);
    await verifyActivationOTP(email, code);
    expect(routes).toEqual(["OTPpage"]);
    await again();
    // The empty alerts matter as much as the routes: the refusal of a used code must not be shown
    // to a member whose account is active.
    expect([routes, app.alerts()]).toEqual([["OTPpage", "PersonaliseAcc"], []]);
  });

  test("by link, also when a resend finds the account active", async () => {
    await registerWithPassword({ ...registration, activateViaOTP: 0 });
    await verifyEmailActivation();
    await resendActivationEmail();
    // Opening the link is what activates the account. The check and the resend before it add no
    // route, and the resend after it moves on to PersonaliseAcc.
    await fetch(lastSent()?.link ?? "");
    await resendActivationEmail();
    expect([routes, await isLoggedIn()]).toEqual([["EmailActivationPage", "PersonaliseAcc"], false]);
  });

  test("and is resumed once from a stored profile", async () => {
    await registerFromOnePage(registration);
    // The registration gives the first OTPpage and the first call here the second. The repeated
    // call must add none.
    await resumeActivation();
    await resumeActivation();
    expect(routes).toEqual(["OTPpage", "OTPpage"]);
  });
});

test("a second attempt with a used number proves it under the second session", async () => {
  await checkEmailAndNumber("first@example.com", mobileNo, null);
  await checkEmailAndNumber(email, sharedNumber, null);
  await proveByLogin();
  const [proof] = await app.server.control.requests("validateTransferMobileNo");
  // Looks up the session that the proof was sent under. It has to belong to the second address,
  // not to the one tried first.
  expect(app.server.state.sessions.find(({ id }) => id === proof?.body.sessionId)?.email).toBe(email);
  expect(routes).toEqual(["NewPassword", "NewPassword"]);
});

test("only the sheet's proof goes with the registration", async () => {
  // The answer to the first check carries a token that proves nothing about the number, and it
  // must not travel on with the registration.
  await app.server.control.answerNext("register", { responseCode: 1, sessionId: "s", csrfToken: "no proof" });
  await checkEmailAndNumber("first@example.com", mobileNo, null);
  expect(vi.mocked(NavigationService.navigate).mock.lastCall?.[1]).toMatchObject({ csrfToken: undefined });
});

test("a signed-in member's proof only changes their number", async () => {
  // With a member signed in, the same proof changes the number both on the phone and on the
  // server, and opens no sign-up page.
  await app.signIn(DEMO.amira);
  await proveByLogin();
  expect([
    getUserMobileNumber().mobileNumber,
    findMember(app.server.state, DEMO.amira)?.mobileNumber,
  ]).toEqual([SHARED_NUMBER, SHARED_NUMBER]);
  expect(routes).toEqual([]);
});

test("no request, log line or stored value holds a typed password", async () => {
  const logged = vi.spyOn(debugLog, "logFailure");
  // The first registration fails so that something is logged. Without a log line the search below
  // would pass for want of anything to search, which `toHaveBeenCalled` guards against.
  await app.server.control.failNextWithStatus("register", 500);
  await registerWithPassword(registration);
  await registerWithPassword(registration);
  await proveByLogin();
  await signInWithPassword(DEMO.amira, DEMO_PASSWORD);
  // Waits for the sign-in to finish, so that the values it stores are among those searched.
  await vi.waitUntil(isLoggedIn);

  const stored = await Promise.all((await keyValueStore.getAllKeys()).map(getStoredText));
  const traces = JSON.stringify([app.server.journal.requests, logged.mock.calls, stored, store.getState()]);
  expect(logged).toHaveBeenCalled();
  for (const typed of [password, DEMO_PASSWORD]) expect(traces).not.toContain(typed);
});

describe("a step that fails lowers the overlay and goes nowhere", () => {
  // Each row holds the operation that is made to fail, the step that depends on it and, where
  // Amira's session does not fit, the member to use instead. The order counts: the cipher test
  // takes the first four rows, so a step that needs no cipher belongs after them.
  const steps: [operation: string, step: () => Promise<unknown>, member?: string][] = [
    ["register", () => checkEmailAndNumber(email, mobileNo, null)],
    ["register", () => registerWithPassword(registration)],
    ["register", () => registerFromOnePage(registration)],
    ["validateTransferMobileNo", () => proveByLogin(() => routes.push("sheet closed"))],
    ["forgotPassword", () => requestPasswordReset(DEMO.amira)],
    ["requestOTP", () => requestActivationOTP(DEMO.awaitingSms), DEMO.awaitingSms],
    ["verifyOTP", () => verifyActivationOTP(DEMO.awaitingSms, "123456"), DEMO.awaitingSms],
    ["getUserProfile", verifyEmailActivation],
    ["saveSetting", () => submitPersonalisation("Yara", undefined, undefined)],
    ["onboardViaEmail", () => onboardViaEmail({ cmntId: 7 }, "yara@meranti.example", false)],
    ["getUserCommunityInterestSetting", loadInterests],
    ["editUserCommunityInterestSetting", () => saveInterests([{ categoryId: 1, name: "", selected: true }])],
    ["getUserProfile", finishSignUp],
  ];

  // The overlay is checked before the first `await`, so a step has to raise it at once when
  // called. Afterwards the step must give a falsy result, with the overlay down and no route
  // taken.
  async function expectToStay(step: () => Promise<unknown>) {
    const running = step();
    expect(isLoading()).toBe(true);
    expect(await running).toBeFalsy();
    expect([isLoading(), routes]).toEqual([false, []]);
  }

  beforeEach(async () => adoptSession(await app.server.control.openSession(DEMO.amira)));

  test.each(steps)("%s: refused, broken off, offline", async (operation, step, member) => {
    if (member) adoptSession(await app.server.control.openSession(member));
    await app.server.control.failNext(operation, "Not today.");
    await expectToStay(step);
    await app.server.control.dropNext(operation);
    await expectToStay(step);
    // Being offline comes last because neither the network state nor the unreachable server is set
    // back within the test.
    setNetwork("none");
    await app.server.control.setReachable(false);
    await expectToStay(step);
  });

  test("a password that cannot be enciphered is not sent", async () => {
    vi.spyOn(cipher, "convertPBEWithMD5AndDES").mockRejectedValue(new Error("No cipher."));
    for (const [, step] of steps.slice(0, 4)) await expectToStay(step);
    await signInWithPassword(DEMO.amira, DEMO_PASSWORD);
    // The empty journal shows that the steps stop before sending, not merely that they fail.
    // `signInWithPassword` is run separately because it has no row in the table.
    expect([isLoading(), app.server.journal.requests]).toEqual([false, []]);
  });

  test("nothing is saved without its picture", async () => {
    // The picture's path leads to no file, so the step has to fail before the name is saved
    // without it.
    await expectToStay(() =>
      submitPersonalisation("Yara", { kind: "cropped", path: "/cache/gone.jpg" }, undefined),
    );
    expect(await app.server.control.requests("saveSetting")).toEqual([]);
  });
});
