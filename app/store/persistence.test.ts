/*
 * Tests saving and restoring by way of real stores: actions change one store, `flush` forces the
 * background write, and a second `startStore` shows what comes back. The entry in `keyValueStore`
 * links the two, and some tests read, damage or remove it directly.
 */
import { describe, expect, it } from "vitest";
import { AppSession } from "@/core/AppSession";
import { storeAsyncStorageData } from "@/core/storage";
import { keyValueStore } from "@/platform/keyValueStore";
import { setLandingCache } from "@/posts/feed/state/actions";
import { holdRequests } from "../../test/heldRequests";
import { startStore } from "../../test/startStore";
import { logOut, onLoginResponse, onUserResponse, requestThirdPartyLogin } from "./actions/login";
import { setIsLoading } from "./actions/overlays";
import { setIsDarkTheme, setIsManualCloseCustomiseInterest, setSkipWelcome } from "./actions/switches";

/**
 * redux-persist puts `persist:` before the configured key, here `root`.
 */
const ENTRY = "persist:root";
const profile = { firstName: "Amira" };
/**
 * Both banner addresses hold a `#TOKEN#` mark; the first test expects the request token to turn up
 * in the slice made from this feed.
 */
const feed = {
  latest: true,
  data: {
    postList: {
      post: [{ postId: 1 }],
      bannerList: [{ index: 0, url: "a?#TOKEN#", adsPerView: "b?#TOKEN#" }],
    },
  },
};

describe("the saved store", () => {
  it("brings back the saved slices, and holds no secret", async () => {
    holdRequests();
    const { store, persistor } = await startStore();
    AppSession.getInstance().setToken("secret-request-token");
    // The sensitive values in this test all begin with "secret", so one search of the entry covers
    // them together.
    const param = {
      type: "GOOGLE",
      os: "Ios",
      clientId: "app",
      token: "secret-id",
      deviceToken: "secret-push",
      csrfToken: "secret-csrf",
    };
    store.dispatch(requestThirdPartyLogin(param, "GOOGLE", param.token, "app"));
    store.dispatch(onLoginResponse({ sessionId: "secret-session" }));
    store.dispatch(onUserResponse({ data: profile, sessionId: "secret-session" }));
    store.dispatch(setLandingCache(feed));
    store.dispatch(setSkipWelcome(true));
    store.dispatch(setIsLoading(true));
    // The saved entry leaves the session id out, so the second store can regain it only from this
    // separate record.
    await storeAsyncStorageData("zr_sessionId", "secret-session");
    await persistor.flush();

    // Shows that the token did reach the state; otherwise its absence from the entry would prove
    // nothing.
    expect(JSON.stringify(store.getState().landingReducer)).toContain("secret-request-token");
    expect(await keyValueStore.getItem(ENTRY)).not.toContain("secret");
    expect((await startStore()).store.getState()).toMatchObject({
      loginReducer: { isLoggedIn: true, sessionId: "secret-session", profile },
      landingReducer: { homePostList: { post: [{ postId: 1, hasCommunityBanner: true }] } },
      skipWelcomeReducer: { skip: true },
      progressReducer: { isLoading: false },
    });
  });

  // The entry is JSON whose values are JSON strings themselves, so it can be damaged on two
  // levels: the first two cases spoil the whole, the last two a slice, either by broken text or by
  // values that are no records.
  it.each([
    "{broken",
    "null",
    '{"landingReducer":"{broken"}',
    '{"landingReducer":"null","loginReducer":"7"}',
  ])("starts from the initial values when the entry is %s", async (entry) => {
    const fresh = await startStore();
    // Finishes this store's own write first, so that it cannot land later and replace the damaged
    // entry.
    await fresh.persistor.flush();
    await keyValueStore.setItem(ENTRY, entry);
    expect((await startStore()).store.getState()).toEqual(fresh.store.getState());
  });

  it("is not written again for a switch that keeps its value", async () => {
    const { store, persistor } = await startStore();
    await persistor.flush();
    // With the entry gone, any new write becomes visible as a value that is not null.
    await keyValueStore.removeItem(ENTRY);

    // The theme already starts as `false`, so the slice keeps its old record and nothing counts as
    // changed.
    store.dispatch(setIsDarkTheme(false));
    await persistor.flush();
    expect(await keyValueStore.getItem(ENTRY)).toBeNull();

    store.dispatch(setIsDarkTheme(true));
    await persistor.flush();
    expect((await startStore()).store.getState().themeReducer.isDark).toBe(true);
  });

  it("keeps nothing of a member who signs out", async () => {
    const { store } = await startStore();
    const initial = store.getState();
    await storeAsyncStorageData("zr_userProfileInfo", profile);
    store.dispatch(setLandingCache(feed));
    store.dispatch(setIsManualCloseCustomiseInterest(true));
    // Makes sure the avatar slice is filled before sign-out, so that the comparison below tests
    // its reset.
    expect(store.getState().userAvatarReducer.userName).toBe("Amira");

    store.dispatch(logOut());
    expect(store.getState()).toEqual(initial);
  });
});
