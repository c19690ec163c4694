/*
 * Takes a database and a media file through a whole backup and back, and then tries a zip that
 * must be refused. Both tests go through the app's own `files`, so they check what is really
 * stored after each step.
 */
import { TextReader, Uint8ArrayWriter, ZipWriter } from "@zip.js/zip.js";
import { expect, test } from "vitest";
import { files } from "@/platform/files";
import { sqlite } from "@/platform/sqlite";
import { zip } from "@/platform/zip";

test("a database and its media come back from a zip, with the password only", async () => {
  const database = await sqlite.open("notes.sqlite");
  await database.exec("CREATE TABLE note (text TEXT); INSERT INTO note VALUES ('saved')");
  await sqlite.exportTo("notes.sqlite", "/cache/work/notes.sqlite");
  // Emptied after the export, so the row at the end can have come from the backup alone.
  await database.run("DELETE FROM note");
  await files.writeText("/cache/work/Chat/room/picture.jpg", "pixels");
  await zip.pack("/cache/work", "/cache/backup.zip", "secret");

  await expect(zip.unpack("/cache/backup.zip", "/cache/refused", "wrong")).rejects.toThrow();
  await zip.unpack("/cache/backup.zip", "/cache/restored", "secret");
  // Hands over `database.close` because the file being replaced is still open here.
  const restore = (path: string) => sqlite.importFrom("notes.sqlite", path, database.close);
  await restore("/cache/restored/notes.sqlite");
  // A zip is not a database. The row read below shows that this failed import left the restored
  // one in place.
  await expect(restore("/cache/backup.zip")).rejects.toThrow("Not a database");

  expect(await files.readText("/cache/restored/Chat/room/picture.jpg")).toBe("pixels");
  expect(await (await sqlite.open("notes.sqlite")).all("SELECT text FROM note")).toEqual([{ text: "saved" }]);
});

test("nothing is unpacked from a zip with an entry that climbs out of the folder", async () => {
  const writer = new ZipWriter(new Uint8ArrayWriter(), { useWebWorkers: false });
  await writer.add("harmless.txt", new TextReader("a"));
  // From "/cache/out/inner" this leads to "/cache/out/escaped.txt". It comes second, so unpacking
  // that checked names while writing would already have stored the harmless entry.
  await writer.add("../escaped.txt", new TextReader("b"));
  await files.writeBytes("/cache/hostile.zip", await writer.close());

  await expect(zip.unpack("/cache/hostile.zip", "/cache/out/inner")).rejects.toThrow();
  // Looks at the parent folder, which covers both the target and the place that the entry aimed
  // for.
  expect(await files.exists("/cache/out")).toBe(false);
});
