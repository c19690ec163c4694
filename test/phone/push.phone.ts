/*
 * Has one member write to another whose app is closed, then feeds the resulting push to a new
 * phone. The push is caught at the server's sender, so both tests use what the server really
 * composed. One test starts the app by a tap on it, the other runs the background task without a
 * screen.
 */
import { vi } from "vitest";
import { DEMO } from "../../devserver/members/demoMembers";
import type { DevServer } from "../../devserver/startDevServer";
import type { Fixtures } from "./phoneTest";
import { os, otherOs, test } from "./phoneTest";

/** Ben writes to Amira, whose app is closed. Gives the push that her phone receives. */
async function pushFromBen(server: DevServer, launch: Fixtures["launch"]) {
  // Clears the packets the server still holds, so that Ben's message is what there is to deliver.
  server.state.heldPackets = {};
  const sent = vi.spyOn(server.push, "send");
  // Ben's phone runs the other system, which lets one test cover both sides of a chat.
  const ben = await launch({ os: otherOs, as: DEMO.ben });
  await ben.settled();
  await ben.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId: DEMO.amira });
  await ben.fill("Type a message", "Wake up");
  await ben.press("Send");
  const [, push] = await ben.until("the push", () => sent.mock.calls[0]);
  // The id is a fallback: the spread comes later, so a messageId in the push itself wins.
  return { messageId: "1", ...push };
}

test("a tap on a push starts the closed app in its room", async ({ server, launch }) => {
  const tappedPush = await pushFromBen(server, launch);
  const phone = await launch({ as: DEMO.amira, hasServices: true, tappedPush });
  await phone.expectRoute("GroupTalkChatView");
  await phone.findText("Wake up");
  await phone.settled();
});

// Only Android runs the app's code for a push to the closed app.
test.runIf(os === "android")(
  "a push to the closed app stores its message",
  async ({ server, launch, expect }) => {
    const push = await pushFromBen(server, launch);
    const phone = await launch({ as: DEMO.amira, hasServices: true, headless: true });
    const task = "ReactNativeFirebaseMessagingHeadlessTask";
    // Calls the headless task as React Native's native side would, with 1 as the task's id. The
    // notice of its end is awaited before the database is read, since the row may be missing until
    // then.
    phone.engine.tell("call", "AppRegistry", "startHeadlessTask", 1, task, push);
    await phone.until("the task's end", () =>
      phone.engine.calls.some(({ name }) => name === "HeadlessJsTaskSupport.notifyTaskFinished"),
    );
    const rows = await phone.evaluate(async ({ sqlite }) =>
      (await sqlite.open("Chat.sqlite")).all("SELECT * FROM vlomt_chatcontent"),
    );
    expect(rows).toHaveLength(1);
  },
);
