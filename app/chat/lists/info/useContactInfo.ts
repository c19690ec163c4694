/*
 * Reads one contact from the phone's database at every focus and hands it to the screen as display
 * values. The state is set once, after both the record and the display name have been read, so a
 * half-filled contact is never shown.
 */
import { useCallback, useState } from "react";
import { getContactDisplayNameByJID } from "@/chat/database/contacts/contactDetails";
import { getContactByJID } from "@/chat/database/contacts/contactStore";
import { avatarPathOf } from "@/chat/lists/rows/avatarPath";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { inBackground } from "@/core/debugLog";

interface ContactInfo {
  name: string;
  email: string;
  phone: string;
  avatarPath?: string | null;
  avatarOnServer?: string | null;
}

/** What the phone knows of a user, read at every focus. It stays empty for a stranger. */
export function useContactInfo(userId: string): ContactInfo {
  const [info, setInfo] = useState<ContactInfo>({ name: "", email: "", phone: "" });
  const load = useCallback(async () => {
    const contact = await getContactByJID(userId);
    // Leaves the state untouched, so a user without a record keeps what was there before.
    if (!contact) return;
    setInfo({
      name: await getContactDisplayNameByJID(userId),
      email: contact.seqid,
      phone: contact.phoneno ?? "",
      avatarPath: avatarPathOf(contact),
      avatarOnServer: contact.originalAvatarFileName,
    });
  }, [userId]);
  // Changes only with userId, as load does.
  useOnFocus(useCallback(() => inBackground("contact info", load), [load]));
  return info;
}
