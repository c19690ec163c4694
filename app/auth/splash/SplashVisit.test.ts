import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { isLoggedIn, storeAsyncStorageData } from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";
import { setUpApp } from "../../../test/setUpApp";
import { SplashVisit } from "./SplashVisit";

const app = setUpApp();
const resetRootTo = vi.spyOn(NavigationService, "resetRootTo");
const roots = () => resetRootTo.mock.calls.flat();

async function startVisit(stored: Record<string, unknown>) {
  for (const [key, value] of Object.entries(stored)) await storeAsyncStorageData(key, value);
  const visit = new SplashVisit();
  return { visit, waiting: await visit.start() };
}

const signedIn = { user_logged_in: "true", zr_userProfileInfo: { firstName: "Amira" } };

beforeEach(() => {
  resetRootTo.mockClear();
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
});
afterEach(() => vi.useRealTimers());

test.each([
  ["a new install", {}, false, "IntroductoryScreen"],
  ["a member", signedIn, true, "Landing"],
])("%s is handed over after three seconds", async (_, stored, canSkip, root) => {
  expect((await startVisit(stored)).waiting).toEqual({ canSkip });
  await vi.advanceTimersByTimeAsync(2999);
  expect(roots()).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(roots()).toEqual([root]);
});

test("Skip hands over once, and the next start does not wait", async () => {
  const { visit } = await startVisit(signedIn);
  await Promise.all([visit.skip(), visit.skip()]);
  await vi.advanceTimersByTimeAsync(5000);
  expect(roots()).toEqual(["Landing"]);

  expect((await startVisit({})).waiting).toBeUndefined();
  expect(roots()).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(5000);
  expect(roots()).toHaveLength(2);
});

test("a forced update holds the splash for good", async () => {
  const { visit } = await startVisit(signedIn);
  AppSession.getInstance().setForceUpdateApp({ upgradeOption: "Y", prompting: "Prompt" });
  await vi.advanceTimersByTimeAsync(3000);
  AppSession.getInstance().setForceUpdateApp(undefined);
  await visit.skip();
  expect(roots()).toEqual([]);
});

test("a member whose profile is gone is sent to sign in again", async () => {
  await startVisit({ user_logged_in: "true", skip_welcome_screen_flag: "Y" });
  expect(app.alerts()).toMatchObject([{ message: "Unable to retrieve user profile, kindly login again" }]);
  await app.alerts()[0]?.buttonList?.[0]?.onPress?.();
  expect([roots(), await isLoggedIn()]).toEqual([["Login"], false]);
});
