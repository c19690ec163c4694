import type { DevServer } from "../../devserver/startDevServer";

export type LocalStorage = Record<string, string>;

/** Keys of the app's key-value store, with values in the form in which the app stores them. */
export function appKeys(values: Record<string, unknown>): LocalStorage {
  const encode = (value: unknown) => {
    if (typeof value === "boolean") return `boolean_${value}`;
    return typeof value === "string" ? value : JSON.stringify(value);
  };
  const present = Object.entries(values).filter(([, value]) => value !== undefined);
  return Object.fromEntries(present.map(([key, value]) => [`app:${key}`, encode(value)]));
}

/** What a phone holds on which the member has signed in and been through the first run. */
export async function signedInStorage(
  server: Pick<DevServer, "control" | "journal" | "origin">,
  email: string,
  skipSplash: boolean,
) {
  const sessionId = await server.control.openSession(email);
  const response = await fetch(`${server.origin}/chat/api/postLogin/getUserProfile`, {
    method: "POST",
    body: JSON.stringify({ sessionId, deviceId: "set-up", hash: `${sessionId}set-up` }),
  });
  const profile = await response.json();
  // The journal is for the app's own requests.
  server.journal.requests = server.journal.requests.filter(({ body }) => body.deviceId !== "set-up");

  const { color1, color2, color3, color4, cmntId, cmntTitle } = profile.myTheme;
  const savedSlices = {
    loginReducer: JSON.stringify({ isLoggedIn: true, userId: email, profile }),
    skipWelcomeReducer: JSON.stringify({ skip: skipSplash }),
  };
  return {
    "secret:zr_sessionId": sessionId,
    ...appKeys({
      "persist:root": savedSlices,
      user_logged_in: true,
      user_done_initialize: true,
      TUTORIAL_SHOWED: true,
      skip_welcome_screen_flag: skipSplash ? "Y" : undefined,
      zr_userId: email,
      zr_chatDatabaseOwner: email,
      zr_userProfileInfo: profile,
      themeColor: color1 || undefined,
      themeColor2: color2 || undefined,
      themeColor3: color3,
      themeColor4: color4,
      themeTitle: cmntTitle,
      theme_communityId: cmntId,
    }),
  };
}
