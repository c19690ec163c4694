/*
 * Runs uploads and downloads through a test server: many tests upload a file to get its server
 * name, then fetch it by that name and look at what arrived. Faults are set through
 * `app.server.control` just before the request they are meant for, so that order matters. A logout
 * is played by resetting the shared session while a download is under way.
 */
import { Resvg } from "@resvg/resvg-js";
import { beforeEach, describe, expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { files } from "@/platform/files";
import { disk } from "@/platform/files/disk";
import { images } from "@/platform/images";
import { DEMO } from "../../../devserver/members/demoMembers";
import { setUpApp } from "../../../test/setUpApp";
import { callDownloadUserAvatar, callZRDownloadImage, callZRGetImage } from "./download";
import { retrieveUserAvatarLocalFilePath } from "./localFiles";
import { getMediaURL } from "./mediaURL";
import { retrieveUploadFileName, uploadFile } from "./upload";

const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

/**
 * The bytes are PNG whatever `type` says, so the GIF case below tests the declared type alone.
 */
async function picture(width: number, height: number, type = "image/png") {
  const path = files.temporaryPath("picture.png");
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"/>`;
  await files.writeBytes(path, new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng());
  return { path, type };
}

async function uploadText(text: string, type = "text/plain") {
  const path = files.temporaryPath("note.txt");
  await files.writeText(path, text);
  return uploadFile({ path, type }, "CHAT_ATTACHMENT");
}

describe("uploads", () => {
  // Only the width is limited, to 1200, and the height follows: 2000 × 1500 shrinks by 0.6 to 1200
  // × 900, while 1500 × 2000 may stay 1600 high. Narrower pictures, GIFs and those kept as they
  // are keep their size.
  it.each([
    [2000, 1500, "image/png", false, 1200, 900],
    [1500, 2000, "image/png", false, 1200, 1600],
    [4000, 500, "image/png", false, 1200, 150],
    [1100, 1500, "image/png", false, 1100, 1500],
    [1300, 100, "image/gif", false, 1300, 100],
    [1300, 100, "image/png", true, 1300, 100],
  ])(
    "%i × %i %s (as is: %s) arrives as %i × %i",
    async (fromWidth, fromHeight, type, keepAsIs, width, height) => {
      const name = await uploadFile(await picture(fromWidth, fromHeight, type), "POST_ATTACHMENT", {
        keepAsIs,
      });
      await callZRDownloadImage(name, "/back.png");
      expect(await images.size("/documents/back.png")).toEqual({ width, height });
    },
  );

  it("sends a picture that cannot be read unchanged", async () => {
    const response = await fetch(getMediaURL(await uploadText("no picture", "image/heic")) ?? "");
    expect(await response.text()).toBe("no picture");
  });

  it("rejects with a message for the member", async () => {
    await app.server.control.failNext("upload", "Too large");
    await expect(uploadText("x")).rejects.toThrow("Too large");
    // A dropped connection brings no message from the server, so the general one is expected.
    await app.server.control.dropNext("upload");
    await expect(uploadText("x")).rejects.toThrow("Encounter error, please try again later.");
  });
});

describe("downloads", () => {
  it("leaves no file that arrives after a logout", async () => {
    const name = await uploadText("mine");
    const download = callZRDownloadImage(name, "/late.txt");
    // The download has already noted the old identity, as an async function runs at once up to its
    // first `await`. Resetting before the call would test nothing.
    AppSession.getInstance().reset();
    await expect(download).rejects.toThrow();
    expect(await files.exists("/documents/late.txt")).toBe(false);
  });

  it("end with their member's session", async () => {
    vi.spyOn(disk, "download").mockImplementationOnce(async ({ onProgress, signal }) => {
      AppSession.getInstance().reset();
      // Progress is where a changed identity is noticed and the signal aborted. Without a size
      // limit, the abort error itself comes through rather than a `TooLargeError`.
      onProgress?.(1, 1_000);
      signal?.throwIfAborted();
    });
    await expect(callZRDownloadImage("film.mp4", "/late.mp4")).rejects.toThrow("aborted");
  });

  it("leave an existing file intact when they fail", async () => {
    const name = await uploadText("new");
    await files.writeText("/documents/kept.txt", "old");
    // Two kinds of failure are tried on the same target: a name the server does not know, then a
    // lost connection.
    await expect(callZRDownloadImage("unknown.txt", "/kept.txt")).rejects.toThrow();
    await app.server.control.dropNext("download");
    await expect(callZRDownloadImage(name, "/kept.txt")).rejects.toThrow();
    expect(await files.readText("/documents/kept.txt")).toBe("old");
  });

  it("try a failed picture again, and a fetched one never", async () => {
    const name = await uploadText("hi");
    await app.server.control.failNextWithStatus("download", 404);
    const get = () => callZRGetImage("me", name, "1");
    // The calls run one after another: the first meets the 404, the second downloads "hi" ("aGk="
    // in Base64), and the third reads the saved file. Hence two requests, not three.
    expect([await get(), await get(), await get()]).toEqual([undefined, "aGk=", "aGk="]);
    expect(await app.server.control.requests("download")).toHaveLength(2);
    expect(await files.exists("/documents/zarnel/Community/1_me.txt")).toBe(true);
  });

  it("write nothing outside their folder", async () => {
    const name = await uploadText("hi");
    // Only the first dot becomes "_", so the path still climbs:
    // "/zarnel/Contact/a_b/../../escaped.jpg" would end up as "/zarnel/escaped.jpg".
    const email = "a.b/../../escaped";
    await expect(
      callDownloadUserAvatar(email, name, retrieveUserAvatarLocalFilePath(email)),
    ).rejects.toThrow();
    expect(await callZRGetImage("../escaped", name)).toBeUndefined();
    // `callZRGetImage` turns every failure into `undefined`, so its result alone proves little.
    // Both names would land directly in this folder, where only directories may be.
    expect((await files.list("/documents/zarnel")).filter((entry) => !entry.isDirectory)).toEqual([]);
  });
});

it("forms the names that stored rows and backups rely on", () => {
  expect(retrieveUserAvatarLocalFilePath("ann.lee@example.com")).toBe(
    "/zarnel/Contact/ann_lee@example.com.jpg",
  );
  expect(["x?name=a.zip", "x?name=a.gif", undefined].map(retrieveUploadFileName)).toEqual(["a.zip", "", ""]);
  // The space and the "%" lie outside the allowed characters, and an empty name counts as missing.
  expect(["a b.png", "a%20.png", ""].map(getMediaURL)).toEqual([null, null, null]);
});
