import { expect, test } from "vitest";
import {
  addContactIntoDB,
  checkContactIsFriend,
  getContactV2,
  newContactOf,
} from "@/chat/database/contacts/contactStore";
import { syncAddressBook } from "@/core/root/addressBookSync";
import { getAsyncStorageData } from "@/core/storage";
import { setDevice } from "@/platform/device";
import { phone } from "@/platform/standIn/phone.web";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { recordEvents } from "../../../../test/recordEvents";
import { breakInsertsInto, eventually, setUpChat } from "../../../../test/setUpChat";
import {
  getAddressBook,
  getAddressBookByJID,
  newCreateAddressBookWithContactList,
  updateJID,
} from "./addressBookStore";
import { addNewFriendIntoContact } from "./addToPhoneBook";
import { checkAndroidContactPermission, checkiOSContactPermission } from "./contactPermissions";
import { processContactWithSocketSyncContact } from "./contactSync";

const chat = setUpChat();

test("a sync begun before the socket is up befriends the matches, and the next asks only for the rest", async () => {
  const syncing = syncAddressBook();
  await eventually(async () => expect(await getAddressBook(-1, -1)).not.toEqual([]));
  await chat.connect();
  await syncing;
  const friends = await getContactV2();
  expect(friends?.map((friend) => friend.seqid)).toEqual([DEMO.ben, DEMO.chloe, DEMO.dewi, DEMO.farid]);
  expect(friends?.[0]).toMatchObject({
    avatar: "/zarnel/Contact/ben@example_com.jpg",
    originalAvatarFileName: "demo-avatar-1.png",
  });

  await syncAddressBook();
  expect(chat.sent(30).at(-1)?.MobileNumber).toEqual(["+60195550199"]);
});

test.each([
  { outcome: "an empty answer", number: "000", succeeded: true },
  { outcome: "a refusal", number: {} as string, succeeded: false },
  { outcome: "a failing contact store", number: "0123450002", succeeded: false },
])("$outcome ends the sync", async ({ number, succeeded }) => {
  const done = recordEvents("ON_DONE_SYNC_CONTACT");
  await Promise.all([chat.connect(), breakInsertsInto("drova_contact")]);
  await processContactWithSocketSyncContact([number]);
  expect(done).toEqual([succeeded]);
  expect(await getAsyncStorageData("SYNC_CONTACT_SUCCESS")).toBe(succeeded);
  expect(await getAsyncStorageData("user_done_initialize")).toBe(true);
});

test.each([
  ["60123456789", ["0123456789", "+60123456789"]],
  ["6789", ["012-3456789", "0123456789", "+60123456789"]],
  ["%", []],
  ["__________", []],
])("the number %s matches stored numbers by their literal ending", async (number, matched) => {
  await newCreateAddressBookWithContactList([
    {
      name: "A",
      msisdnArr: ["+60 12 345 6789", "012 345 6789", "012-3456789", ""],
      imageString: "",
      jid: "",
      status: 0,
    },
  ]);
  await updateJID(number, DEMO.ben, 2);
  const rows = await getAddressBook(-1, -1);
  expect(
    rows
      .filter((row) => row.jid)
      .map((row) => row.msisdn)
      .sort(),
  ).toEqual(matched.sort());
});

test("adding a chat partner to the phone book takes the permission, and makes a friend", async () => {
  await addContactIntoDB(
    newContactOf({ Email: "zed@x.io", DisplayName: "Zed", MobileNumber: "+6011", Avatar: "" }),
  );
  phone.permissions.set({ contactsWrite: "blocked" });
  expect(await addNewFriendIntoContact("zed@x.io")).toEqual({ success: false, displayName: "Zed" });
  expect(chat.alerts()).toHaveLength(1);

  phone.permissions.set({});
  expect(await addNewFriendIntoContact("zed@x.io")).toEqual({ success: true, displayName: "Zed" });
  expect(phone.contacts.get().at(-1)).toEqual({ name: "Zed", phoneNumbers: ["+6011"], emails: ["zed@x.io"] });
  expect(await getAddressBookByJID("zed@x.io")).toMatchObject({ status: 2 });
  expect(await checkContactIsFriend("zed@x.io")).toBe(true);
});

test.each([
  ["android", checkAndroidContactPermission, undefined],
  ["ios", checkiOSContactPermission, true],
] as const)("a refused permission offers the settings on %s", async (os, check, asked) => {
  setDevice({ os });
  phone.permissions.set({ contacts: "blocked" });
  await check();
  expect(chat.alerts()).toMatchObject([{ buttonList: [{ text: "Cancel" }, { text: "Open Settings" }] }]);
  expect(await getAsyncStorageData("done_request_contact_permission")).toBe(asked);
});
