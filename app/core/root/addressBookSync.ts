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

/** Of a national number. In some countries they differ by a few digits, and the member's own may have more. */
const USUAL_LENGTH = 10;

/** "012-345 6789" → "+60123456789": a number without a calling code is from the member's own country. */
function internationalForm(typed: string, own: ReturnType<typeof getUserMobileNumber>): string {
  const digits = typed.replace(/\D/g, "");
  if (digits === "") return "";
  if (/^\D*\+/.test(typed)) return `+${digits}`;
  if (digits.startsWith("00")) return `+${digits.slice(2)}`;
  if (own.region === "") return digits;
  // One that is no longer than the member's own only looks as if it had the code: "91234 56789" in India.
  const mayHoldCode = digits.length > Math.min(own.mobileNumber.length, USUAL_LENGTH);
  if (mayHoldCode && `+${digits}`.startsWith(own.region)) return `+${digits}`;
  return own.region + digits.replace(/^0/, "");
}

/** One entry for each number on the phone but the member's own, keeping what the server has matched before. */
async function readPhoneBook(): Promise<AddressBookBean[]> {
  const own = getUserMobileNumber();
  const [people, storedEntries] = await Promise.all([contacts.getAll(), getAddressBook(-1, -1)]);
  const stored = new Map(storedEntries.map((entry) => [entry.msisdn, entry]));

  return people.flatMap(({ name, phoneNumbers }) =>
    phoneNumbers
      .map((typed) => internationalForm(typed.trim(), own))
      .filter((msisdn) => msisdn !== "" && msisdn !== own.region + own.mobileNumber)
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
