/*
 * Checks the storage helpers against the key-value store: what text each value becomes, what
 * reading it gives, and how failures are reported. The last test follows a profile from storage
 * into the session singleton, which stays changed afterwards.
 */
import { afterEach, expect, it, vi } from "vitest";
import { keyValueStore } from "@/platform/keyValueStore";
import { AppSession } from "./AppSession";
import {
  clearAllAsyncStorageData,
  getAsyncStorageData,
  multiGetAsyncStorageData,
  removeAsyncStorageData,
  storeAsyncStorageData,
} from "./storage";

// Without this the failing store mocked below would leak into the profile test.
afterEach(() => vi.restoreAllMocks());

// Text carries no type: "12" and 12 are both stored as 12 and read as a number, and "null" reads
// as nothing.
it.each([
  [{ a: [1, [2]] }, '{"a":[1,[2]]}', { a: [1, [2]] }],
  [true, "boolean_true", true],
  [false, "boolean_false", false],
  ["true", "true", true],
  [12, "12", 12],
  ["12", "12", 12],
  ["Y", "Y", "Y"],
  ["", "", ""],
  ["null", "null", undefined],
  [null, null, undefined],
])("%j is stored as %j and read as %j", async (value, stored, read) => {
  // Gives the null row something to remove; otherwise an absent key would prove nothing.
  await storeAsyncStorageData("key", "earlier");
  expect(await storeAsyncStorageData("key", value)).toBe(true);
  expect(await keyValueStore.getItem("key")).toBe(stored);
  expect(await getAsyncStorageData("key")).toEqual(read);
});

it("keeps number-like ids whole, and the session id out of the plain store", async () => {
  for (const key of ["zr_sessionId", "LOGIN_PARAM", "fcm_token"]) {
    // Twenty digits exceed what a number holds exactly, so parsing this text would round it.
    await storeAsyncStorageData(key, "12345678901234567891");
    expect(await getAsyncStorageData(key)).toBe("12345678901234567891");
  }
  expect(await keyValueStore.getItem("zr_sessionId")).toBeNull();
});

it("never throws when the store fails", async () => {
  for (const call of ["getItem", "setItem", "removeItem", "getAllKeys"] as const) {
    vi.spyOn(keyValueStore, call).mockRejectedValue(new Error("Disk full"));
  }
  expect(await getAsyncStorageData("key")).toBeUndefined();
  expect(await multiGetAsyncStorageData(["key"])).toBeUndefined();
  expect(await storeAsyncStorageData("key", 1)).toBe(false);
  expect(await removeAsyncStorageData(["key"])).toBe(false);
  // A rejection here would fail the test. With no key list to go by, only the secret keys are
  // removed.
  await clearAllAsyncStorageData();
});

it("hands a stored profile to the session, whose reset spares it and the device's state", async () => {
  const session = AppSession.getInstance();
  const profile = {
    customerAddress: { email: "ann@example.com" },
    configList: [
      { name: "PostViewMs", value: "500" },
      { name: "show_trending_top", value: "N" },
    ],
  };
  await storeAsyncStorageData("zr_userProfileInfo", profile);
  expect(session).toMatchObject({
    userEmailAddress: "ann@example.com",
    postViewStayDuration: "500",
    showTrendingTopList: false,
    WSTimeout: "",
  });

  // Differs from what a fresh session would plausibly hold, so the check below shows that the
  // reset spares it.
  session.setInternetIsOffline(true);
  session.socketTaskList.length = 3;
  session.reset();
  expect(session).toMatchObject({
    userInfo: profile,
    userEmailAddress: "",
    internetIsOffline: true,
    appStateChange: "active",
    socketTaskList: [],
  });

  // The stored user id must outlive both the reset and an empty profile.
  session.setUserInfo(undefined);
  expect(await getAsyncStorageData("zr_userId")).toBe("ann@example.com");
});
