/*
 * Restores a series of damaged archives one after another into the same chats. Each round adds a
 * message, hands the next archive to `restoreChats` in place of a download, and notes whether the
 * restore resolved or rejected. The rounds share one database, so a restore that broke it shows
 * when the next round tries to store its message.
 */
import { Uint8ArrayReader, Uint8ArrayWriter, ZipWriter } from "@zip.js/zip.js";
import fc from "fast-check";
import { expect, it, vi } from "vitest";
import { exportDatabase } from "@/chat/database/chatDatabase";
import { createChatContent } from "@/chat/database/messages/messageInserts";
import { Database } from "@/core/Constant";
import { MEDIA_FOLDERS, WORK_FOLDER } from "@/core/files/backupFolder";
import { files } from "@/platform/files";
import { restoreChats } from "@/profile/backup/restoreChats";
import { aMessage, idsIn } from "../chatRecords";
import { setUpChat } from "../setUpChat";
import { mutatedBytes, mutatedText, runs } from "./mutations";
import { watchForHarm } from "./watchForHarm";

setUpChat();

async function zipOf(entries: Record<string, Uint8Array>): Promise<Uint8Array> {
  // Without web workers the zip is packed on the test's own thread.
  const writer = new ZipWriter(new Uint8ArrayWriter(), { useWebWorkers: false });
  for (const [name, bytes] of Object.entries(entries)) {
    // The writer refuses some of the worst names itself.
    await writer.add(name, new Uint8ArrayReader(bytes)).catch(() => undefined);
  }
  return writer.close();
}

it("either restores a damaged or hostile archive to working chats, or leaves the chats alone", async () => {
  await createChatContent([aMessage("backed up", "room")]);
  await exportDatabase("/cache/copy");
  const database = await files.readBytes("/cache/copy");
  const picture = Uint8Array.of(1, 2, 3);
  // Wraps any database bytes in a sound zip, so that damage to the database gets past the
  // unzipping.
  const withDatabase = (bytes: Uint8Array) =>
    zipOf({ [Database.FILE_NAME]: bytes, "Chat/room/a.jpg": picture });
  // Three kinds: zips with damaged bytes, sound zips around a damaged database, and zips without a
  // database whose one entry has an odd name. By default that makes 60 + 60 + 40 = 160 archives.
  const archives = [
    ...fc.sample(mutatedBytes(await withDatabase(database)), runs(60)),
    ...(await Promise.all(fc.sample(mutatedBytes(database), runs(60)).map(withDatabase))),
    ...(await Promise.all(
      fc
        .sample(mutatedText("Chat/room/a.jpg", "../kept.txt", "Contact/../../kept.txt"), runs(40))
        .map((name) => zipOf({ [name]: picture })),
    )),
  ];
  const expectNoHarm = watchForHarm(
    ...[WORK_FOLDER, "/documents/BackupChat.zip", "/documents/SQLite/"],
    ...MEDIA_FOLDERS.map(({ live }) => live),
  );

  const outcomes = new Set<string>();
  for (const [index, archive] of archives.entries()) {
    // This insert is the check on the archive before, hence `index - 1` in its label. It also
    // gives the room a message that the backup lacks.
    expect(await createChatContent([aMessage(`since ${index}`, "room")]), `after archive ${index - 1}`).toBe(
      true,
    );
    const before = await idsIn("room");
    // Writes the archive to whatever path the restore asks for, so the restore carries on as if it
    // had been downloaded.
    vi.spyOn(files, "download").mockImplementation(({ path }) => files.writeBytes(path, archive));
    const outcome = await restoreChats(
      {
        backupFileName: "a.zip",
        backupFileSize: "1",
        backupFileDate: "",
        backupUserDate: "",
        userKey: "",
      },
      () => {},
    ).then(
      () => "restored",
      () => "refused",
    );
    outcomes.add(outcome);
    const after = await idsIn("room");
    if (outcome === "refused") expect(after, `archive ${index}`).toEqual(before);
  }
  // Both outcomes have to occur, or a `restoreChats` that rejected every archive would pass.
  expect(outcomes).toEqual(new Set(["restored", "refused"]));
  expectNoHarm();
});
