import type { Fields } from "../core/Fields";
import type { Member } from "../core/members";
import { Refusal } from "../core/Refusal";
import { openSession } from "../core/sessions";
import type { State } from "../core/state";

export type MobileNumber = Pick<Member, "region" | "mobileNumber">;

declare module "../core/state" {
  interface State {
    /** Handed out as `csrfToken` once somebody has proved that a number is theirs. */
    numberProofs: (MobileNumber & { token: string })[];
  }
}

declare module "../core/sessions" {
  interface Session {
    /** The number whose refusal opened this session. */
    claimedNumber?: MobileNumber;
  }
}

const isSameNumber = (a: MobileNumber, b: MobileNumber) =>
  a.region === b.region && a.mobileNumber === b.mobileNumber;

export function numberIn(body: Fields, field = "mobileNo"): MobileNumber {
  return { region: body.text("region"), mobileNumber: body.text(field) };
}

export function ownersOf(state: State, number: MobileNumber): Member[] {
  return state.members.filter((member) => isSameNumber(member, number));
}

/**
 * A number that other accounts use needs a proof in the body's `csrfToken`; without it the call is
 * refused with "E0104" and a session in which to get that proof.
 */
export function checkNumberClaim(state: State, email: string, number: MobileNumber, body: Fields) {
  const owners = ownersOf(state, number).filter((owner) => owner.email !== email);
  const isProved = state.numberProofs.some(
    (proof) => proof.token === body.raw.csrfToken && isSameNumber(proof, number),
  );
  if (owners.length === 0 || isProved) return;

  const session = openSession(state, { email });
  session.claimedNumber = number;
  const message = "This mobile number is already linked to another account.";
  throw new Refusal(message, {
    errorCode: "E0104",
    responseMsg: [message],
    sessionId: session.id,
    requestUserId: email,
    customerAddressBean: { email, ...number },
    existingUserList: owners.map((owner) => ({ userId: owner.email, lastLoginDate: owner.lastLoginDate })),
  });
}

export function transferNumber(state: State, member: Member, number: MobileNumber) {
  state.numberProofs = state.numberProofs.filter((proof) => !isSameNumber(proof, number));
  for (const owner of ownersOf(state, number)) owner.mobileNumber = "";
  Object.assign(member, number);
}

/** Gives the member the number, if the claim holds. */
export function claimNumber(state: State, member: Member, number: MobileNumber, body: Fields) {
  checkNumberClaim(state, member.email, number, body);
  transferNumber(state, member, number);
}
