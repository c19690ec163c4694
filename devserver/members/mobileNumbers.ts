import type { Fields } from "../core/Fields";
import type { Member } from "../core/members";
import { Refusal } from "../core/Refusal";
import { openSession } from "../core/sessions";
import type { State } from "../core/state";

type MobileNumber = Pick<Member, "region" | "mobileNumber">;

declare module "../core/state" {
  interface State {
    /** Handed out as `csrfToken` once somebody has proved that a number is theirs. */
    numberProofs: (MobileNumber & { token: string })[];
  }
}

const isSameNumber = (a: MobileNumber, b: MobileNumber) =>
  a.region === b.region && a.mobileNumber === b.mobileNumber;

/**
 * Gives the member the number. One that other accounts use needs a proof in the body's `csrfToken`;
 * without it the call is refused with "E0104" and a session in which to get that proof.
 */
export function claimNumber(state: State, member: Member, number: MobileNumber, body: Fields) {
  const owners = state.members.filter((other) => other !== member && isSameNumber(other, number));
  const proof = state.numberProofs.find(
    (candidate) => candidate.token === body.raw.csrfToken && isSameNumber(candidate, number),
  );
  if (owners.length > 0 && !proof) {
    const message = "This mobile number is already linked to another account.";
    throw new Refusal(message, {
      errorCode: "E0104",
      responseMsg: [message],
      sessionId: openSession(state, member).id,
      requestUserId: member.email,
      existingUserList: owners.map(({ email, lastLoginDate }) => ({ userId: email, lastLoginDate })),
    });
  }
  state.numberProofs = state.numberProofs.filter((candidate) => candidate !== proof);
  for (const owner of owners) owner.mobileNumber = "";
  Object.assign(member, number);
}
