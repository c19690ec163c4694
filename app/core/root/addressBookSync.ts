import type { AddressBookBean } from "@/chat/database/phoneBook/AddressBookBean";
import {
  getAddressBook,
  getNonZarnelAddressBook,
  newCreateAddressBookWithContactList,
} from "@/chat/database/phoneBook/addressBookStore";
import { processContactWithSocketSyncContact } from "@/chat/database/phoneBook/contactSync";
import { AddressBookStatus } from "@/chat/database/schema/enums";
import { Constant } from "@/core/Constant";
import { writeLog } from "@/core/debugLog";
import { isLoggedIn, storeAsyncStorageData } from "@/core/storage";
import { getUserMobileNumber } from "@/core/user/currentUser";
import { contacts } from "@/platform/contacts";

// No national number is as long together with its calling code.
const SHORTEST_WITH_CALLING_CODE = 10;

/** "012-345 6789" → "+60123456789": a number without a calling code is from the member's own country. */
function internationalForm(typed: string, region: string): string {
  const digits = typed.replace(/\D/g, "");
  if (digits === "") return "";
  if (/^\D*\+/.test(typed)) return `+${digits}`;
  if (digits.startsWith("00")) return `+${digits.slice(2)}`;
  if (region === "") return digits;
  if (digits.length >= SHORTEST_WITH_CALLING_CODE && `+${digits}`.startsWith(region)) return `+${digits}`;
  return region + digits.replace(/^0/, "");
}

/** One entry for each number on the phone but the member's own, keeping what the server has matched before. */
async function readPhoneBook(): Promise<AddressBookBean[]> {
  const { region, mobileNumber } = getUserMobileNumber();
  const [people, storedEntries] = await Promise.all([contacts.getAll(), getAddressBook(-1, -1)]);
  const stored = new Map(storedEntries.map((entry) => [entry.msisdn, entry]));

  return people.flatMap(({ name, phoneNumbers }) =>
    phoneNumbers
      .map((typed) => internationalForm(typed.trim(), region))
      .filter((msisdn) => msisdn !== "" && msisdn !== region + mobileNumber)
      .map((msisdn) => ({
        imageString: "",
        jid: "",
        status: AddressBookStatus.PENDING,
        ...stored.get(msisdn),
        name,
        msisdn,
      })),
  );
}

async function handleSyncContact(contactList: AddressBookBean[]): Promise<void> {
  if (contactList.length === 0) {
    writeLog("[ENTRYPOINT handleSyncContact] contactList is empty");
    await storeAsyncStorageData(Constant.USER_DONE_INITIALIZE, true);
    return;
  }
  await newCreateAddressBookWithContactList(contactList);
  const unmatched = await getNonZarnelAddressBook();
  await processContactWithSocketSyncContact(unmatched.map(({ msisdn }) => msisdn));
}

/** Stores the phone's contacts and asks the chat server which of them are members. Never rejects. */
export async function syncAddressBook(): Promise<void> {
  writeLog("<< ADDRESS_BOOK_SYNC >>");
  // Before sign-in there is nobody to ask for, and the first run would be marked as done.
  if (!(await isLoggedIn())) return;
  try {
    await handleSyncContact(await readPhoneBook());
  } catch (error) {
    writeLog(`[ENTRYPOINT handleSyncContact] error:${error}`);
    // The first-run screen must not wait for a sync that will never end.
    await storeAsyncStorageData(Constant.USER_DONE_INITIALIZE, true);
  }
}
