/*
 * Takes an account from sign-up to activation and starts password resets. `register` makes its own
 * refusals before it stores a member, then marks the member as `awaiting` and sends a code or a
 * link. `verifyOTP` or the mailed link clears that mark.
 */
import type { Call, MemberCall } from "../core/area";
import { decipherPassword } from "../core/ciphers";
import { findMember, hashPassword, type Member } from "../core/members";
import { Refusal } from "../core/Refusal";
import { closeSessions, openSession, registerPushToken } from "../core/sessions";
import { nextId } from "../core/state";
import { checkNumberClaim, claimNumber, type MobileNumber, numberIn } from "../members/mobileNumbers";
import { PUSH_SYSTEMS } from "../members/signIn";
import { mailLink, redeemCode, textCode } from "./outgoing";

export const MIN_PASSWORD_LENGTH = 6;
export const WRONG_CODE = "That code is not right. Please try again.";

/** The best activation that a number allows: codes only go to one country. */
export const activationFor = ({ region }: MobileNumber) => (region === "+60" ? "SMS" : "EMAIL");

function mailActivationLink(call: Call, { email }: Member) {
  mailLink(call, email, "Welcome to zarnel! Verify your e-mail address.", { email, purpose: "activate" });
}

export function register(call: Call) {
  const { state, body } = call;
  body.oneOf("os", PUSH_SYSTEMS);
  const email = body.text("email").toLowerCase();
  const number = numberIn(body, "mobileno");
  // A password that cannot be deciphered becomes empty and is refused below as too short.
  const password = decipherPassword(body.text("chatPassword"), body.text("deviceId")) ?? "";
  // An account that was never activated can be registered again.
  const existing = findMember(state, email);
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) throw new Refusal("This is not a valid e-mail address.");
  if (existing && !existing.awaiting) throw new Refusal("This e-mail address already has an account.");
  if (password.length < MIN_PASSWORD_LENGTH) throw new Refusal("The password is too short.");

  // Stands before the `validateOnly` answer, so a trial run also has its number checked.
  checkNumberClaim(state, email, number, body);
  const customerAddressBean = { email, ...number };
  // A trial run stores no member, but its session knows the e-mail address, which is enough to ask
  // for a code.
  if (body.flag("validateOnly", false))
    return {
      sessionId: openSession(state, { email }).id,
      activation: activationFor(number),
      customerAddressBean,
    };

  // Registering again reuses the record, so the id stays the same.
  const member: Member = existing ?? {
    id: nextId(state),
    email,
    name: "",
    avatar: "",
    passwordHash: "",
    ...number,
  };
  if (!existing) state.members.push(member);
  claimNumber(state, member, number, body);
  // The hash depends on the member's id, so it has to wait until the record exists.
  member.passwordHash = hashPassword(member.id, password);
  // A code needs both the app's wish and a number that allows it: "+65" with `activateViaOTP` 1
  // still gives "EMAIL".
  member.awaiting = body.number("activateViaOTP") === 1 ? activationFor(number) : "EMAIL";
  if (member.awaiting === "SMS") textCode(state, email, "activate", number);
  else mailActivationLink(call, member);

  // Must come before the new session is opened, or that one would be closed as well.
  closeSessions(state, (session) => session.email === email);
  const session = openSession(state, member);
  registerPushToken(state, session, body.text("token", ""));
  return { sessionId: session.id, activeFlag: "P", activation: member.awaiting, customerAddressBean };
}

export function verifyOTP({ state, member, body }: MemberCall) {
  // The member supplies the e-mail address and number to compare, so a code texted to a different
  // number does not match.
  if (!redeemCode(state, { ...member, purpose: "activate", code: body.text("otp") }))
    throw new Refusal(WRONG_CODE);
  member.awaiting = undefined;
  return {};
}

/**
 * Also serves an account that waits for a code, since the link clears `awaiting` whatever its
 * value.
 */
export function resendActivationEmail(call: MemberCall) {
  if (!call.member.awaiting) throw new Refusal("This account is active already.");
  mailActivationLink(call, call.member);
  return {};
}

export function forgotPassword(call: Call) {
  const email = findMember(call.state, call.body.text("userId"))?.email;
  if (!email) throw new Refusal("There is no account with this e-mail address.");
  mailLink(call, email, "Choose a new password for zarnel.", { email, purpose: "resetPassword" });
  return { responseMessage: "We have sent you a link to reset your password." };
}
