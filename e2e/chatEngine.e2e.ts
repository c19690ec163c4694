/*
 * Follows chat packets from the demo server into the phone's database and checks what is left
 * after a restart, a stay in the background or damage to the files. The tests set or withhold
 * packets on the server, switch the app between background and active, and then poll the unread
 * total or the tab labels until they agree. The last test uses the same server state to see a
 * member's position arrive.
 */
import { TALK, TRACKED_MEMBER } from "../devserver/chat/demoTalks";
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

/**
 * Gives undefined while the handler is not there yet, so a poll simply asks again.
 */
const unreadIn = (app: App) =>
  app.evaluate(({ handlers }) => handlers.getTotalUnseenMessageCountForAllChat?.());

test("messages reach the phone's database, also after a stay in the background, and survive a restart", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await expect.poll(() => unreadIn(app)).toBe(7);
  // The server must have handed over all it held before the test puts a new packet in its place.
  await expect.poll(() => server.state.heldPackets[DEMO.amira]).toEqual({});

  await app.setAppState("background");
  // The packet is laid down once the connection has ended, so it has to wait for the return.
  await expect.poll(() => server.control.isChatConnected(DEMO.amira)).toBe(false);
  server.state.heldPackets[DEMO.amira] = {
    "SOCIALCHAT:late": {
      ProtocolType: 23,
      MessageID: "late",
      From: DEMO.ben,
      DisplayName: "Ben",
      InAppPush: "% wrote",
    },
  };
  await app.setAppState("active");
  // The name takes the place of the percent sign: "% wrote" and "Ben" give "Ben wrote".
  await expect(app.text("Ben wrote")).toBeVisible();

  await app.reload();
  // Seven from the start and the late one make eight, now counted after a reload.
  await expect.poll(() => unreadIn(app)).toBe(8);
});

test("a damaged database gives way to a new one, in which chats and talks arrive again", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await expect.poll(() => unreadIn(app)).toBe(7);
  const address = app.page.url();
  // A page without the app, whose worker holds the files.
  await app.page.goto(`${server.origin}/app-files-worker.js`);
  await app.page.evaluate(async () => {
    const HEADER_OF_THE_STORE = 4096;
    const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle("expo-sqlite");
    for await (const handle of folder.values()) {
      // Files of 4096 bytes or less hold nothing at the place that is overwritten, and are left
      // alone.
      if (!(handle instanceof FileSystemFileHandle) || (await handle.getFile()).size <= HEADER_OF_THE_STORE)
        continue;
      // Without `keepExistingData` the file would start out empty instead of damaged. The 140
      // bytes written next reach the file when the stream is closed.
      const stream = await handle.createWritable({ keepExistingData: true });
      await stream.write({ type: "write", position: HEADER_OF_THE_STORE, data: "garbage".repeat(20) });
      await stream.close();
    }
  });
  await app.page.goto(address);
  await app.started();
  await app.open("ChatLanding");
  await app.page.getByRole("tab", { name: /Group Talk$/ }).click();
  await expect(app.text("Good neighbours")).toBeVisible();
  await server.control.sendPacket(DEMO.amira, { ProtocolType: 23, MessageID: "next", From: DEMO.ben });
  // One and not eight: the seven old messages went with the damaged database.
  await expect.poll(() => unreadIn(app)).toBe(1);
});

test("a message's unknown talk shows as soon as its details come, however late", async ({
  launch,
  server,
}) => {
  server.state.heldPackets = {};
  const app = await launch({ as: DEMO.amira });
  await app.open("ChatLanding");
  const talksTab = app.page.getByRole("tab", { name: /Group Talk$/ });
  await expect.poll(() => server.control.isChatConnected(DEMO.amira)).toBe(true);
  // Must precede the message, or the talk's details could arrive at once.
  await server.control.withholdPackets([17]);
  await server.control.sendPacket(DEMO.amira, {
    ProtocolType: 10,
    MessageID: "early",
    CommunityID: COMMUNITY.lakeside,
    TopicID: TALK.committee,
    From: DEMO.ben,
  });
  // The app answers the message with a single packet of type 33, whose reply is now held back.
  await expect.poll(() => server.control.packets(33)).toHaveLength(1);
  // Once this later message is listed, the landing has looked for the talk in vain.
  await server.control.sendPacket(DEMO.amira, { ProtocolType: 23, MessageID: "next", From: DEMO.ben });
  await expect(app.page.getByRole("tab", { name: /Message$/ })).toHaveText("1Message");

  await app.setAppState("background");
  // Lifted while the app is away, so the details reach it after its return, when the landing has
  // long been drawn.
  await server.control.withholdPackets([]);
  await app.setAppState("active");
  await expect(talksTab).toHaveText("1Group Talk");
});

test("agreeing to the location question starts the reports", async ({ launch, server }) => {
  const position = { latitude: 3.15, longitude: 101.7 };
  const app = await launch({ as: TRACKED_MEMBER, phone: { position } });
  await app.button("Allow").click();
  // The position travels to the server after the tap, hence the poll.
  await expect.poll(() => server.state.positions[TRACKED_MEMBER]).toEqual(position);
});
