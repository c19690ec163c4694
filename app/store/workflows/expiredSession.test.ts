/*
 * Drives a started store with requests whose answers are held back, so that each test decides when
 * an expired answer lands: with no alert in view, during one, after OK, or after the next sign-in.
 * The setup signs in, records the alert messages, and hands out helpers to send a request and to
 * end an alert. A run clears storage and the session, waits its turn to alert, and leads to
 * sign-in once OK is pressed. The session object and the navigation spies are shared by all the
 * tests.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { showAlert, showMultiOptionAlert } from "@/core/alerts";
import { registerHandlers } from "@/core/handlers";
import { isLoggedIn, storeAsyncStorageData } from "@/core/storage";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { NavigationService } from "@/navigation/NavigationService";
import { keyValueStore } from "@/platform/keyValueStore";
import { callReduxAlertShowing } from "@/store/actions/alerts";
import { holdRequests, settled } from "../../../test/heldRequests";
import { startStore } from "../../../test/startStore";

const EXPIRED = { responseCode: 4, responseMessage: "Session over" };
const session = AppSession.getInstance();
const resetRootTo = vi.spyOn(NavigationService, "resetRootTo");
const currentScreen = vi.spyOn(NavigationService, "currentScreen");
beforeEach(() => {
  // This forgets the recorded calls only. The spy still runs the real method.
  resetRootTo.mockClear();
  currentScreen.mockReturnValue({ name: "Home", key: "home", params: undefined });
});

/**
 * Fills both storage and memory, as the tests check that an expired session empties both.
 */
async function signIn(sessionId: string) {
  await storeAsyncStorageData("zr_sessionId", sessionId);
  await storeAsyncStorageData("user_logged_in", true);
  session.setSessionId(sessionId);
}

async function setUp() {
  const { store } = await startStore();
  await signIn("first");
  const next = holdRequests();
  // The listener runs on every dispatch, so a message is recorded only when it differs from the
  // last. The same words raised twice in a row therefore count once.
  const shown: string[] = [];
  store.subscribe(() => {
    const { data } = store.getState().alertReducer;
    if (data && data.message !== shown.at(-1)) shown.push(data.message);
  });

  async function ask(silent: boolean) {
    // Not awaited, since the request cannot end before the test gives the held answer.
    void requestUnderOverlay("getSetting", {}, { silent });
    return next("getSetting");
  }
  /** As the alert host does it. */
  async function pressOK() {
    // The button is read before the alert ends and its handler runs after, so that an alert raised
    // by the handler is not dropped because of the one just pressed.
    const [button] = store.getState().alertReducer.data?.buttonList ?? [];
    store.dispatch(callReduxAlertShowing(false));
    button?.onPress?.();
    await settled();
  }
  return {
    shown,
    ask,
    pressOK,
    isAlerting: () => store.getState().alertReducer.isShowing,
    isLoading: () => store.getState().progressReducer.isLoading,
  };
}

it.each([true, false])("clears all but four keys, and leads to sign-in (silent: %s)", async (silent) => {
  const closeSocketConnection = vi.fn();
  registerHandlers({ closeSocketConnection });
  const { shown, ask, pressOK } = await setUp();
  // Of these five only themeId is expected to go, along with the two keys that signIn wrote.
  for (const key of ["zr_locale_code", "zr_userId", "LOGIN_PARAM", "zr_chatDatabaseOwner", "themeId"])
    await storeAsyncStorageData(key, "id");

  await (await ask(silent)).answer(EXPIRED);
  expect(shown).toEqual(["Session over"]);
  expect([session.sessionId, await isLoggedIn()]).toEqual(["", false]);
  const kept = (await keyValueStore.getAllKeys()).filter((key) => !key.startsWith("persist:"));
  expect(kept.sort()).toEqual(["LOGIN_PARAM", "zr_chatDatabaseOwner", "zr_locale_code", "zr_userId"]);
  expect(closeSocketConnection).toHaveBeenCalled();

  await pressOK();
  expect(resetRootTo.mock.calls).toEqual([["Login"]]);
});

it("tells of it once, however many answers say so and whenever they come", async () => {
  const { shown, ask, pressOK, isAlerting, isLoading } = await setUp();
  // All five are sent under the session "first". Their names tell when each is answered.
  const [first, second, beforeOK, afterOK, afterSignIn] = await Promise.all(
    [1, 2, 3, 4, 5].map(() => ask(false)),
  );
  await Promise.all([first?.answer(EXPIRED), second?.answer(EXPIRED)]);
  // The screens behind the alert go on asking, without a session.
  const sessionless = await ask(false);
  await beforeOK?.answer(EXPIRED);
  await sessionless.answer(EXPIRED);
  const lateSessionless = await ask(false);
  await pressOK();
  // Three requests are still unanswered here, afterOK, afterSignIn and lateSessionless, and yet
  // the loader must be gone.
  expect(isLoading()).toBe(false);
  await afterOK?.answer(EXPIRED);
  await lateSessionless.answer(EXPIRED);
  expect([shown, isAlerting()]).toEqual([["Session over"], false]);

  const signedOut = await ask(true);
  await signIn("next");
  // Neither an answer to the old session nor one to a request sent without a session may sign out
  // the new one.
  await afterSignIn?.answer(EXPIRED);
  await signedOut.answer(EXPIRED);
  expect([isAlerting(), session.sessionId, await isLoggedIn()]).toEqual([false, "next", true]);

  // A request of the new session does alert again. The message is the same, so only isAlerting can
  // show it.
  await (await ask(true)).answer(EXPIRED);
  expect(isAlerting()).toBe(true);
});

it("waits for the alert in view, and goes before one that its button raises", async () => {
  const { shown, ask, pressOK } = await setUp();
  const onPress = () => showAlert("Third");
  showMultiOptionAlert({ message: "First", optionsList: [{ text: "OK", onPress }] });
  await (await ask(false)).answer(EXPIRED);
  expect(shown).toEqual(["First"]);
  // Ending "First" lets the waiting alert in before the button's handler runs, so "Third" finds
  // the screen taken and is dropped.
  await pressOK();
  await pressOK();
  expect(shown).toEqual(["First", "Session over"]);
  expect(resetRootTo).toHaveBeenCalledOnce();
});

it("leaves a silent answer to the splash screen", async () => {
  const { shown, ask } = await setUp();
  currentScreen.mockReturnValue({ name: "SplashScreen", key: "splash", params: undefined });
  await (await ask(true)).answer(EXPIRED);
  // The session is cleared all the same, because that happens before the current screen is looked
  // at.
  expect([shown, session.sessionId]).toEqual([[], ""]);
});
