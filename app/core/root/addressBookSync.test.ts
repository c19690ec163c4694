/*
 * Runs the whole address book sync with a made-up phone book and a spy in place of the question to
 * the chat server, while sign-in and the contact store are those of the test app. What was asked
 * and what was stored are read separately.
 */
import { afterEach, expect, it, vi } from "vitest";
import { getAddressBook } from "@/chat/database/phoneBook/addressBookStore";
import * as contactSync from "@/chat/database/phoneBook/contactSync";
import { AppSession } from "@/core/AppSession";
import { getAsyncStorageData } from "@/core/storage";
import { contacts } from "@/platform/contacts";
import { DEMO } from "../../../devserver/members/demoMembers";
import { setUpApp } from "../../../test/setUpApp";
import { syncAddressBook } from "./addressBookSync";

const app = setUpApp();
afterEach(() => vi.restoreAllMocks());

it("stores the phone's numbers with their calling code, and asks about all but the member's own", async () => {
  await app.signIn(DEMO.amira);
  const ask = vi.spyOn(contactSync, "processContactWithSocketSyncContact").mockResolvedValue();
  vi.spyOn(contacts, "getAll").mockResolvedValue([
    { name: "Me", phoneNumbers: ["012-345 0001"], emails: [] },
    { name: "Ben", phoneNumbers: ["(012) 345-0002", "0062 811 222", "none"], emails: [] },
    { name: "Chloe", phoneNumbers: ["12 345 0003", "(+60) 12 345 0004", "60123450005"], emails: [] },
  ]);
  await syncAddressBook();
  const asked = ask.mock.calls.flat(2).toSorted();
  // By entry: a leading 0 gives way to +60, 00 becomes +, "none" has no digits and is dropped, and
  // 12 345 0003 gets +60 in front. The last two carry their code already, one with a plus and one
  // recognised by its length.
  expect(asked).toEqual(["+60123450002", "+60123450003", "+60123450004", "+60123450005", "+62811222"]);
  expect(await getAddressBook(-1, -1)).toHaveLength(5);
});

it("takes no national number for one with its calling code", async () => {
  await app.signIn(DEMO.amira);
  AppSession.getInstance().setUserInfo({
    customerAddressBean: { email: DEMO.amira, region: "+91", mobileNumber: "9876543210" },
  });
  vi.spyOn(contactSync, "processContactWithSocketSyncContact").mockResolvedValue();
  // The member's own number has 10 digits. 91234 56789 has 10 too, so its 91 is not taken for the
  // code and +91 is added; the other has 12 and only gets a plus.
  vi.spyOn(contacts, "getAll").mockResolvedValue([
    { name: "Ben", phoneNumbers: ["91234 56789", "91 91234 56780"], emails: [] },
  ]);
  await syncAddressBook();
  const stored = (await getAddressBook(-1, -1))
    .map(({ msisdn }) => msisdn)
    .filter((number) => number?.startsWith("+91"));
  expect(stored.toSorted()).toEqual(["+919123456780", "+919123456789"]);
});

it("ends the first run when the phone book cannot be read, but never before sign-in", async () => {
  vi.spyOn(contacts, "getAll").mockRejectedValue(new Error("Locked"));
  // Returns before the phone book is read, so the rejection set above plays no part yet and the
  // flag stays unset.
  await syncAddressBook();
  expect(await getAsyncStorageData("user_done_initialize")).toBeUndefined();

  await app.signIn(DEMO.amira);
  await syncAddressBook();
  expect(await getAsyncStorageData("user_done_initialize")).toBe(true);
});
