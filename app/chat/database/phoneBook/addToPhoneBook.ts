/*
 * Writes a person into the phone's own contacts and, for a chat partner, carries the result over
 * into the app's database. The partner's contact row supplies name and number; after the phone has
 * accepted the entry, the address book row is stored and the contact is set to an active friend.
 * Failures are logged and mostly come back as a false result.
 */
import { changeContactStatus, getContactByJID } from "@/chat/database/contacts/contactStore";
import { AddressBookStatus, ContactIsFriend, ContactStatus } from "@/chat/database/schema/enums";
import { writeLog } from "@/core/debugLog";
import { contacts } from "@/platform/contacts";
import { createAddressBookWithContactList } from "./addressBookStore";
import { showContactDeniedAlert, writeContactPermissionChecking } from "./contactPermissions";

const log = (text: string) => writeLog(`[addNewFriendIntoContact] ${text}`);

/**
 * Gives false both when permission is refused and when the phone rejects the entry; only the
 * refusal shows an alert.
 */
export async function addNewContactToPhoneBook(
  givenName: string,
  number: string,
  email?: string,
  familyName?: string,
): Promise<boolean> {
  if (!(await writeContactPermissionChecking())) {
    showContactDeniedAlert();
    return false;
  }
  try {
    await contacts.add({
      givenName,
      familyName: familyName || undefined,
      phoneNumbers: [{ label: "mobile", number }],
      emailAddresses: email ? [{ label: "work", email }] : undefined,
    });
    log("addContact success!");
    return true;
  } catch (error) {
    log(`addContact error: ${error}`);
    return false;
  }
}

/** Puts a chat partner into the phone's contacts, which makes them a friend. It takes a known number. */
export async function addNewFriendIntoContact(
  email: string,
): Promise<{ success: boolean; displayName?: string }> {
  try {
    const contact = await getContactByJID(email);
    log(`contact: ${contact?.seqid}`);
    if (!contact) return { success: false };
    const displayName = contact.displayname ?? "";
    // Without a number the permission is not even asked for. The name is still returned, so the
    // caller can mention the person.
    if (!contact.phoneno || !(await addNewContactToPhoneBook(displayName, contact.phoneno, email))) {
      return { success: false, displayName };
    }
    const stored = await createAddressBookWithContactList([
      {
        msisdnArr: [contact.phoneno],
        name: displayName,
        emailArr: [email],
        imageString: "",
        jid: email,
        status: AddressBookStatus.PENDING,
      },
    ]);
    log(`2: ${stored}`);
    // Reached only after the phone took the entry, so a refused permission leaves the contact's
    // status as it was.
    await changeContactStatus(email, ContactStatus.ACTIVE, ContactIsFriend.YES);
    return { success: true, displayName };
  } catch (error) {
    log(`error: ${error}`);
    return { success: false };
  }
}
