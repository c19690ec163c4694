import { getContactDisplayNameByJID } from "@/chat/database/contacts/contactDetails";
import { AppSession } from "@/core/AppSession";
import { translate } from "@/core/i18n/translate";
import { getMyEmailAddress } from "@/core/user/currentUser";

/** The name to use for a user in a sentence. Whatever is found first is kept until logout. Never fails. */
export async function getContactDisplayNameFromList(
  email: string,
  fallbackName?: string | null,
): Promise<string> {
  if (email === getMyEmailAddress()) return translate("You");
  const memo = AppSession.getInstance().contactDisplayNameList;
  const known = memo.find((entry) => entry.email === email);
  if (known) return known.displayName;

  const displayName = (await getContactDisplayNameByJID(email).catch(() => "")) || fallbackName || email;
  // Into the list as it was: after a logout that is no longer the session's.
  memo.push({ email, displayName });
  return displayName;
}
