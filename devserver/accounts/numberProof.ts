/*
 * Lets a session prove that a mobile number may be used, by a texted code or by the password of an
 * account that has the number. `requestOTP` sends the code and `validateTransferMobileNo` checks
 * either proof, then records a token for the number. Both go by the session's e-mail address, as a
 * sign-up has no member yet.
 */
import { randomUUID } from "node:crypto";
import type { SessionCall } from "../core/area";
import { findMember } from "../core/members";
import { Refusal } from "../core/Refusal";
import { numberIn, ownersOf, transferNumber } from "../members/mobileNumbers";
import { holdsPassword } from "../members/signIn";
import { redeemCode, textCode } from "./outgoing";
import { activationFor, WRONG_CODE } from "./registration";

const ACCOUNT_ACTIVATION = 1;

export function requestOTP({ state, session, body }: SessionCall) {
  const { email } = session;
  if (body.text("email").toLowerCase() !== email)
    throw new Refusal("A code can only be asked for your own account.");

  if (body.number("accActivation", 0) === ACCOUNT_ACTIVATION) {
    const member = findMember(state, email);
    if (!member?.awaiting) throw new Refusal("This account does not wait for activation.");
    textCode(state, email, "activate", member);
    return {};
  }
  // A number in the request goes before the one that the session claimed.
  const number = body.has("mobileNo") ? numberIn(body) : session.claimedNumber;
  if (!number || activationFor(number) !== "SMS") throw new Refusal("No code can be sent to this number.");
  textCode(state, email, "proveNumber", number);
  return {};
}

export function validateTransferMobileNo({ state, session, body }: SessionCall) {
  const number = numberIn(body);
  if (body.oneOf("type", ["OTP", "LOGIN"]) === "OTP") {
    // The code must match the number, the account and the purpose, so one texted for activation is
    // refused here.
    if (
      !redeemCode(state, { ...number, email: session.email, purpose: "proveNumber", code: body.text("otp") })
    )
      throw new Refusal(WRONG_CODE);
  } else {
    const owner = findMember(state, body.text("userId"));
    // An unknown user, one without this number and a wrong password get the same message, which
    // does not tell them apart.
    if (!owner || !ownersOf(state, number).includes(owner) || !holdsPassword(body, "password", owner))
      throw new Refusal("The e-mail address or password is incorrect.");
  }

  // An account in use gets the number at once. One that is being created brings the token with its next request.
  const member = findMember(state, session.email);
  if (member && !member.awaiting && (member.mobileNumber || member.lastLoginDate))
    transferNumber(state, member, number);
  const token = randomUUID();
  state.numberProofs.push({ ...number, token });
  return { csrfToken: token, activation: activationFor(number) };
}
