/*
 * Checks that `claimPhone` keeps everything for the member who was there before and clears it for
 * another. Before each test one marker phrase is planted in messages, media files, a damaged
 * database, temporary files, a stored value and a backup. `traces` then searches the documents and
 * cache folders for it, so an empty list means that none of it is left there.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { processReceivedChatMessageResponse } from "@/chat/engine/groupTalk/groupTalkMessages";
import { Constant } from "@/core/Constant";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { files } from "@/platform/files";
import { fetchBackupSetting } from "@/profile/backup/api";
import { backUpChats } from "@/profile/backup/backUpChats";
import { restoreChats } from "@/profile/backup/restoreChats";
import { DEMO } from "../../devserver/members/demoMembers";
import { aMessage, idsIn } from "../../test/chatRecords";
import { setUpApp } from "../../test/setUpApp";
import { claimPhone } from "./claimPhone";

const PRIVATE = "a word of the first member's";
const app = setUpApp();

/** Every file of the app's that holds the word, in its text or its name. */
async function traces(folder?: string): Promise<string[]> {
  // Called without a folder, it starts from both roots. Each subfolder is then searched by the
  // same function.
  if (!folder) return (await Promise.all([files.documentDir, files.cacheDir].map(traces))).flat();
  const found = (await files.list(folder)).map(async ({ path, isDirectory }) => {
    if (isDirectory) return traces(path);
    // Latin-1 turns every byte into one character, so databases and other binary files can be
    // searched too, and the plain ASCII phrase comes through unchanged.
    const text = Buffer.from(await files.readBytes(path)).toString("latin1");
    return text.includes(PRIVATE) || path.includes(PRIVATE) ? [path] : [];
  });
  return (await Promise.all(found)).flat();
}

async function backUp() {
  const setting = await fetchBackupSetting();
  // Missing settings have to fail the test, which might otherwise pass with no backup made.
  if (!setting) throw new Error("No backup settings");
  return backUpChats(setting, () => {});
}

beforeEach(async () => {
  vi.restoreAllMocks();
  await app.signIn(DEMO.amira);
  expect(await claimPhone(DEMO.amira)).toBe(true);
  const rows = Array.from({ length: 200 }, (_, index) =>
    aMessage(`${index}`, "room", { message: `${PRIVATE} ${index}` }),
  );
  await createChatContent(rows);
  for (const path of ["Chat/room/a.jpg", "Contact/a.jpg", "Community/a.jpg"])
    await files.writeText(`/documents/zarnel/${path}`, PRIVATE);
  await files.writeText("/documents/DamagedChats/Chat.sqlite", PRIVATE);
  await files.writeText(files.temporaryPath("picked.jpg"), PRIVATE);
  await files.writeText("/cache/ImagePicker/picked.jpg", PRIVATE);
  await storeAsyncStorageData(Constant.UNANSWERED_RECALLS, [PRIVATE]);
  // Comes last, so that the backup holds the messages planted above.
  await backUp();
});

it("keeps everything for the same member", async () => {
  const before = await traces();
  expect(await claimPhone(DEMO.amira)).toBe(true);
  expect(await traces()).toEqual(before);
  expect(await idsIn("room")).toHaveLength(200);
  expect(await getStoredText(Constant.UNANSWERED_RECALLS)).toContain(PRIVATE);
});

it("leaves the next member nothing of the last one's, neither on the phone nor in a backup", async () => {
  // Breaks off the first clearing midway. `claimPhone` must then answer false, and the next call
  // has to finish the work even though part of it may be done already.
  vi.spyOn(files, "removeTemporary").mockRejectedValueOnce(new Error("The app ends here"));
  await app.signIn(DEMO.ben);
  expect(await claimPhone(DEMO.ben)).toBe(false);
  expect(await traces()).not.toEqual([]);

  expect(await claimPhone(DEMO.ben)).toBe(true);
  expect(await traces()).toEqual([]);
  expect(await getStoredText(Constant.UNANSWERED_RECALLS)).toBe("");
  // Backs up and restores as Ben, to show that a restore does not bring back anything of Amira's.
  // The check for the file afterwards makes sure that a backup exists at all.
  const recorded = await backUp();
  if (recorded) await restoreChats(recorded, () => {});
  expect(await files.exists("/documents/BackupDB/Chat.sqlite")).toBe(true);
  expect(await traces()).toEqual([]);
});

it("stores a talk's message for the next member, too, when a push has brought it to the last one", async () => {
  // Delivers the same message id before and after the change of member. A memory of ids already
  // handled must not outlive the first member, or Ben would miss the message.
  const receive = () => processReceivedChatMessageResponse({ MessageID: "pushed", TopicID: 1 });
  await receive();
  await app.signIn(DEMO.ben);
  expect(await claimPhone(DEMO.ben)).toBe(true);
  await receive();
  expect(await idsIn("CGT1.topicChat")).toEqual(["pushed"]);
});
