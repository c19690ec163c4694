/*
 * Looks members up for the chat, by email or by phone number, and gives them the shape that talks
 * use for their participants too.
 */
import type { PacketCall } from "../core/area";
import { findMember, type Member } from "../core/members";
import { Refusal } from "../core/Refusal";
import { chatIdOf } from "../core/sharedSettings";

const MATCHED_CHARACTERS = 10;

/**
 * An empty number stays empty instead of turning into a bare region prefix.
 */
export const userToWire = ({ email, name, avatar, region, mobileNumber }: Member) => ({
  Email: email,
  DisplayName: name,
  Avatar: avatar,
  MobileNumber: mobileNumber && region + mobileNumber,
});

export function userInfo({ state, body }: PacketCall) {
  const Email = body.text("Email");
  const member = findMember(state, Email);
  if (!member) throw new Refusal("This user could not be found.", { Email });
  return userToWire(member);
}

/** The members whose number ends like one of those sent, the caller included. */
export function syncContacts({ state, body }: PacketCall) {
  // Comparing endings bridges different prefixes: "081234567890" and "6281234567890" both end in
  // "1234567890". Shorter numbers are compared whole.
  const ending = (number: string) => number.slice(-MATCHED_CHARACTERS);
  const wanted = new Set(body.texts("MobileNumber").map(ending));
  // Members without a number must go, or an empty entry in the request would match them.
  const users = state.members.filter((member) => member.mobileNumber && !member.awaiting).map(userToWire);
  return {
    ContactList: users
      .filter((user) => wanted.has(ending(user.MobileNumber)))
      .map(({ Email, ...user }) => ({ JID: chatIdOf(Email), ...user, AppName: "" })),
  };
}
