/*
 * Serves both steps of onboarding by e-mail through one call: the first mails a link to an
 * institution address, and the second, with `verify` set, asks whether onboarding is still due.
 * Following the link is what admits the member.
 */
import { getCommunity, isOnboardingDue } from "../community/communities";
import type { MemberCall } from "../core/area";
import { Refusal } from "../core/Refusal";
import { mailLink } from "./outgoing";

const INSTITUTION_DOMAIN = "@meranti.example";

export function onboardViaEmail(call: MemberCall) {
  const { state, member, body } = call;
  const community = getCommunity(state, body.number("cmntId"));
  const { cmntId, cmntTitle } = community;
  const address = body.text("email");
  if (!community.onboardingStatus) throw new Refusal("This community needs no onboarding.");

  if (body.flag("verify")) {
    if (isOnboardingDue(community, member)) throw new Refusal("Please follow the link in the e-mail first.");
    return {};
  }
  if (!address.toLowerCase().endsWith(INSTITUTION_DOMAIN))
    throw new Refusal(`Please use an address that ends in ${INSTITUTION_DOMAIN}.`);
  // The mail goes to the institution address, but the link acts on the member's own account.
  mailLink(call, address, `Confirm that you belong to ${cmntTitle}.`, {
    email: member.email,
    purpose: "onboard",
    cmntId,
  });
  const message = `We have sent an activation link to ${address}.`;
  return { responseMessage: message, responseMsg: message };
}
