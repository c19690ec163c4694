import { DEMO } from "../../devserver/members/demoMembers";
import { test } from "./phoneTest";

test("files with awkward names and a database survive their round trips", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  const names = ["50% off #1?.txt", "a[1] {b}|^.txt", "café 中文 👋.txt"];
  const found = await phone.evaluate(async ({ files, sqlite }, names) => {
    for (const name of names) await files.writeText(`/cache/a b/${name}`, name);
    await files.move("/cache/a b", "/documents/c");
    const stored = await files.list("/documents/c");
    const first = await sqlite.open("first");
    await first.exec("CREATE TABLE t (text); INSERT INTO t VALUES ('kept')");
    await sqlite.exportTo("first", "/cache/copy");
    await sqlite.importFrom("second", "/cache/copy");
    return {
      texts: await Promise.all(stored.map(({ path }) => files.readText(path))),
      rows: await (await sqlite.open("second")).all("SELECT * FROM t"),
    };
  }, names);
  expect(found).toEqual({ texts: names, rows: [{ text: "kept" }] });
});

test("chats are backed up, and restored on a new phone", async ({ server, launch }) => {
  const old = await launch({ as: DEMO.amira });
  await old.chatsArrived();
  await old.open("BackupRestoreDB");
  await old.choose("Backup");
  await old.findText("Backup is successful!");
  await old.stop();

  server.state.heldPackets = {};
  const phone = await launch({ as: DEMO.amira });
  await phone.open("BackupRestoreDB");
  await phone.choose("Restore", "Confirm");
  await phone.findText("Restoring is completed");
  await phone.stop({ keepsStorage: true });

  const restarted = await launch({ storage: phone.storage });
  await restarted.open("ChatLanding");
  await restarted.findText("Dewi Lestari");
  await restarted.settled();
});
