/*
 * Runs the member calls against the seeded members: both ways of signing in, the hand-over of a
 * shared number and the saving of settings. Some tests also read or prepare `api.server.state`
 * directly, where the answers alone would not show the effect or the needed proof has to be in
 * place.
 */
import { describe, expect, it } from "vitest";
import { encipherPassword } from "../core/ciphers";
import { sharedSettings } from "../core/sharedSettings";
import { serverPerTest, TEST_DEVICE_ID } from "../testClient";
import { DEMO, DEMO_PASSWORD } from "./demoMembers";
import { googleIdToken } from "./googleAccounts";
import { SHARED_NUMBER } from "./seed";
import { THEME } from "./themes";

const api = serverPerTest();

describe("password sign-in", () => {
  const login = (userId: string, password: string) =>
    api.preLogin("login", { userId, password, os: "Android" });

  // Members who still await activation can sign in too; only the profile tells them apart. Code 4
  // after the logout shows that the session is gone.
  it.each([
    [DEMO.amira, { activeFlag: "A" }],
    [DEMO.awaitingSms, { activeFlag: "P", activation: "SMS" }],
    [DEMO.awaitingEmail, { activeFlag: "P", activation: "EMAIL" }],
  ])("gives %s a session that lasts until logout", async (email, activation) => {
    const { sessionId } = await login(email, encipherPassword(DEMO_PASSWORD, TEST_DEVICE_ID));
    const profile = await api.callInSession(sessionId, "getUserProfile");
    expect(profile).toMatchObject({ responseCode: 1, customerAddress: { email }, ...activation });

    await api.callInSession(sessionId, "logout");
    expect(await api.callInSession(sessionId, "getUserProfile")).toMatchObject({ responseCode: 4 });
  });

  it.each([
    ["a wrong password", encipherPassword("wrong", TEST_DEVICE_ID)],
    ["a password enciphered for another device", encipherPassword(DEMO_PASSWORD, "other-device")],
    ["a password in the clear", DEMO_PASSWORD],
  ])("refuses %s", async (_, password) => {
    expect(await login(DEMO.amira, password)).toMatchObject({ responseCode: 2 });
    // A refusal must leave no session behind, which the response code alone would not show.
    expect(api.server.state.sessions).toEqual([]);
  });
});

describe("Google sign-in", () => {
  // `fields` is spread last, so a test can add to the default request or override it.
  const signIn = (email: string, fields = {}) =>
    api.preLogin("thirdPartySignIn", {
      type: "GOOGLE",
      token: googleIdToken(email),
      clientId: sharedSettings.googleClientId,
      os: "Android",
      ...fields,
    });

  // Amira has used Google before. Ben has a number but signs in with Google for the first time.
  // Hana is no member yet and sends no number, so she is asked for one. The stranger is not among
  // the Google accounts and is refused.
  it.each([
    [DEMO.amira, 100],
    [DEMO.ben, 103],
    ["hana@example.com", 101],
    ["stranger@example.com", 2],
  ])("answers %s with %i", async (email, responseCode) => {
    expect(await signIn(email)).toMatchObject({ responseCode });
  });

  it("hands over a number that others use only against a proof", async () => {
    const number = { region: "+60", mobileNo: SHARED_NUMBER };
    const refusal = await signIn("hana@example.com", { ...number, csrfToken: "made-up" });
    expect(refusal.errorCode).toBe("E0104");
    // The first two neighbours are seeded with this number, hence two existing users.
    expect(refusal.existingUserList).toHaveLength(2);

    // The proof is put straight into the state, in place of the calls that would earn it. It has
    // to match token, region and number.
    api.server.state.numberProofs.push({ token: "proof", region: "+60", mobileNumber: SHARED_NUMBER });
    expect(await signIn("hana@example.com", { ...number, csrfToken: "proof" })).toMatchObject({
      responseCode: 103,
    });
    // Hana is now the sole owner: the transfer emptied the number of both neighbours.
    const owners = api.server.state.members.filter(({ mobileNumber }) => mobileNumber === SHARED_NUMBER);
    expect(owners).toMatchObject([{ email: "hana@example.com" }]);
  });
});

// The second call must not reset the theme set by the first. The third names an unknown theme, so
// its valid name must not be stored either.
it("saves only the settings that were sent, and none of a refused call", async () => {
  await api.callAs(DEMO.amira, "saveSetting", { themeId: THEME.lakeside, avatar: "" });
  await api.callAs(DEMO.amira, "saveSetting", { notificationFlag: "N" });
  await api.callAs(DEMO.amira, "saveSetting", { firstName: "Nobody", themeId: 999 });

  expect(await api.callAs(DEMO.amira, "getUserProfile")).toMatchObject({
    firstName: "Amira Rahman",
    avatar: "",
    notificationFlag: "N",
    myTheme: { cmntTitle: "Lakeside Neighbours" },
  });
});
