// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { beforeEach, describe, expect, it, vi } from "vitest";
import type { VideoContent, WebContent } from "@/posts/model/content/PostContentItem";
import { useVideoPreview } from "@/posts/model/items/video/useVideoPreview";
import { useWebLink } from "@/posts/model/items/web/useWebLink";
import { chooseInSheet } from "../../../../../test/sheetAndAlerts";
import type { LinkPreview } from "./fetchLinkPreview";

/**
 * For each link, the function that settles its fetch: a preview resolves it, `undefined` rejects
 * it. It must be hoisted because `vi.mock` is moved above the imports, where an ordinary constant
 * would not exist yet.
 */
const fetches = vi.hoisted(() => new Map<string, (preview: LinkPreview | undefined) => void>());
vi.mock("./fetchLinkPreview", () => ({
  // The abort signal is ignored on purpose of the tests below: an answer still arrives after an
  // abort, so the hook itself has to drop it.
  fetchLinkPreview: (url: string) =>
    new Promise((resolve, reject) => fetches.set(url, (preview) => (preview ? resolve : reject)(preview))),
}));
beforeEach(() => fetches.clear());

const page = { image: "cover.png", title: "Compost", siteName: "Green Screen" };
/**
 * The async `act` lets the promise chain and the state update finish before the test looks. A link
 * that was never asked for is passed over.
 */
const answer = (url: string, preview?: LinkPreview) => act(async () => fetches.get(url)?.(preview));

describe("a video", () => {
  function renderVideo(initialProps: VideoContent) {
    const onDoneRetrieveMetaData = vi.fn();
    const hook = renderHook((value) => useVideoPreview({ data: { value }, onDoneRetrieveMetaData }), {
      initialProps,
    });
    return { ...hook, reports: onDoneRetrieveMetaData.mock.calls };
  }

  // A fetched site name gets ".com" added, so "Green Screen" becomes "Green Screen.com". A failed
  // fetch is reported too, with the link itself as the title and an empty site name left empty.
  it.each([
    [page, { ...page, siteName: "Green Screen.com" }],
    [undefined, { image: "", title: "a.test", siteName: "" }],
  ])("waits for %j, then shows and reports %j", async (preview, metadata) => {
    const { result, reports } = renderVideo({ url: "a.test", metadata: "" });
    expect(result.current).toBeUndefined();
    await answer("a.test", preview);
    expect([result.current, reports]).toEqual([metadata, [[metadata]]]);
  });

  it("drops the answer for an earlier link, and for an item that is gone", async () => {
    // Both ways out are tried in one run: the new link ends the fetch for the old one, and
    // unmounting ends the fetch for the new one. Each answer then comes too late to be reported.
    const { result, rerender, unmount, reports } = renderVideo({ url: "old.test" });
    rerender({ url: "new.test" });
    await answer("old.test", page);
    expect(result.current).toBeUndefined();
    unmount();
    await answer("new.test", page);
    expect(reports).toEqual([]);
  });

  it("fetches nothing when the post has stored a preview", () => {
    // The stored preview lacks a title, so the link fills in. The site name stays without ".com",
    // which is added only to fetched previews.
    const { result } = renderVideo({ url: "a.test", metadata: { ...page, title: "" } });
    expect([result.current, fetches.size]).toEqual([{ ...page, title: "a.test" }, 0]);
  });
});

describe("a web link", () => {
  function renderLink(initialProps: WebContent) {
    const onDone = vi.fn();
    const hook = renderHook((value) => useWebLink({ data: { value }, onDone }), { initialProps });
    // Reads `openSettings` from the latest result at each call, so a second choice sees the state
    // that the first one left.
    function choose(text: string) {
      hook.result.current.openSettings();
      act(() => chooseInSheet(text));
    }
    return { ...hook, choose, reports: onDone.mock.calls };
  }

  // Unlike a video, which reports a substitute made from the link, a web link keeps quiet about a
  // failure.
  it("ends its spinner after a failed fetch, and reports nothing", async () => {
    const { result, reports } = renderLink({ url: "a.test" });
    expect(result.current.loading).toBe(true);
    await answer("a.test");
    expect([result.current.loading, result.current.preview, reports]).toEqual([false, {}, []]);
  });

  it("stays a button when the preview arrives late", async () => {
    // The caption makes this link a button. The late preview is reported along with it, and the
    // caption and the button flag are kept.
    const { result, reports } = renderLink({ url: "a.test", caption: "Join" });
    await answer("a.test", page);
    expect([result.current.isButton, reports]).toEqual([true, [["a.test", "Join", true, page]]]);
  });

  it("tells its host of a button only at Save, and can go back to the thumbnail", () => {
    const { result, rerender, choose, reports } = renderLink({ url: "a.test", metadata: page });
    // This changes only the hook's own state, so the list of reports is still empty.
    choose("Remove thumbnail & convert to button");
    expect([result.current.isButton, reports]).toEqual([true, []]);

    const caption = "Tap here to launch website";
    act(() => result.current.saveCaption());
    // Plays the host, which takes the reported caption and hands it back in the value.
    rerender({ url: "a.test", caption, metadata: page });
    expect(result.current).toMatchObject({ caption, captionInputClosed: true });

    choose("Remove button and use thumbnail");
    // Save reports the caption without a preview. Going back clears the caption, drops the flag
    // and passes the stored preview along.
    expect(reports).toEqual([
      ["a.test", caption, true],
      ["a.test", "", false, page],
    ]);
  });
});
