import { DEMO } from "../../devserver/members/demoMembers";
import { test } from "./phoneTest";

test("a list goes on by itself until it fills the screen, and no further", async ({
  server,
  launch,
  expect,
}) => {
  server.state.pageSize = 3;
  const phone = await launch({ as: DEMO.amira });
  await phone.open("DiscoverAllCommunity");
  await phone.settled();
  const asked = (await server.control.requests("search")).map(({ body }) => body.startIdx);
  expect(asked).toEqual([0, 3, 6, 9, 12]);
});
