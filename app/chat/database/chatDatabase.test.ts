/*
 * Tests the chat database through its public calls and by changing its file behind its back. Each
 * test begins without a chat file or a set-aside copy, and the first statement opens a new file.
 * Tests that need an old or damaged file store messages, close the database, alter the file by SQL
 * or by bytes, and let the next call open it again. The rows in `Version` serve as a trace of how
 * often and how far the file was opened.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { registerHandlers } from "@/core/handlers";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { setAppState } from "@/platform/appState";
import { files } from "@/platform/files";
import { sqlite } from "@/platform/sqlite";
import { aMessage, idsIn, messagesIn } from "../../../test/chatRecords";
import {
  chatDatabase,
  closeDatabase,
  dropTables,
  exportDatabase,
  getDatabase,
  importDatabase,
  restartDatabase,
  withDatabaseClosed,
} from "./chatDatabase";
import { addDatabaseAppStateListener } from "./closeInBackground";
import { createChatContent } from "./messages/messageInserts";
import { updateChatMessage } from "./messages/messageUpdates";

const store = (id: string, msgSequenceID?: number) =>
  createChatContent([aMessage(id, "room", { msgSequenceID })]);

const FILE = "/documents/SQLite/Chat.sqlite";
const SET_ASIDE = "/documents/DamagedChats";

const READ_VERSIONS = "SELECT version FROM Version";
const versions = async () =>
  (await chatDatabase.all<{ version: number }>(READ_VERSIONS)).map((row) => row.version);

/**
 * Closes the database first and then works on a handle of its own. The versions are read after the
 * SQL has run, and `finally` closes the handle whether or not that read works.
 */
async function onClosedFile(sql: string) {
  await closeDatabase();
  const file = await sqlite.open("Chat.sqlite");
  await file.exec(sql);
  return file.all(READ_VERSIONS).finally(file.close);
}

/**
 * The index goes first, since SQLite refuses to drop a column that an index uses.
 */
const BACK_TO_VERSION_3 = `DROP INDEX drova_chatcontent_by_order;
  ALTER TABLE vlomt_chatcontent DROP COLUMN msgSequenceID;
  ALTER TABLE vlomt_chatcontent DROP COLUMN customValue;
  UPDATE Version SET version = 3;`;

beforeEach(async () => {
  await files.remove(SET_ASIDE);
  // The next statement after this creates the file anew, so version rows count from the test's own
  // first open.
  await withDatabaseClosed(() => sqlite.remove("Chat.sqlite"));
});
afterEach(() => {
  // Restored here and not at the end of a test, so that a failing test does not leave fake timers
  // or spies to the next.
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test("concurrent first callers share one open, and each open adds one version row", async () => {
  const [first, second] = await Promise.all([getDatabase(), getDatabase()]);
  expect(first).toBe(second);
  await restartDatabase();
  // One row comes from the open that both callers share and one from the restart.
  expect(await versions()).toEqual([7, 7]);
  // In LIKE the "_" stands for any one character, so this counts names that end in "idx" and one
  // more character.
  expect(await chatDatabase.all("SELECT 1 FROM sqlite_master WHERE name LIKE 'drova%idx_'")).toHaveLength(14);
});

test("statements issued across a close, a reopen and a drop run in call order", async () => {
  // Nothing is awaited between the calls, so the order has to come from the database itself. The
  // first read sees "a" and "b" across the close, and the last sees only "c", which was stored
  // after the drop.
  const results = await Promise.all([
    store("a"),
    closeDatabase(),
    store("b"),
    idsIn("room"),
    dropTables(),
    store("c"),
    restartDatabase(),
    idsIn("room"),
  ]);
  expect(results).toEqual([true, undefined, true, ["a", "b"], true, true, undefined, ["c"]]);
});

test("a version 3 file reaches version 7 with its messages numbered, and later opens keep the numbers", async () => {
  // The numbers 50 and 40 are lost with the dropped column, so the upgrade numbers these two rows
  // 1 and 2. "c" is stored after it and keeps its 90.
  await Promise.all([store("a", 50), store("b", 40)]);
  await onClosedFile(BACK_TO_VERSION_3);
  await store("c", 90);
  await restartDatabase();
  expect(await messagesIn("room")).toMatchObject([
    { msgSequenceID: 1, customValue: "" },
    { msgSequenceID: 2 },
    { msgSequenceID: 90 },
  ]);
  // The 3 is the rewound row, the first 7 comes from the open that upgraded, and the second from
  // the restart.
  expect(await versions()).toEqual([3, 7, 7]);
});

test("a failing step fails the open, records how far it came and is tried again", async () => {
  // A message has to be there, because a row trigger fires only for rows that an update touches.
  await store("a");
  await onClosedFile(
    `${BACK_TO_VERSION_3} CREATE TRIGGER broken BEFORE UPDATE ON vlomt_chatcontent BEGIN SELECT RAISE(ABORT, 'disk full'); END`,
  );
  await expect(getDatabase()).rejects.toThrow("disk full");
  // The 4 shows that progress before the failure was recorded. With the trigger gone, the next
  // open goes on from there and adds just the 7.
  expect(await onClosedFile("DROP TRIGGER broken")).toEqual([{ version: 3 }, { version: 4 }]);
  expect(await messagesIn("room")).toMatchObject([{ msgSequenceID: 1 }]);
  expect(await versions()).toEqual([3, 4, 7]);
});

test("a file that is up to date opens even when its version cannot be recorded again", async () => {
  await store("a");
  // Blocks only inserts into `Version`, so messages can still be read.
  await onClosedFile(
    "CREATE TRIGGER broken BEFORE INSERT ON Version BEGIN SELECT RAISE(ABORT, 'disk full'); END",
  );
  expect(await idsIn("room")).toEqual(["a"]);
  // The one row is from the first open; the second open could not add its own.
  expect(await versions()).toEqual([7]);
});

test("a drop that cannot be done says so", async () => {
  // Fails a single open. The drop reports this as false and does not reject.
  vi.spyOn(sqlite, "open").mockRejectedValueOnce(new Error("locked"));
  expect(await dropTables()).toBe(false);
});

test("statements wait while the file is swapped, and a damaged backup changes nothing", async () => {
  const [backup, damaged] = [files.temporaryPath("good.sqlite"), files.temporaryPath("bad.sqlite")];
  await files.writeText(damaged, "not a database");
  await storeAsyncStorageData("DONE_GET_ALL_GROUP_TALK_LIST", "A");
  // The backup holds "a" alone. "b" goes into the live file and is lost when the import replaces
  // it, and "c" lands in the imported file.
  await Promise.all([store("a"), exportDatabase(backup), store("b"), importDatabase(backup), store("c")]);
  // The backup lacks the talks that its member has joined since.
  expect(await getAsyncStorageData("DONE_GET_ALL_GROUP_TALK_LIST")).toBeUndefined();
  // The rejected import leaves the current file in use, so "a" and "c" are still there below.
  await expect(importDatabase(damaged)).rejects.toThrow();
  expect(await idsIn("room")).toEqual(["a", "c"]);
});

describe("a backup", () => {
  const path = files.temporaryPath("backup.sqlite");
  // Runs after the outer `beforeEach`, so the message goes into the new file.
  beforeEach(() => store("backed up"));

  test("of an older version, or of a client that spells its columns otherwise, is taken", async () => {
    // Besides the older version, this removes two tables and leaves a column that differs from
    // `fileName` only in its case.
    await onClosedFile(
      `${BACK_TO_VERSION_3} DROP TABLE MissingFile; DROP TABLE drova_addressbook;
       ALTER TABLE vlomt_chatcontent RENAME COLUMN fileName TO other;
       ALTER TABLE vlomt_chatcontent RENAME COLUMN other TO FILENAME;`,
    );
    // No handle is open at this point, so the file can be copied as it lies on disk.
    await files.copy(FILE, path);
    await dropTables();
    await importDatabase(path);
    expect(await store("new")).toBe(true);
    expect(await idsIn("room")).toEqual(["backed up", "new"]);
  });

  test.each([
    ["a column", "communityid TEXT, f", "communityie TEXT, f"],
    ["a column that older ones lack", "customValue", "customValud"],
    ["the messages", "vlomt_chatcontent", "vlomt_chatcontenu"],
    ["the key of its versions", "version_id INTEGER", "version_id INTEGES"],
  ])("in which a changed letter hides %s is refused and changes nothing", async (_, was, is) => {
    await exportDatabase(path);
    // As latin1 each byte becomes one character and turns back into the same byte. Each
    // replacement is as long as the text it replaces, so nothing in the file moves.
    const text = Buffer.from(await files.readBytes(path)).toString("latin1");
    await files.writeBytes(path, Buffer.from(text.replaceAll(was, is), "latin1"));
    await store("since");
    await storeAsyncStorageData("DONE_GET_ALL_GROUP_TALK_LIST", "A");
    await expect(importDatabase(path)).rejects.toThrow();
    expect(await idsIn("room")).toEqual(["backed up", "since"]);
    // An import that is taken clears this entry, so its survival shows that the refusal came
    // without that side effect.
    expect(await getAsyncStorageData("DONE_GET_ALL_GROUP_TALK_LIST")).toBe("A");
  });
});

describe("a damaged file", () => {
  const PAGE = 4096;
  // SQLite itself gives this name to the index it makes for a primary key or a unique constraint.
  const KEYS = "sqlite_autoindex_vlomt_chatcontent_1";
  const garble = (bytes: Uint8Array, from: number, to?: number) => bytes.fill(0xa5, from, to);

  /** Where a table or index begins in the file. */
  async function placeOf(name: string) {
    const [found] = await chatDatabase.all<{ rootpage: number }>(
      `SELECT rootpage FROM sqlite_schema WHERE name = '${name}'`,
    );
    // SQLite counts pages from 1, so root page 3 begins at byte 8192.
    return ((found?.rootpage ?? 0) - 1) * PAGE;
  }

  /** Rewrites the closed file, with some messages in it. `tableAt` and `keysAt` are where they and their ids begin. */
  async function damage(harm: (bytes: Uint8Array, tableAt: number, keysAt: number) => Uint8Array) {
    const rows = Array.from({ length: 50 }, (_, index) => aMessage(`${index}`, "room"));
    await createChatContent(rows);
    // Looked up before the close, because a query afterwards would open the file again.
    const places = [await placeOf("vlomt_chatcontent"), await placeOf(KEYS)] as const;
    await closeDatabase();
    const bytes = harm(await files.readBytes(FILE), ...places);
    await files.writeBytes(FILE, bytes);
    return bytes;
  }

  test.each<[string, Parameters<typeof damage>[0]]>([
    ["with another header", (bytes) => garble(bytes, 0, 16)],
    ["with an unknown format", (bytes) => garble(bytes, 44, 48)],
    ["without its list of tables", (bytes) => garble(bytes, 100, PAGE)],
    ["cut in half", (bytes) => bytes.slice(0, bytes.length / 2)],
    ["cut within its header", (bytes) => bytes.slice(0, 50)],
    [
      "whose messages show it only when they are read",
      (bytes, tableAt) => garble(bytes, tableAt, tableAt + PAGE),
    ],
  ])("%s gives way to a new one and is kept until sign-out", async (_, harm) => {
    const backup = files.temporaryPath("backup.sqlite");
    await store("backed up");
    await exportDatabase(backup);
    await storeAsyncStorageData("DONE_GET_ALL_GROUP_TALK_LIST", "A");
    await storeAsyncStorageData("DONE_CALL_GC_CMNTID_LIST", [2]);
    const damaged = await damage(harm);

    // The first read meets the damage and already answers from a new, empty file. The insert and
    // the second read, issued without waiting, use that file too.
    expect(await Promise.all([idsIn("room"), store("new"), idsIn("room")])).toEqual([[], true, ["new"]]);
    // The copy has the full length of the damaged bytes, even for a file that was cut short.
    expect((await files.stat(`${SET_ASIDE}/Chat.sqlite`))?.size).toBe(damaged.length);
    // Both entries were stored while the old messages existed and are cleared once an empty file
    // takes over.
    expect(await getAsyncStorageData("DONE_GET_ALL_GROUP_TALK_LIST")).toBeUndefined();
    expect(await getAsyncStorageData("DONE_CALL_GC_CMNTID_LIST")).toBeUndefined();
    await importDatabase(backup);
    expect(await idsIn("room")).toEqual(["backed up"]);
  });

  test("can be replaced by a backup and dropped, but takes no backup's place", async () => {
    const backup = files.temporaryPath("backup.sqlite");
    await store("backed up");
    await exportDatabase(backup);
    // Only the first page of the message table is garbled here, while the header and the list of
    // tables stay whole.
    await damage((bytes, tableAt) => garble(bytes, tableAt, tableAt + PAGE));
    await expect(exportDatabase(backup)).rejects.toThrow("malformed");
    await damage((bytes) => garble(bytes, 0));
    // Also shows that the failed export left the earlier backup at the same path intact.
    await importDatabase(backup);
    expect(await idsIn("room")).toEqual(["backed up"]);
    await damage((bytes) => garble(bytes, 0));
    expect(await dropTables()).toBe(true);
    expect(await idsIn("room")).toEqual([]);
  });

  test.each<[string, Parameters<typeof damage>[0]]>([
    [
      "has lost a text",
      (bytes) => {
        // The table comes first, then its index by text.
        bytes[Buffer.from(bytes).lastIndexOf("text of a")] = 0;
        return bytes;
      },
    ],
    ["is garbled", (bytes, _, keysAt) => garble(bytes, keysAt, keysAt + PAGE)],
    [
      "has a garbled entry",
      (bytes, _, keysAt) => {
        // The header of a leaf page takes 8 bytes, and the big-endian number after it is the
        // offset of the first entry within the page. A 4000 there would put the entry at `keysAt`
        // + 4000.
        const entry = keysAt + Buffer.from(bytes).readUInt16BE(keysAt + 8);
        // Says that its text is longer than the entry, which no look at the pages shows.
        return garble(bytes, entry + 2, entry + 3);
      },
    ],
  ])("loses nothing where only an index %s", async (_, harm) => {
    const backup = files.temporaryPath("backup.sqlite");
    await store("a");
    const damaged = await damage(harm);
    await exportDatabase(backup);
    expect(await updateChatMessage("a", "changed")).toBe(true);
    // The 50 messages from `damage` and "a" make 51. The rows live in the table, so harm to an
    // index must not cost any.
    expect(await idsIn("room")).toHaveLength(51);
    expect(await files.exists(SET_ASIDE)).toBe(false);

    const old = files.temporaryPath("old.sqlite");
    // The harmed bytes serve as a backup too, beside the one exported from the harmed database.
    await files.writeBytes(old, damaged);
    for (const path of [backup, old]) {
      await importDatabase(path);
      expect(await idsIn("room")).toHaveLength(51);
    }
  });

  test("has a message once that came again after its index had lost it", async () => {
    const video = (fileName: string) =>
      createChatContent([aMessage("a", "room", { fileName, msgSequenceID: 1 })]);
    await store("b", 2);
    const keysAt = await placeOf(KEYS);
    await closeDatabase();
    // Taken while the index knows only "b". Putting this page back later leaves "a" in the table
    // but out of the index.
    const keys = (await files.readBytes(FILE)).slice(keysAt, keysAt + PAGE);
    await video("server.mp4");
    await closeDatabase();
    const bytes = await files.readBytes(FILE);
    bytes.set(keys, keysAt);
    await files.writeBytes(FILE, bytes);

    await video("a.mp4");
    // The stale index does not know the first "a", so the second insert meets no conflict and the
    // id stands twice.
    expect(await idsIn("room")).toEqual(["a", "a", "b"]);
    const backup = files.temporaryPath("backup.sqlite");
    await exportDatabase(backup);
    await importDatabase(backup);
    // After the export and import one "a" is left, the one stored last.
    expect(await messagesIn("room")).toMatchObject([{ seqid: "a", fileName: "a.mp4" }, { seqid: "b" }]);
  });

  test.each(["database is locked", "database or disk is full", "disk I/O error", "malformed"])(
    "is not taken for granted after '%s'",
    async (message) => {
      await store("a");
      await closeDatabase();
      // Kept before the spy replaces it, so that the mock can still open the real file.
      const { open } = sqlite;
      vi.spyOn(sqlite, "open").mockImplementationOnce(async (name) => {
        const file = await open(name);
        // Every `run` on this one handle fails; later opens go to the real function again.
        vi.spyOn(file, "run").mockRejectedValue(new Error(`Error code 0: ${message}`));
        return file;
      });
      // Whether this open rejects does not matter here. What counts is that the message survives
      // and no file is set aside.
      await getDatabase().catch(() => {});
      expect(await idsIn("room")).toEqual(["a"]);
      expect(await files.exists(SET_ASIDE)).toBe(false);
    },
  );
});

test("leaving the foreground closes the socket at once and the file later, even after a quick return", async () => {
  const closeSocketConnection = vi.fn();
  registerHandlers({ closeSocketConnection });
  const stop = addDatabaseAppStateListener();
  await getDatabase();
  // Set before the state changes, so that a timer they start is under the test's control.
  vi.useFakeTimers();
  for (const state of ["inactive", "background", "active"] as const) setAppState(state);
  // The listener goes before any time has passed, yet the close that is already due must still
  // happen.
  stop();
  expect(closeSocketConnection).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(499);
  // One millisecond early the file is still open, so reading adds no version row.
  expect(await versions()).toEqual([7]);
  vi.advanceTimersByTime(1);
  // At 500 ms the file is closed, and this read opens it again, which adds the second 7.
  expect(await versions()).toEqual([7, 7]);
});
