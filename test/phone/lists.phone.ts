import { DEMO } from "../../devserver/members/demoMembers";
import { test } from "./phoneTest";

test("long names leave the buttons of their cards in place", async ({ server, launch }) => {
  for (const community of server.state.communities)
    community.cmntTitle += " and everyone who lives on the other side of the lake";
  const phone = await launch({ as: DEMO.amira });
  await phone.findText("Communities you might like");
  await phone.settled();
});

test("a list goes on by itself until it fills the screen, and no further", async ({
  server,
  launch,
  expect,
}) => {
  server.state.pageSize = 3;
  const phone = await launch({ as: DEMO.amira });
  await phone.open("DiscoverAllCommunity");
  const asked = async () => (await server.control.requests("search")).map(({ body }) => body.startIdx);
  await phone.until("the fifth page", async () => (await asked()).length === 5);
  await phone.settled();
  expect(await asked()).toEqual([0, 3, 6, 9, 12]);
});
