/*
 * Counts how many rows are drawn again when a post is liked and when a message reaches an open
 * chat room. The script added to the page keeps the rows in `drawnRows`, which is read and emptied
 * from here. `measure` waits for quiet, empties that record, acts, and waits for quiet again
 * before it reports the size.
 */
import { type Browser, expect } from "@playwright/test";
import { PACKET } from "../devserver/chat/chatState";
import { TALK } from "../devserver/chat/demoTalks";
import { encipherChatText } from "../devserver/core/ciphers";
import { sharedSettings } from "../devserver/core/sharedSettings";
import { now } from "../devserver/core/time";
import { DEMO } from "../devserver/members/demoMembers";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "../e2e/support/App";
import { browserBuild } from "../e2e/support/browser";
import { bubbles, openTalk } from "../e2e/support/chatSteps";
import { launchApp } from "../e2e/support/launchApp";
import { report } from "./measure";
import { withServer } from "./withServer";

const QUIET_MS = 1_500;
const EARLIER_MESSAGES = 30;

/** Waits until a while has passed without a further row being drawn. */
async function rowsDrawnUntilQuiet({ page }: App): Promise<number> {
  // Ends when two readings in a row agree: 0, 4 and 4 take two waits and return 4.
  for (let before = -1; ; ) {
    const count = await page.evaluate<number>("drawnRows.size");
    if (count === before) return count;
    before = count;
    await page.waitForTimeout(QUIET_MS);
  }
}

async function measure(app: App, work: string, act: () => Promise<void>) {
  // Rows still being drawn from earlier steps would otherwise be counted against the action.
  await rowsDrawnUntilQuiet(app);
  await app.page.evaluate("drawnRows.clear()");
  await act();
  const figure = await rowsDrawnUntilQuiet(app);
  // Zero would pass as a perfect result, though it means that the counting did not work.
  if (figure === 0) throw new Error("No row was seen being drawn: see the names in countRedraws.js.");
  // Three rows give a ratio of 1 and meet the target; a fourth gives 1.33 and misses it.
  report({ work, against: "the row and its neighbours", figure, floor: 3, unit: "rows", atMost: 1 });
}

function sendMessage(server: DevServer, number: number) {
  server.chat.send(DEMO.amira, {
    ProtocolType: PACKET.talkMessage,
    TopicID: TALK.committee,
    MessageID: `message-${number}`,
    SequenceID: 100 + number,
    From: DEMO.ben,
    ServerUTC: now(),
    Message: encipherChatText(`Message ${number}.`, sharedSettings.chatKey),
  });
}

export const measureRedraws = (browser: Browser) =>
  withServer(browserBuild().folder, async (server) => {
    const app = await launchApp(browser, server, { as: DEMO.amira });
    // An init script runs in documents loaded after it was added, and the app is open already,
    // hence the reload.
    await app.page.addInitScript({ path: "bench/countRedraws.js" });
    await app.reload();

    const like = app.button("Like").nth(1);
    // Done before measuring, so that rows drawn by the scrolling stay out of the count.
    await like.scrollIntoViewIfNeeded();
    await measure(app, "liking a post: rows drawn again", () => like.click());

    await openTalk(app);
    await app.field("Type a message").waitFor();
    async function receive(number: number) {
      sendMessage(server, number);
      await expect(bubbles(app, `Message ${number}.`)).toBeVisible({ timeout: 30_000 });
    }
    // Fills the room first, so that redrawing the whole list would stand out against the floor of
    // three. Each message must be visible before the next is sent.
    for (let number = 1; number <= EARLIER_MESSAGES; number++) await receive(number);
    await measure(app, "a message in an open room: rows drawn again", () => receive(EARLIER_MESSAGES + 1));
    await app.page.context().close();
  });
