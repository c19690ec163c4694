/*
 * Runs two account flows against the development server: signing up with a number that already has
 * an owner, and resetting a password by mail. Both follow the calls in the order an app would make
 * them, since each step needs the session, token or link that an earlier one produced.
 */
import { expect, test } from "vitest";
import { encipherPassword } from "../core/ciphers";
import { DEMO, DEMO_PASSWORD } from "../members/demoMembers";
import { SHARED_NUMBER } from "../members/seed";
import { serverPerTest, TEST_DEVICE_ID } from "../testClient";

const client = serverPerTest();
const enciphered = (password: string) => encipherPassword(password, TEST_DEVICE_ID);

test("a sign-up's session can only prove its number, and only with an owner's password", async () => {
  const number = { region: "+60", mobileNo: SHARED_NUMBER };
  const body = {
    email: "yara@example.com",
    chatPassword: enciphered("secret-1"),
    region: "+60",
    mobileno: SHARED_NUMBER,
    os: "Ios",
    activateViaOTP: 1,
  };
  // The sign-up is refused, yet the answer carries a session, and `prove` needs it.
  const { errorCode, sessionId } = await client.preLogin("register", body);
  const prove = (userId: string) =>
    client.callInSession(sessionId, "validateTransferMobileNo", {
      ...number,
      type: "LOGIN",
      userId,
      password: enciphered(DEMO_PASSWORD),
    });

  expect(errorCode).toBe("E0104");
  expect(await client.callInSession(sessionId, "getUserProfile")).toMatchObject({ responseCode: 4 });
  // `prove` sends the same password each time, so the answers for the two users differ by the
  // account named.
  expect(await prove(DEMO.ben)).toMatchObject({ responseCode: 2 });
  // A made-up token gets the same refusal as none at all.
  expect(await client.preLogin("register", { ...body, csrfToken: "guessed" })).toMatchObject({
    errorCode: "E0104",
  });
  // The token from a successful proof lets the otherwise unchanged body through.
  const { csrfToken } = await prove("priya@example.com");
  expect(await client.preLogin("register", { ...body, csrfToken })).toMatchObject({
    responseCode: 1,
    activation: "SMS",
  });
});

test("the mailed link sets a new password, once", async () => {
  await client.preLogin("forgotPassword", { userId: DEMO.ben });
  const link = client.server.state.outbox.at(-1)?.link ?? "";
  const choose = async (password: string) =>
    (await fetch(link, { method: "POST", body: new URLSearchParams({ password }) })).status;

  // Opening the link shows the form without using the link up.
  expect(await (await fetch(link)).text()).toContain("Choose a new password");
  // The choices run one after the other: the first uses up the link, so the second finds none and
  // gets 404.
  expect([await choose("brand-new"), await choose("another-one")]).toEqual([200, 404]);
  expect(
    await client.preLogin("login", { userId: DEMO.ben, password: enciphered("brand-new"), os: "Ios" }),
  ).toMatchObject({ responseCode: 1 });
});
