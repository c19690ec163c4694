import { getAddressBookByJID } from "@/chat/database/phoneBook/addressBookStore";
import { ContactStatus } from "@/chat/database/schema/enums";
import { loggedAs } from "@/chat/database/statements";
import type { GroupTalkParticipant } from "@/chat/protocol/packet";
import { delay } from "@/core/delay";
import { validEmail } from "@/core/text/textChecks";
import { getMyEmailAddress, getUserFirstName } from "@/core/user/currentUser";
import type { ContactRow } from "./ContactBean";
import { getContactByJID } from "./contactStore";
import { storeUserContactIntoDrovaContactDB } from "./contactUpkeep";
import { requestUserInfoFromSocket } from "./userLookup";

const READ_BACK_DELAY_MS = 200;

/** The phone book's name, else the contact's, else "" while the server is asked for the sake of later calls. */
export async function getContactDisplayNameByJID(userId: string): Promise<string> {
  if (userId === getMyEmailAddress()) return getUserFirstName();
  const name = (await getAddressBookByJID(userId))?.name || (await getContactByJID(userId))?.displayname;
  if (name) return name;
  if (validEmail(userId)) void fetchContact(userId);
  return "";
}

/** The stored contact, else the user as the chat server knows them. */
export async function advanceGetContactDetailByJID(
  userId: string,
  storeAsActive = false,
): Promise<ContactRow | undefined> {
  const contact = await getContactByJID(userId);
  if (contact || !validEmail(userId)) return contact;
  const stored = await fetchContact(userId, storeAsActive ? ContactStatus.ACTIVE : undefined);
  return stored ? getContactByJID(userId) : undefined;
}

/** Always asks the server. A user without a mobile number is not stored. */
export async function retrieveContactDetailsFromSocket(userId: string): Promise<ContactRow | undefined> {
  const user = await requestUserInfoFromSocket(userId);
  if (!user?.MobileNumber || !(await store(user))) return undefined;
  await delay(READ_BACK_DELAY_MS);
  return getContactByJID(userId);
}

// A user who is stored twice counts as met again and becomes a friend, so overlapping calls share one lookup.
const fetches = new Map<string, Promise<boolean>>();

function fetchContact(userId: string, status?: ContactStatus): Promise<boolean> {
  const fetch =
    fetches.get(userId) ??
    requestUserInfoFromSocket(userId)
      .then((user) => (user ? store(user, status) : false))
      .finally(() => fetches.delete(userId));
  fetches.set(userId, fetch);
  return fetch;
}

const store = (user: GroupTalkParticipant, status?: ContactStatus) =>
  storeUserContactIntoDrovaContactDB(user, status).catch(
    loggedAs("storeUserContactIntoDrovaContactDB", false),
  );
