/*
 * Tests what the app keeps on the phone: files, databases, stored values and chats, including
 * their backup. The lower layers are driven directly through evaluate, while backup and restore go
 * through their screen. Tests that span two starts stop the first phone with its storage kept and
 * launch a second on that storage. Damage is done to the bytes themselves, so that the real SQLite
 * has to cope with it.
 */
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { DEMO } from "../../devserver/members/demoMembers";
import { newStorage } from "./driver/Engine";
import type { Phone } from "./driver/Phone";
import { test } from "./phoneTest";

async function backUp(phone: Phone) {
  await phone.open("BackupRestoreDB");
  await phone.choose("Backup");
  await phone.findText("Backup is successful!");
}

async function restore(phone: Phone) {
  await phone.open("BackupRestoreDB");
  await phone.choose("Restore", "Confirm");
  await phone.findText("Restoring is completed");
}

test("the start reads the store, the session id and the profile at once", async ({ launch }) => {
  const awaited = new Set(["persist:root", "zr_sessionId", "zr_userProfileInfo"]);
  let answerAll = () => {};
  // No read is answered until all three keys have been asked for. Reads made one after another
  // would therefore block each other for good.
  const allAreAsked = new Promise<void>((resolve) => {
    answerAll = resolve;
  });
  // Keys outside the set wait for the same promise, but they neither release it nor hold it up.
  function untilRead(key: string) {
    awaited.delete(key);
    if (awaited.size === 0) answerAll();
    return allAreAsked;
  }
  // A read that waited for another's answer would keep the first screen away.
  const phone = await launch({ as: DEMO.amira, storage: { ...newStorage(), untilRead } });
  await phone.expectRoute("Home");
  await phone.settled();
});

test("files with awkward names and a database survive their round trips, also with a broken index", async ({
  launch,
  expect,
}) => {
  const phone = await launch({ as: DEMO.amira });
  // The texts are compared in order, so these names have to stand in the order in which the folder
  // is listed. Each file holds its own name, which shows a mix-up at once.
  const names = ["50% off #1?.txt", "a[1] {b}|^.txt", "café 中文 👋.txt"];
  const found = await phone.evaluate(async ({ files, sqlite }, names) => {
    for (const name of names) await files.writeText(`/cache/a b/${name}`, name);
    await files.move("/cache/a b", "/documents/c");
    const stored = await files.list("/documents/c");
    const first = await sqlite.open("first");
    // The text key makes SQLite keep a separate index beside the table. The query below searches
    // by that key, so it depends on an index that works.
    await first.exec("CREATE TABLE t (text TEXT PRIMARY KEY); INSERT INTO t VALUES ('kept')");
    await sqlite.exportTo("first", "/cache/copy");
    // Closed before its file is overwritten, as an open connection could still work with the old
    // pages.
    await first.close();
    const bytes = await files.readBytes("/cache/copy");
    // The last page is the index.
    bytes.fill(0, bytes.length - 4096);
    // The same damage goes to the copy and to the live file: importing has to cope with the first,
    // repairing with the second.
    for (const path of ["/cache/copy", "/documents/SQLite/first"]) await files.writeBytes(path, bytes);
    await sqlite.importFrom("second", "/cache/copy", async () => {});
    await sqlite.repair("first");
    const [repaired, restored] = [await sqlite.open("first"), await sqlite.open("second")];
    const find = "SELECT text FROM t WHERE text = 'kept'";
    return {
      texts: await Promise.all(stored.map(({ path }) => files.readText(path))),
      rows: [...(await repaired.all(find)), ...(await restored.all(find))],
    };
  }, names);
  expect(found).toEqual({ texts: names, rows: [{ text: "kept" }, { text: "kept" }] });
});

test("a long stored value is overtaken by no later call", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  const found = await phone.evaluate(async ({ keyValueStore: store, files }) => {
    const long = "x".repeat(300_000);
    // None of these calls is awaited before the next is made. The short value must win although
    // the long one was started first, and the read must see "short" too.
    const first = store.setItem("a", long);
    const shortened = store.setItem("a", "short");
    const read = store.getItem("a");
    await Promise.all([first, shortened]);
    const calls = [store.setItem("b", long), store.removeItem("b"), store.setItem("c", long)];
    // Asked while the write of "c" is still pending: its key has to be listed already.
    const isListed = (await store.getAllKeys()).includes("c");
    await Promise.all(calls);
    const values = [await read, await store.getItem("a"), await store.getItem("b"), isListed];
    return { values, files: (await files.list("/documents/Values")).length };
  }, undefined);
  // The one file left belongs to "c". The long values of "a" and "b" must have been cleared away
  // when they were replaced or removed.
  expect(found).toEqual({ values: ["short", "short", null, true], files: 1 });
});

test("chats are backed up, and restored on a new phone", async ({ server, launch }) => {
  const old = await launch({ as: DEMO.amira });
  await old.chatsArrived();
  await backUp(old);
  await old.stop();

  // The server has no held chats left to send, so what the new phone shows has to come from the
  // backup.
  server.state.heldPackets = {};
  const phone = await launch({ as: DEMO.amira });
  await restore(phone);
  await phone.stop({ keepsStorage: true });

  // Starts anew on the same storage, which shows that the restored chats were stored and not just
  // held in memory.
  const restarted = await launch({ storage: phone.storage });
  await restarted.open("ChatLanding");
  await restarted.findText("Dewi Lestari");
  await restarted.settled();
});

test("a damaged chat database makes way for a new one, which takes the backup", async ({
  launch,
  expect,
}) => {
  const before = await launch({ as: DEMO.amira });
  await before.chatsArrived();
  await backUp(before);
  await before.stop({ keepsStorage: true });
  const path = join(before.storage.home, "files/SQLite/Chat.sqlite");
  // Overwrites the first 200 bytes, which include the 100-byte SQLite header. The phone is stopped
  // by then, so nothing writes the file back.
  writeFileSync(path, readFileSync(path).fill(0xa5, 0, 200));

  const phone = await launch({ storage: before.storage });
  await phone.open("ChatLanding");
  await phone.press("Group Talk", "tab");
  await phone.findText("Good neighbours");
  // Exactly one problem is expected. Taking it here keeps the launch fixture from failing the test
  // over it.
  expect(phone.takeProblems()).toEqual([expect.stringContaining("file is not a database")]);
  await restore(phone);
  await phone.choose("OK");
  await phone.open("ChatLanding");
  await phone.findText("Dewi Lestari");
  await phone.settled();
  // The damaged file is set aside and not deleted, as long as its owner stays signed in.
  const aside = await phone.evaluate(({ files }) => files.list("/documents/DamagedChats"));
  expect(aside).toMatchObject([{ name: "Chat.sqlite" }]);
  await phone.evaluate(({ logout }) => logout.navigateToLoginAsRootView());
  // Logging out must remove the whole folder, since the file may hold the old member's chats. The
  // removal may finish late, so it is polled.
  await phone.until("the damaged file to be gone", () =>
    phone.evaluate(async ({ files }) => !(await files.exists("/documents/DamagedChats"))),
  );
});
