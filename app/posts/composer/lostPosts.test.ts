import { afterEach, expect, it, vi } from "vitest";
import { resetCache } from "@/core/logout";
import { removeLeftOverPictures } from "@/core/media/photoEditing";
import { files } from "@/platform/files";
import { pickers } from "@/platform/pickers";
import { viewType } from "@/posts/model/content/PostContentItem";
import { setUpApp } from "../../../test/setUpApp";
import { blankContent, type EditorContent } from "./editor/EditorContent";
import { inList } from "./itemLists";
import { findLostPictures, keepWhilePicking, type PutPictures, takeLostPost } from "./lostPosts";

setUpApp();
afterEach(() => vi.restoreAllMocks());

const SUBJECT = "new in 7";

async function picture(name: string) {
  const path = files.temporaryPath(name);
  await files.writeText(path, name);
  return { path, fileName: name, fileSize: 1, type: "image/png", width: 8, height: 8 };
}

const gallery = (...value: string[]) => ({ type: viewType.IMAGE as const, value });
const addSection: PutPictures<EditorContent> = (paths) =>
  inList("additionalContent", (sections) => [...sections, gallery(...paths)]);

/** The picker never returns, as the app ends first. */
async function lose(post: EditorContent) {
  const opened = new Promise<void>((open) => {
    void keepWhilePicking(SUBJECT, post, addSection, () => {
      open();
      return new Promise(() => {});
    });
  });
  await opened;
}

it("gives a lost post back once, to its own subject, with its pictures and the one just taken", async () => {
  const [held, taken, other] = [await picture("held"), await picture("taken"), await picture("other")];
  const post = { ...blankContent("Article Post"), postTitle: "Dusk", mainContent: [gallery(held.path)] };
  await lose(post);
  const late = vi.spyOn(pickers, "latePictures").mockResolvedValueOnce({ status: "picked", files: [taken] });
  await removeLeftOverPictures(findLostPictures);
  expect(await Promise.all([held, taken, other].map(({ path }) => files.exists(path)))).toEqual([
    true,
    true,
    false,
  ]);

  // A later picker's picture is for something else.
  late.mockResolvedValue({ status: "picked", files: [other] });
  expect(await takeLostPost("new in 8")).toBeUndefined();
  expect(await takeLostPost(SUBJECT)).toEqual({ ...post, additionalContent: [gallery(taken.path)] });
  expect(await takeLostPost(SUBJECT)).toBeUndefined();
});

it("takes the picture that comes after only the screens were rebuilt, and does without lost files", async () => {
  await lose({ ...blankContent("Short Post"), postTitle: "Dawn", mainContent: [gallery("/cache/gone.png")] });
  const taken = await picture("taken");
  vi.spyOn(pickers, "latePictures").mockResolvedValueOnce({ status: "picked", files: [taken] });
  expect(await takeLostPost(SUBJECT)).toMatchObject({
    postTitle: "Dawn",
    mainContent: [],
    additionalContent: [gallery(taken.path)],
  });
});

it("keeps nothing once the picker has returned or the session has ended", async () => {
  const post = blankContent("Short Post");
  const file = await picture("picked");
  expect(await keepWhilePicking(SUBJECT, post, addSection, async () => [file])).toEqual([file.path]);
  const failure = keepWhilePicking(SUBJECT, post, addSection, () => Promise.reject(new Error("No camera")));
  await expect(failure).rejects.toThrow("No camera");
  expect(await takeLostPost(SUBJECT)).toBeUndefined();

  await lose(post);
  const latePictures = vi.spyOn(pickers, "latePictures");
  await resetCache();
  expect(await takeLostPost(SUBJECT)).toBeUndefined();
  expect(latePictures).toHaveBeenCalledOnce();
});
