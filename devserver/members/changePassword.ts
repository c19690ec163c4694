/*
 * Replaces a member's password once the old one is confirmed or not required. Each refusal comes
 * before the first write, so a failed call leaves the member unchanged.
 */
import type { MemberCall } from "../core/area";
import { decipherPassword } from "../core/ciphers";
import { hashPassword } from "../core/members";
import { Refusal } from "../core/Refusal";
import { holdsPassword } from "./signIn";

/** A member who was told to choose a new password need not give the old one. */
export function changePassword({ member, body }: MemberCall) {
  if (!member.mustChangePassword && !holdsPassword(body, "oldPassword", member))
    throw new Refusal("Your current password is incorrect.");
  const password = decipherPassword(body.text("newPassword"), body.text("deviceId"));
  if (!password) throw new Refusal("The new password could not be read.");
  const passwordHash = hashPassword(member.id, password);
  // The hash depends on the member's id and the password, so equal hashes reveal a repeated
  // password without the old one in clear.
  if (passwordHash === member.passwordHash)
    throw new Refusal("Please choose a password that differs from your current one.");
  member.passwordHash = passwordHash;
  member.mustChangePassword = false;
  return {};
}
