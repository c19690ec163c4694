/*
 * Drives a chat room as a member would: opens it by route, writes into it, and reads back its
 * visible bubbles, which the other steps take as locators. Those are looked up afresh at each use,
 * so a bubble held by a journey follows the list as it grows. The menu step works the mouse by
 * hand, and the film is recorded inside the page and handed back in the shape a file chooser
 * accepts.
 */
import type { Locator } from "@playwright/test";
import { TALK } from "../../devserver/chat/demoTalks";
import { COMMUNITY } from "../../devserver/community/demoCommunities";
import type { App } from "./App";
import { expect } from "./journey";

export const openTalk = (app: App, topicId: number = TALK.committee) =>
  app.open("GroupTalkChatView", { isGroupTalk: true, topicId, community: { cmntId: COMMUNITY.lakeside } });

export const openPrivateChat = (app: App, roomSeqId: string) =>
  app.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId });

/** The room's bubbles, newest first, or those that hold a text. */
export const bubbles = (app: App, hasText?: string | RegExp) =>
  app.page.getByRole("log").getByRole("article").filter({ hasText, visible: true });

export const markOf = (bubble: Locator, name: "Pending" | "Sent") => bubble.getByRole("img", { name });

export async function write(app: App, text: string) {
  await app.field("Type a message").fill(text);
  await app.button("Send").click();
  // The same text may already stand in the room, and `first` keeps several matches from failing
  // the check.
  await expect(bubbles(app, text).first()).toBeVisible();
}

/** Long-presses a message's body and picks from its menu. */
export async function chooseFromMenu(app: App, body: Locator, name: string) {
  const entry = app.page.getByRole("menuitem", { name });
  // A menu still closing from an earlier choice could satisfy the wait for `entry` before the new
  // press has opened anything.
  await expect(app.page.getByRole("menu")).toHaveCount(0);
  await body.hover();
  await app.page.mouse.down();
  // The button stays down until the entry shows, so the press lasts as long as the app needs.
  await expect(entry).toBeVisible();
  await app.page.mouse.up();
  await entry.click();
}

/** A second of moving colour, filmed by the browser itself. */
export async function filmedVideo(app: App) {
  const bytes = await app.page.evaluate(async () => {
    const recorder = new MediaRecorder(await navigator.mediaDevices.getUserMedia({ video: true }));
    // Without a time slice, the recorder hands over its data once, after `stop`, so the first
    // event holds the whole film.
    const film = new Promise<Blob>((resolve) =>
      recorder.addEventListener("dataavailable", ({ data }) => resolve(data)),
    );
    recorder.addEventListener("start", () => setTimeout(() => recorder.stop(), 1_000));
    recorder.start();
    // Results leave the page in serialised form, so the bytes travel as plain numbers and become a
    // `Buffer` outside.
    return [...new Uint8Array(await (await film).arrayBuffer())];
  });
  return { name: "film.webm", mimeType: "video/webm", buffer: Buffer.from(bytes) };
}
