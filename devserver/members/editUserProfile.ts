/*
 * Saves name, gender and mobile number, then answers from the updated member.
 */
import type { MemberCall } from "../core/area";
import { claimNumber } from "./mobileNumbers";
import { profileToWire } from "./profile";

/** Answers with the whole profile. */
export function editUserProfile(call: MemberCall) {
  const { state, member, body } = call;
  const changes = { name: body.text("firstName"), genderId: body.number("genderId") };
  const address = body.record("customerAddress");
  const number = { region: address.text("region", ""), mobileNumber: address.text("mobileNumber", "") };
  const isNewNumber = number.region !== member.region || number.mobileNumber !== member.mobileNumber;
  // The claim may be refused, so it runs before the other changes are stored. An empty number
  // skips it and keeps the present one.
  if (number.mobileNumber && isNewNumber) claimNumber(state, member, number, body);
  Object.assign(member, changes);
  return profileToWire(call);
}
