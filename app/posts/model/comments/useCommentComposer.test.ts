/*
 * Runs the comment composer hook against the app's test server, from picking a file through upload
 * to the posted comment. One helper plays the whole scenario and returns what can be observed
 * afterwards, so the success test and the failure table compare the same fields. The remaining
 * tests cover the order of closing the keyboard and sending, and the file size texts.
 */
import { act, renderHook } from "@testing-library/react";
import { Keyboard } from "react-native";
import { beforeEach, expect, it, vi } from "vitest";
import { shownToast } from "@/core/toast";
import { files } from "@/platform/files";
import { setNetwork } from "@/platform/network";
import { nextPicks } from "@/platform/pickers";
import { setIsLoading } from "@/store/actions/overlays";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { POST } from "../../../../devserver/posts/demoPosts";
import { addPageForHooks } from "../../../../test/pageForHooks";
import { setUpApp } from "../../../../test/setUpApp";
import { postComment } from "./api";
import { fileSizeText } from "./CommentMedia";
import { useCommentComposer } from "./useCommentComposer";

addPageForHooks();
const app = setUpApp();
const path = "/cache/agenda.pdf";

beforeEach(async () => {
  await app.signIn(DEMO.amira);
  await files.writeText(path, "agenda");
  shownToast.set(undefined);
});

/**
 * Any failure must be arranged before this is called, since it attaches and sends in one go.
 */
async function sendWithDocument() {
  const onSent = vi.fn();
  const { result } = renderHook(() =>
    useCommentComposer({
      category: "POST_COMMENT_ATTACHMENT",
      send: (comment) => postComment(POST.plain, comment),
      onSent,
    }),
  );
  act(() => result.current.onChangeText(" See this "));
  const file = { path, fileName: "agenda.pdf", fileSize: 6, type: "application/pdf", width: 0, height: 0 };
  // The pick is queued first because the hook asks for a document as soon as the handler runs.
  nextPicks.push({ status: "picked", files: [file] });
  await act(() => result.current.handleInputAttachment());
  await act(() => result.current.handleSend({ comment: " See this " }));

  // Holds after success and failure alike, as the hook resets the flag in its `finally`.
  expect(result.current.isCallingAPI).toBe(false);
  expect(app.actions.findLast(({ type }) => type === setIsLoading(false).type)).toEqual(setIsLoading(false));
  return {
    stored: app.server.state.postComments.filter(({ postId }) => postId === POST.plain),
    textCleared: result.current.text === "",
    counted: onSent.mock.calls.length > 0,
    attachment: result.current.commentMedia.fileName,
    told: shownToast.get()?.message ?? app.alerts()[0]?.message,
  };
}

it("uploads the attachment, sends the comment under the first name and clears the bar", async () => {
  expect(await sendWithDocument()).toMatchObject({
    stored: [{ text: " See this ", userId: "Amira Rahman", attachmentType: "application/pdf" }],
    textCleared: true,
    counted: true,
    attachment: "",
  });
});

// Each row breaks a different step, and the outcome must be the same: nothing stored, and the
// draft kept for another try. Only the message differs, and offline this helper finds none.
it.each([
  ["a refused upload", () => app.server.control.failNext("upload", "Too large."), "Too large."],
  ["an unreadable file", () => files.remove(path), "Encounter error, please try again later."],
  ["a refused comment", () => app.server.control.failNext("postComment", "Not today."), "Not today."],
  ["being offline", () => setNetwork("none"), undefined],
])("%s sends nothing and keeps text and attachment", async (_, arrange, told) => {
  await arrange();
  expect(await sendWithDocument()).toEqual({
    stored: [],
    textCleared: false,
    counted: false,
    attachment: "agenda.pdf",
    told,
  });
});

it("closes the keyboard before the comment goes, as the bar is emptied afterwards", async () => {
  const dismiss = vi.spyOn(Keyboard, "dismiss").mockClear();
  // An assertion failing in here is caught by the hook and turned into a toast, so the check for
  // no toast below is what makes it fail the test.
  const send = vi.fn(async () => expect(dismiss).toHaveBeenCalledOnce());
  const { result } = renderHook(() =>
    useCommentComposer({ category: "POST_COMMENT_ATTACHMENT", send, onSent: vi.fn() }),
  );
  await act(() => result.current.handleSend({ comment: "Hi" }));
  expect(send).toHaveBeenCalledOnce();
  expect(shownToast.get()).toBeUndefined();
});

// 1000 already becomes "1.0 KB", and 1,536,000 is 1.536 million, shown as "1.5 MB". A size of 0
// gives no text.
it("writes file sizes in units of 1000", () => {
  expect([0, 999, 1000, 1_536_000].map(fileSizeText)).toEqual(["", "999 Bytes", "1.0 KB", "1.5 MB"]);
});
