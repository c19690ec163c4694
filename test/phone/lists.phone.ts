/*
 * Runs lists and cards on a started phone against the test's own server. Each test shapes the
 * server's state before the launch, so that the app's first requests already meet it. Paging is
 * judged by the startIdx values the server has recorded. Problems still on a phone at the end fail
 * the test in the launch fixture, which is why the first test needs no expect.
 */
import { EVENT } from "../../devserver/events/demoEvents";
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
  // Waiting again after the fifth page gives a sixth request the time to show up. With three
  // entries a page, the starts 0, 3, 6, 9 and 12 cover the first 15 entries.
  await phone.settled();
  expect(await asked()).toEqual([0, 3, 6, 9, 12]);
});

test("a further page of likers that fails is left alone until it is tried again", async ({
  server: { state, control },
  launch,
  expect,
}) => {
  state.pageSize = 3;
  const event = state.events.find(({ eventId }) => eventId === EVENT.picnic);
  if (event) event.likedBy = state.members.slice(0, 9).map(({ email }) => email);
  const phone = await launch({ as: DEMO.amira });
  await phone.open("EventDetails", { eventId: EVENT.picnic });
  await control.delayNext("listLikeEvent", 1);
  // Queues far more failures than the test needs, so that a list which kept asking would go on
  // failing and show up as extra entries after [0, 3]. The retry fails too, hence [0, 3, 3].
  for (let page = 0; page < 20; page++) await control.failNextWithStatus("listLikeEvent", 500);
  await phone.touch(await phone.findText("9 likes"));
  await phone.find("button", "Try Again");
  await phone.settled();
  const asked = async () => (await control.requests("listLikeEvent")).map(({ body }) => body.startIdx);
  expect(await asked()).toEqual([0, 3]);
  await phone.press("Try Again");
  await phone.settled();
  expect(await asked()).toEqual([0, 3, 3]);
  // Taking the expected problems also keeps them from the launch fixture, which fails on what is
  // left.
  for (const problem of phone.takeProblems()) expect(problem).toContain("listLikeEvent failed");
});
