import { Keyboard } from "react-native";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { setDevice } from "@/platform/device";
import { files } from "@/platform/files";
import { editorSessions } from "@/platform/imageEditor";
import { images } from "@/platform/images";
import { permissions } from "@/platform/permissions";
import { nextPicks, pickers } from "@/platform/pickers";
import type { setImagePicker } from "@/store/actions/overlays";
import { setUpApp } from "../../../test/setUpApp";
import { openPicks } from "./openPicks";
import { type ImagePickerSheet, inputCamera, inputGallery, openImagePicker } from "./pickMedia";

const app = setUpApp();
beforeEach(() => void vi.spyOn(Keyboard, "dismiss").mockImplementation(() => {}));
afterEach(() => vi.restoreAllMocks());

async function willPick(type: string) {
  const file = {
    path: files.temporaryPath("pick"),
    fileName: "pick",
    fileSize: 1,
    type,
    width: 8,
    height: 8,
  };
  await files.writeText(file.path, "x");
  nextPicks.push({ status: "picked", files: [file] });
  return file;
}

function showSheet(request: ImagePickerSheet) {
  const picked = openImagePicker(request);
  return { picked, ...(app.actions.at(-1) as ReturnType<typeof setImagePicker>).imagePicker };
}

it("offers the sources, then the caller's entries, and gives what was picked", async () => {
  const onOtherChoice = vi.fn();
  const library = vi.spyOn(pickers, "library");
  const request = { sources: { camera: true, photo: true }, extraLabels: ["Remove"], onOtherChoice };
  const file = await willPick("image/png");

  const first = showSheet(request);
  expect(first.options).toEqual(["Camera", "Photo Library", "Remove", "Cancel"]);
  first.optionHandler?.(1);
  expect(await first.picked).toEqual(file);
  expect(library).toHaveBeenCalledWith(expect.objectContaining({ mediaType: "photo", maxWidth: 1000 }));

  const second = showSheet(request);
  second.optionHandler?.(2);
  expect(await second.picked).toBeUndefined();
  expect(onOtherChoice.mock.calls).toEqual([["Remove"]]);
});

it("edits a copy of a picture, and lets a video pass", async () => {
  vi.spyOn(images, "size").mockResolvedValue({ width: 8, height: 8 });
  const original = await willPick("image/png");
  const edited = inputGallery({ edit: true });
  const editor = await vi.waitUntil(() => editorSessions.get()[0]);
  editor.finish(editor.image);
  expect((await edited)?.path).toMatch(/^\/documents\/zarnel\/Community\/[\w-]+\.jpg$/);
  expect(await files.exists(original.path)).toBe(true);

  const video = await willPick("video/mp4");
  expect(await inputGallery({ edit: true })).toEqual(video);
});

it("asks one picker at a time, and the next once a pick is called off", async () => {
  nextPicks.push(new Promise(() => {}));
  const file = await willPick("image/png");
  const picked = inputGallery();
  // A hosted page can ask again meanwhile.
  expect(await inputGallery()).toBeUndefined();
  openPicks.get()[0]?.cancel();
  expect(await picked).toBeUndefined();
  expect(await inputGallery()).toEqual(file);
});

it("points to the settings after a refusal on iOS, and on Android once the camera fails", async () => {
  vi.spyOn(permissions, "request").mockResolvedValue("blocked");
  await inputCamera();
  expect(app.alerts()).toEqual([]);
  setDevice({ os: "ios" });
  await inputCamera();
  const pointer = { buttonList: [{ text: "Go to Settings" }, { text: "OK" }] };
  expect(app.alerts()).toMatchObject([pointer]);
  setDevice({ os: "android" });
  nextPicks.push({ status: "failed", error: new Error("User rejected permissions") });
  await inputCamera();
  expect(app.alerts()).toMatchObject([pointer, pointer]);
});
