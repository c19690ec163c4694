import type { Call } from "../core/area";
import { decipherPassword } from "../core/ciphers";
import type { Fields } from "../core/Fields";
import { findMember, hashPassword, type Member } from "../core/members";
import { Refusal } from "../core/Refusal";
import { openSession, registerPushToken } from "../core/sessions";
import { sharedSettings } from "../core/sharedSettings";
import { nextId, type State } from "../core/state";
import { now } from "../core/time";
import { GOOGLE_ACCOUNTS, googleIdToken } from "./googleAccounts";
import { claimNumber, numberIn } from "./mobileNumbers";
import { addressOf } from "./profile";

declare module "../core/members" {
  interface Member {
    lastLoginDate?: string;
    usesGoogle?: boolean;
  }
}

export const PUSH_SYSTEMS = ["Android", "HMS-Android", "Ios"] as const;
const GOOGLE_CODE = { signedIn: 100, needsNumber: 101, linked: 103 };

/** Whether the named field holds the member's password, enciphered under the request's device id. */
export function holdsPassword(body: Fields, field: string, member: Member): boolean {
  const password = decipherPassword(body.text(field), body.text("deviceId"));
  return password !== undefined && hashPassword(member.id, password) === member.passwordHash;
}

/**
 * The push token's field differs by caller: in a Google sign-in, `token` already carries the
 * identity token.
 */
function signIn({ state, body }: Call, member: Member, pushTokenField: string) {
  // Checked first, so that an unknown system leaves no open session.
  body.oneOf("os", PUSH_SYSTEMS);
  const session = openSession(state, member);
  registerPushToken(state, session, body.text(pushTokenField, ""));
  member.lastLoginDate = now();
  return { sessionId: session.id, lang: body.text("lang", "en"), customerAddressBean: addressOf(member) };
}

export function login(call: Call) {
  const member = findMember(call.state, call.body.text("userId"));
  // An unknown address and a wrong password get the same answer.
  if (!member || !holdsPassword(call.body, "password", member)) {
    throw new Refusal("The e-mail address or password is incorrect.");
  }
  return signIn(call, member, "token");
}

function addGoogleMember(state: State, { email, name }: { email: string; name: string }): Member {
  const member = {
    id: nextId(state),
    email,
    name,
    passwordHash: "",
    avatar: "",
    region: "",
    mobileNumber: "",
  };
  state.members.push(member);
  return member;
}

export function thirdPartySignIn(call: Call) {
  const { state, body } = call;
  body.oneOf("type", ["GOOGLE"]);
  const account = GOOGLE_ACCOUNTS.find(({ email }) => googleIdToken(email) === body.text("token"));
  if (!account || body.text("clientId") !== sharedSettings.googleClientId) {
    throw new Refusal("Google did not confirm this sign-in.");
  }

  let member = findMember(state, account.email);
  // Covers both a missing member and one without a number.
  if (!member?.mobileNumber) {
    if (!body.has("mobileNo")) {
      return { responseCode: GOOGLE_CODE.needsNumber, responseMessage: "Please enter your mobile number." };
    }
    const number = numberIn(body);
    // The number is read before the member is added, so an incomplete one creates nobody. If the
    // claim is then refused, the new member stays without a number, and the next attempt finds it
    // and comes through here again.
    member ??= addGoogleMember(state, account);
    claimNumber(state, member, number, body);
  }
  // Must be read before the flag is set: the first Google sign-in answers 103, later ones 100.
  const responseCode = member.usesGoogle ? GOOGLE_CODE.signedIn : GOOGLE_CODE.linked;
  member.usesGoogle = true;
  return { responseCode, ...signIn(call, member, "deviceToken") };
}
