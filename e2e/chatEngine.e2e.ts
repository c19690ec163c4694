import { TRACKED_MEMBER } from "../devserver/chat/demoTalks";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

const unreadIn = (app: App) =>
  app.evaluate(({ handlers }) => handlers.getTotalUnseenMessageCountForAllChat?.());

test("messages reach the phone's database, also after a stay in the background, and survive a restart", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await expect.poll(() => unreadIn(app)).toBe(7);
  await expect.poll(() => server.state.heldPackets[DEMO.amira]).toEqual({});

  await app.setAppState("background");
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
  await expect(app.text("Ben wrote")).toBeVisible();

  await app.reload();
  await expect.poll(() => unreadIn(app)).toBe(8);
});

test("agreeing to the location question starts the reports", async ({ launch, server }) => {
  const position = { latitude: 3.15, longitude: 101.7 };
  const app = await launch({ as: TRACKED_MEMBER, phone: { position } });
  await app.button("Allow").click();
  await expect.poll(() => server.state.positions[TRACKED_MEMBER]).toEqual(position);
});
