/*
 * Runs the contact code against a demo chat server, a real contact table and a file store,
 * replacing only timers and downloads where a test needs control over them. The tests cover
 * lookups over the socket, the step from stranger to friend, the order of the friend list and the
 * fetching of pictures. Several start overlapping calls on purpose, since the rules at stake are
 * about which call wins and how often the server is asked.
 */
import { expect, test, vi } from "vitest";
import { chatDatabase } from "@/chat/database/chatDatabase";
import { createAddressBook } from "@/chat/database/phoneBook/addressBookStore";
import { delay } from "@/core/delay";
import { files } from "@/platform/files";
import { disk } from "@/platform/files/disk";
import { MEMBER_WITHOUT_NUMBER } from "../../../../devserver/chat/demoTalks";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { eventually, setUpChat } from "../../../../test/setUpChat";
import { downloadUserAvatar, fetchMissingAvatar } from "./contactAvatar";
import {
  advanceGetContactDetailByJID,
  getContactDisplayNameByJID,
  retrieveContactDetailsFromSocket,
} from "./contactDetails";
import {
  addContactIntoDB,
  checkContactIsFriend,
  getContactByJID,
  getContactV2,
  newAddContactIntoDBWithContactList,
  newContactOf,
} from "./contactStore";
import { storeUserContactIntoDrovaContactDB } from "./contactUpkeep";
import { requestUserInfoFromSocket } from "./userLookup";

const chat = setUpChat();
/**
 * The empty Avatar makes downloadUserAvatar return at once, so storing such a user starts no
 * transfer.
 */
const user = (Email: string, DisplayName = "") => ({ Email, DisplayName, Avatar: "", MobileNumber: "" });

test("each lookup takes its own answer, whatever the order and whatever else is refused", async () => {
  await chat.connect();
  // With the server silent on lookups, the packets handed to receive below are the only answers.
  await chat.server.control.ignorePackets([18]);
  const lookups = ["a@x.io", "b@x.io", "c@x.io"].map(requestUserInfoFromSocket);
  chat.receive(
    { ProtocolType: 13, Status: 2 },
    { ProtocolType: 18, Status: 1, Email: "C@X.io", DisplayName: "C" },
    { ProtocolType: 18, Status: 2 },
    { ProtocolType: 18, Status: 1, Email: "b@x.io", DisplayName: "B" },
  );
  expect((await Promise.all(lookups)).map((found) => found?.DisplayName)).toEqual([undefined, "B", "C"]);
});

test("a lookup ends with nothing when the connection goes, or after five seconds", async () => {
  await chat.connect();
  await chat.server.control.ignorePackets([18]);
  // This has to come before the lookup, which sets its time limit as soon as it is called.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const unanswered = requestUserInfoFromSocket("a@x.io");
  vi.advanceTimersByTime(5_000);
  expect(await unanswered).toBeUndefined();
  // The clock is not moved again, so only the lost connection can end this lookup.
  const cutOff = requestUserInfoFromSocket("a@x.io");
  chat.server.chat.cut();
  expect(await cutOff).toBeUndefined();
});

test("an unknown user's name is empty at first and fetched once, without making a friend", async () => {
  await chat.connect();
  // The member's own name comes from the session, without a lookup. The two calls for the same
  // stranger both miss and must share one request.
  expect(await Promise.all([DEMO.ben, DEMO.ben, DEMO.amira].map(getContactDisplayNameByJID))).toEqual([
    "",
    "",
    "Amira Rahman",
  ]);
  // The name lookup doesn't wait for its fetch. The contact is stored with the server's picture
  // name first, so the local path shows that the download has finished too.
  await eventually(async () =>
    expect((await getContactByJID(DEMO.ben))?.avatar).toBe("/zarnel/Contact/ben@example_com.jpg"),
  );
  expect(await getContactDisplayNameByJID(DEMO.ben)).toBe("Ben Tan");
  expect(chat.sent(18)).toHaveLength(1);
  // Had each of the two calls stored the user, the second would have counted as meeting them again
  // and set the flag.
  expect(await checkContactIsFriend(DEMO.ben)).toBe(false);

  expect(await advanceGetContactDetailByJID(DEMO.noah, true)).toMatchObject({ status: 1, isfriend: "0" });
  expect(await advanceGetContactDetailByJID("nobody@example.com")).toBeUndefined();
  expect(await retrieveContactDetailsFromSocket(MEMBER_WITHOUT_NUMBER)).toBeUndefined();
  expect(await retrieveContactDetailsFromSocket(DEMO.chloe)).toMatchObject({ phoneno: "+60123450003" });
});

test("a contact met again becomes a friend, unless it is the member", async () => {
  // The first pass for each user inserts a contact and the second finds it, which is the step that
  // makes a friend.
  for (const email of [DEMO.ben, DEMO.ben, DEMO.amira, DEMO.amira])
    await storeUserContactIntoDrovaContactDB(user(email));
  expect(await getContactV2()).toMatchObject([{ seqid: DEMO.ben, status: 1 }]);
  expect(await getContactV2([DEMO.ben])).toBeUndefined();
});

test("friends are listed once each by their phone-book names, Latin names first", async () => {
  for (const name of ["Zoe", "7 Eleven", " bea", "Émile", "Server name"])
    await addContactIntoDB(newContactOf(user(name, name)));
  // Contacts are created as no friends. This makes them all friends in the older text form, so the
  // list depends on the rounding.
  await chatDatabase.run("UPDATE drova_contact SET isfriend = '1.0'");
  // The jid ties this entry to the contact "Server name", whose own name must give way to "Adam".
  // Its two numbers must not list the friend twice.
  await createAddressBook({
    name: "Adam",
    msisdnArr: ["1", "2"],
    imageString: "",
    jid: "Server name",
    status: 0,
  });
  // "É" lies outside A to Z, so "Émile" sorts with the digits behind the Latin names, and the
  // leading space of " bea" is ignored in sorting but kept in the result.
  expect((await getContactV2())?.map((friend) => friend.contactName)).toEqual([
    "Adam",
    " bea",
    "Zoe",
    "7 Eleven",
    "Émile",
  ]);
});

test.each([
  ["an empty value", DEMO.ben, ""],
  ["a name that the server lacks", DEMO.ben, "missing.jpg"],
  ["an e-mail that leads out of the folder", "x./../../evil", "AAAA"],
])("no avatar file is written for %s", async (_, email, avatar) => {
  await downloadUserAvatar(email, avatar);
  expect(await files.list("/documents/zarnel/Contact")).toEqual([]);
});

test("members' pictures come a few at a time and each once, and a changed one replaces the old", async () => {
  let [running, most] = [0, 0];
  // Each file holds the name of its picture, so reading it back tells which download was stored
  // last.
  const download = vi.spyOn(files, "download").mockImplementation(async ({ url, path }) => {
    most = Math.max(most, ++running);
    const name = `${new URL(url).searchParams.get("name")}`;
    await delay(name === "old.jpg" ? 50 : 5);
    await files.writeText(path, name);
    running--;
  });
  const members = Array.from({ length: 12 }, (_, index) => `${index}@x.io`);
  for (const _talk of [1, 2])
    await Promise.all(members.map((email) => downloadUserAvatar(email, `${email}.jpg`)));
  // At most two downloads ran at once. The second round adds none to the twelve, because each
  // picture is remembered and its file exists.
  expect([most, download.mock.calls.length]).toEqual([2, 12]);

  // Both calls register before either starts its work. By then only new.jpg is wanted, so old.jpg
  // is dropped.
  await Promise.all(["old.jpg", "new.jpg"].map((name) => downloadUserAvatar(DEMO.ben, name)));
  // The file is there already, so the older name is not fetched over it.
  await fetchMissingAvatar(DEMO.ben, "old.jpg");
  expect(await files.readText("/documents/zarnel/Contact/ben@example_com.jpg")).toBe("new.jpg");
});

test("a large picture is given up, and not begun again for the next talk", async () => {
  // Replacing the disk's download, a layer below files, keeps the handling of progress and the
  // abort signal in play.
  const download = vi.spyOn(disk, "download").mockImplementation(async ({ onProgress, signal }) => {
    onProgress?.(1, 60 * 1024 * 1024);
    if (signal?.aborted) throw new Error("aborted");
  });
  // The calls run one after another and no file is ever stored, so neither a shared transfer nor
  // an existing picture explains the single download. The refusal itself is remembered, and by
  // picture, since another user asks for it last.
  for (const email of [DEMO.ben, DEMO.ben, DEMO.chloe]) await downloadUserAvatar(email, "huge.jpg");
  expect(download).toHaveBeenCalledOnce();
  expect(await files.list("/documents/zarnel/Contact")).toEqual([]);
});

test("meeting a user while the sync stores them does not undo the friendship", async () => {
  const ben = user(DEMO.ben);
  // The existence check can run before the sync's write and the insert after it. The insert must
  // then leave the friend's row alone.
  await Promise.all([
    storeUserContactIntoDrovaContactDB(ben),
    newAddContactIntoDBWithContactList([{ ...newContactOf(ben), isFriend: 1 }]),
  ]);
  expect(await checkContactIsFriend(DEMO.ben)).toBe(true);
});
