/*
 * Plays an app that ends behind a picker, and checks what becomes of the post being written.
 * `lose` leaves a picker open for good, and `takeLostPost` then asks for what is kept under a
 * subject. Some tests call the keeping functions directly, others go through the form and the
 * editor. The steps within a test build on each other, since a post that was taken up is no longer
 * kept.
 */
import { act, renderHook } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { delay } from "@/core/delay";
import { resetCache } from "@/core/logout";
import { removeLeftOverPictures } from "@/core/media/photoEditing";
import { files } from "@/platform/files";
import { pickers } from "@/platform/pickers";
import type { PickResult } from "@/platform/pickers/types";
import { viewType } from "@/posts/model/content/PostContentItem";
import { addPageForHooks } from "../../../test/pageForHooks";
import { setUpApp } from "../../../test/setUpApp";
import { blankContent, type EditorContent } from "./editor/EditorContent";
import { usePostEditor } from "./editor/usePostEditor";
import { inList } from "./itemLists";
import { findLostPictures, keepWhilePicking, offerLostPost, type PutPictures } from "./lostPosts";
import { useCreatePostForm } from "./oneStep/useCreatePostForm";

addPageForHooks();
setUpApp();
afterEach(() => vi.restoreAllMocks());

const SUBJECT = "one step in 7";
/**
 * A form that says it is closed makes its kept post count as lost, although this process goes on.
 */
const FORM = { subject: SUBJECT, isOpen: () => false };

/**
 * Gives the offered post, or undefined if there was none. `takeUp` accepts, so a post that is
 * found here is also forgotten.
 */
async function takeLostPost(subject: string) {
  const takeUp = vi.fn(() => true);
  await offerLostPost(subject, takeUp);
  return takeUp.mock.lastCall?.at(0);
}

/**
 * The file is written too, because an offer leaves out pictures whose files do not exist.
 */
async function picture(name: string) {
  const path = files.temporaryPath(name);
  await files.writeText(path, name);
  return { path, fileName: name, fileSize: 1, type: "image/png", width: 8, height: 8 };
}

const gallery = (...value: string[]) => ({ type: viewType.IMAGE as const, value });
const addSection: PutPictures<EditorContent> = (paths) =>
  inList("additionalContent", (sections) => [...sections, gallery(...paths)]);

/** The picker never returns, as the app ends first. */
async function lose(post: EditorContent, subject = SUBJECT) {
  const opened = new Promise<void>((open) => {
    void keepWhilePicking({ ...FORM, subject }, post, addSection, () => {
      open();
      return new Promise(() => {});
    });
  });
  await opened;
  // Waits for its turn, and so for what is kept.
  await takeLostPost("nothing");
}

it("gives a lost post back once, to its own subject, with its pictures and the one just taken", async () => {
  const [held, taken, other] = [await picture("held"), await picture("taken"), await picture("other")];
  const post = { ...blankContent("Article Post"), postTitle: "Dusk", mainContent: [gallery(held.path)] };
  await lose(post);
  let picked = held;
  const late = vi.spyOn(pickers, "latePictures").mockImplementationOnce(async () => {
    // A busy phone takes its time, and the member may send a picture meanwhile.
    await delay(100);
    picked = await picture("picked");
    return { status: "picked", files: [taken] };
  });
  // A later picker's picture is for something else.
  late.mockResolvedValue({ status: "picked", files: [other] });
  // Not awaited yet: the offers below must wait behind the search, which takes its turn first.
  const removal = removeLeftOverPictures(findLostPictures);
  expect(await takeLostPost("new in 8")).toBeUndefined();
  // The search has stored the post with `taken` already in place, so this offer asks for no late
  // pictures and `other` stays out.
  expect(await takeLostPost(SUBJECT)).toEqual({ ...post, additionalContent: [gallery(taken.path)] });
  expect(await takeLostPost(SUBJECT)).toBeUndefined();

  await removal;
  // `held` and `taken` belong to the lost post, and `picked` was made while the search ran.
  // `other` was there before and is in no kept post, so it is removed.
  expect(await Promise.all([held, taken, picked, other].map(({ path }) => files.exists(path)))).toEqual([
    true,
    true,
    true,
    false,
  ]);
});

it("takes the picture that comes after only the screens were rebuilt, and does without lost files", async () => {
  // This picture was never written to a file. It was the only one in its gallery, so the whole
  // gallery goes and `mainContent` comes back empty.
  await lose({ ...blankContent("Short Post"), postTitle: "Dawn", mainContent: [gallery("/cache/gone.png")] });
  const taken = await picture("taken");
  // No search has run here, so the offer itself has to ask for the late picture.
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
  expect(await keepWhilePicking(FORM, post, addSection, async () => [file])).toEqual([file.path]);
  // A picker that fails must clear the kept post just as one that returns, and still pass its
  // error on.
  const failure = keepWhilePicking(FORM, post, addSection, () => Promise.reject(new Error("No camera")));
  await expect(failure).rejects.toThrow("No camera");
  expect(await takeLostPost(SUBJECT)).toBeUndefined();

  await lose(post);
  const latePictures = vi.spyOn(pickers, "latePictures");
  await resetCache();
  expect(await takeLostPost(SUBJECT)).toBeUndefined();
  // The one call comes from the end of the session. The offer after it finds no post and so asks
  // for no pictures.
  expect(latePictures).toHaveBeenCalledOnce();
});

it("lets a new picture into its post while those of the lost picker are still on their way", async () => {
  let arrive = () => {};
  const late = new Promise<PickResult>((resolve) => {
    arrive = () => resolve({ status: "cancelled" });
  });
  vi.spyOn(pickers, "latePictures").mockReturnValueOnce(late);
  // Holds the turn until `late` settles, so whatever is queued after it has to wait.
  const search = findLostPictures();
  const file = await picture("picked");
  const picked = keepWhilePicking(FORM, blankContent("Short Post"), addSection, async () => [file]);
  // If picking waited for the search, the delay would win and give undefined, and the comparison
  // below would fail instead of hanging.
  const inTime = await Promise.race([picked, delay(5000)]);
  arrive();
  await search;
  expect(inTime).toEqual([file.path]);
  expect(await takeLostPost(SUBJECT)).toBeUndefined();
});

it("replaces nothing that was typed first, and takes nothing from a form that is still open", async () => {
  // Community 7 gives the form the same subject as `SUBJECT`, so it is offered what `lose` keeps.
  const openForm = () => renderHook(() => useCreatePostForm({ cmntId: 7 }));
  const titleOf = async ({ result }: ReturnType<typeof openForm>) => {
    // Waits for its turn, and so for what the form was offered.
    await act(() => takeLostPost("new in 8"));
    return result.current.post.postTitle;
  };
  await lose({ ...blankContent("Article Post"), postTitle: "Lost" });

  const begun = openForm();
  act(() => begun.result.current.change({ postTitle: "Begun" }));
  expect(await titleOf(begun)).toBe("Begun");
  // This form is gone before it can take the offer, so the post has to stay kept for the next one.
  openForm().unmount();
  const next = openForm();
  expect(await titleOf(next)).toBe("Lost");

  // The picker keeps the post again, but now with a form that is still open. Another form for the
  // same community therefore starts empty until `next` is unmounted.
  await act(async () => void next.result.current.pressTool(viewType.IMAGE));
  expect(await titleOf(openForm())).toBe("");
  // Android takes the screens down behind the camera.
  next.unmount();
  expect(await titleOf(openForm())).toBe("Lost");
});

it("leaves out lost changes to a stored post that was changed elsewhere since", async () => {
  const openEditor = async (modifyDt: string) => {
    const postInfo = { postId: 3, postType: "ARTICLE" as const, postTitle: "Stored", modifyDt };
    const editor = renderHook(() => usePostEditor({ postInfo }));
    await act(() => takeLostPost("new in 8"));
    return editor;
  };
  // The picker never returns, so the changed post stays kept after the editor is unmounted.
  vi.spyOn(pickers, "library").mockReturnValue(new Promise(() => {}));
  const { result, unmount } = await openEditor("Monday");
  act(() => result.current.store.change({ postTitle: "Changed" }));
  await act(async () => void result.current.addPictures(1, addSection));
  unmount();
  // The subject contains `modifyDt`: the post was kept for "post 3, draft , of Monday", which an
  // editor opened with Tuesday's version does not ask for.
  expect((await openEditor("Tuesday")).result.current.content.postTitle).toBe("Stored");
  expect((await openEditor("Monday")).result.current.content.postTitle).toBe("Changed");
});

it("forgets the oldest of many that were never taken up", async () => {
  const post = blankContent("Short Post");
  await lose(post);
  // These ten and the first make eleven, one more than is kept. The first drops out, and "post 1"
  // is then the oldest left.
  for (let postId = 1; postId <= 10; postId++) await lose(post, `post ${postId}`);
  expect(await takeLostPost(SUBJECT)).toBeUndefined();
  expect(await takeLostPost("post 1")).toEqual(post);
});
