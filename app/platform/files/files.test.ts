/*
 * Runs `files` through refused paths, writes, folder merges and transfers, the last against an
 * HTTP server that a test starts for itself. The tests share the /documents and /cache folders and
 * do not empty them, so each keeps to names of its own. Most checks look at what is left on disk
 * after a failure as well as at the error.
 */
import { once } from "node:events";
import { createServer, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";
import { buffer } from "node:stream/consumers";
import { expect, onTestFinished, test } from "vitest";
import { files } from "@/platform/files";
import { encodePath } from "./appPath";

/**
 * Port 0 lets the system pick a free port, which `address()` can tell only once the server is
 * listening.
 */
async function serve(handler: RequestListener): Promise<string> {
  const server = createServer(handler).listen(0, "127.0.0.1");
  await once(server, "listening");
  // `close` alone would wait for connections that a client keeps alive, so these are ended too.
  onTestFinished(() => void server.close().closeAllConnections());
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

// The first path would resolve to /documents/SQLite/Chat.sqlite, still inside, and must be refused
// all the same.
test.each([
  "/documents/zarnel/Chat/../../SQLite/Chat.sqlite",
  "/documents/../escape",
  "file:///documents/../escape",
  "/documents/a\\..\\..\\escape",
  "/documentsElsewhere/a",
  "/etc/passwd",
  "documents/a",
])("%s is out of reach", async (path) => {
  await files.writeText("/cache/source", "text");
  await expect(files.writeText(path, "text")).rejects.toThrow("Not a path inside");
  await expect(files.readText(path)).rejects.toThrow("Not a path inside");
  await expect(files.copy("/cache/source", path)).rejects.toThrow("Not a path inside");
  await expect(files.remove(path)).rejects.toThrow("Not a path inside");
  // The path is checked before any request goes out, so the error is about the path and not the
  // connection.
  await expect(files.download({ url: "http://127.0.0.1:1", path })).rejects.toThrow("Not a path inside");
  expect(await files.exists(path)).toBe(false);
});

test("a path can be shown whatever a peer named the file", () => {
  // Half of a surrogate pair makes `encodeURIComponent` throw. It has to become U+FFFD, which is
  // EF BF BD in UTF-8, while slashes stay as they are.
  expect(encodePath("/room 1/\ud83d.png")).toBe("/room%201/%EF%BF%BD.png");
});

test("writes make their folders, and folders are copied into what is there", async () => {
  // The doubled slash must lead to the same folder as the single one in the next line.
  await files.writeBase64("/documents/from//room 1/a.txt", "aMOpbGxv");
  await files.appendText("/documents/from/room 1/a.txt", "!");
  await files.writeText("/documents/to/kept.txt", "kept");
  await files.move("/documents/from", "/documents/to");

  expect(await files.readText("/documents/to/room 1/a.txt")).toBe("héllo!");
  expect((await files.list("/documents/to")).map(({ name }) => name)).toEqual(["kept.txt", "room 1"]);
  expect(await files.exists("/documents/from")).toBe(false);
  // This is refused before the target folder is made; otherwise the copy would find its own output
  // among the entries.
  await expect(files.copy("/documents/to", "/documents/to/inside")).rejects.toThrow("inside itself");
  await expect(files.remove("/documents/")).rejects.toThrow("cannot be removed");
});

test("a file takes no folder's place", async () => {
  await files.writeText("/documents/room/picture.jpg", "kept");
  await files.writeText("/cache/room", "no folder");
  for (const transfer of [files.copy, files.move])
    await expect(transfer("/cache/room", "/documents/room")).rejects.toThrow("is a folder");
  expect(await files.readText("/documents/room/picture.jpg")).toBe("kept");
});

test("a download replaces the file only when all of it has arrived", async () => {
  const origin = await serve((request, response) => {
    if (request.url === "/missing") response.writeHead(404).end("Not found");
    else if (request.url === "/cut")
      response.writeHead(200, { "content-length": 9 }).write("ha", () => response.destroy());
    else response.end("whole");
  });
  const path = "/documents/new/folder/file";
  const progress: number[][] = [];

  await files.download({ url: origin, path, onProgress: (...step) => progress.push(step) });
  await expect(files.download({ url: `${origin}/missing`, path })).rejects.toThrow("404");
  await expect(files.download({ url: `${origin}/cut`, path })).rejects.toThrow();

  expect(await files.readText(path)).toBe("whole");
  // "whole" is five bytes, and the server announces that length, so the last report has both
  // numbers at 5.
  expect(progress.at(-1)).toEqual([5, 5]);
});

test("an upload sends the fields in order, then the file, and gives back any answer", async () => {
  // Echoes the raw form with a 400, which shows both what was sent and that an error status does
  // not reject.
  const url = await serve(async (request, response) => response.writeHead(400).end(await buffer(request)));
  await files.writeText("/cache/a.tmp", "pixels");

  // The media type follows `fileName`, hence image/jpeg although the file on disk ends in .tmp.
  const answer = await files.upload({
    url,
    path: "/cache/a.tmp",
    fileName: "b.jpg",
    fields: { type: "t", jid: "j" },
  });

  expect(answer.status).toBe(400);
  expect(answer.body).toMatch(
    /name="type".*name="jid".*name="file"; filename="b.jpg".*image\/jpeg\s+pixels/s,
  );
});
