import { beforeEach, expect, it, onTestFinished, vi } from "vitest";
import { delay } from "@/core/delay";
import { files } from "@/platform/files";
import { DEMO } from "../../../devserver/members/demoMembers";
import { setUpApp } from "../../../test/setUpApp";
import { storeChosenPicture } from "./choosePicture";
import { storeFormPhotos } from "./formPhotos";

const app = setUpApp();
beforeEach(() => app.signIn(DEMO.amira));

async function newPhoto(name: string) {
  const path = `/cache/${name}`;
  await files.writeBase64(path, "R0lGODlhAQABAAAAACw=");
  return { path, type: "image/gif" };
}

it("keeps the list's order when uploads finish out of order, and uploads no stored photo", async () => {
  const photos = [await newPhoto("slow.gif"), "stored.jpg", await newPhoto("quick.gif")];
  const upload = vi.spyOn(files, "upload").mockImplementation(async ({ fileName }) => {
    if (fileName === "slow.gif") await delay(30);
    return { status: 200, body: JSON.stringify({ response: "00000", result: `?name=new-${fileName}` }) };
  });
  onTestFinished(() => upload.mockRestore());
  expect(await storeFormPhotos(photos, "EVENT_IMAGE")).toEqual([
    "new-slow.gif",
    "stored.jpg",
    "new-quick.gif",
  ]);
  expect(upload).toHaveBeenCalledTimes(2);
});

it("fails when a picture is refused or cannot be read", async () => {
  await app.server.control.failNext("upload", "Too large");
  await expect(storeFormPhotos(["stored.jpg", await newPhoto("a.gif")], "EVENT_IMAGE")).rejects.toThrow(
    "Too large",
  );
  await expect(
    storeChosenPicture({ kind: "cropped", path: "/cache/gone.jpg" }, "COMMUNITY_LOGO", "old.jpg"),
  ).rejects.toThrow("Encounter error");
});

it("keeps an untouched logo and empties a deleted one", async () => {
  expect(await storeChosenPicture(undefined, "COMMUNITY_LOGO", "old.jpg")).toBe("old.jpg");
  expect(await storeChosenPicture({ kind: "deleted" }, "COMMUNITY_LOGO", "old.jpg")).toBe("");
});
