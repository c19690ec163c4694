/*
 * Plays double taps on a phone that the test drives and checks that each pair has the right
 * effect. Navigation is judged by the route names inside the app's first root route, and posting
 * by the requests that the development server has journalled.
 */
import { expect } from "vitest";
import { DEMO } from "../../devserver/members/demoMembers";
import { test } from "./phoneTest";

test("two taps that come together open, leave and send once, and like and unlike", async ({
  launch,
  server,
}) => {
  const phone = await launch({ as: DEMO.amira });
  const screens = () =>
    phone.evaluate(({ navigationRef }) => {
      // The optional chaining gives undefined while navigation has no state, which no expected
      // list equals.
      const landing = navigationRef.current?.getRootState()?.routes[0];
      return landing?.state?.routes.map(({ name }) => name);
    });
  await phone.open("Profile");
  await phone.open("OwnCommunityList");
  await phone.settled();
  await phone.touchTwice("Lakeside Neighbours");
  await phone.settled();
  expect(await screens()).toEqual(["Landing", "Profile", "OwnCommunityList", "CommunityHome"]);
  await phone.touchTwice("Back");
  await phone.settled();
  expect(await screens()).toEqual(["Landing", "Profile", "OwnCommunityList"]);

  await phone.open("PostDetails", { postID: 1 });
  await phone.settled();
  await phone.touchTwice("Like");
  await phone.fill("Write a comment...", "Count me in");
  await phone.settled();
  await phone.touchTwice("Send");
  await phone.settled();
  const sent = server.journal.requests
    .map(({ name }) => name)
    .filter((name) => /like|postComment/i.test(name));
  // The two taps on Like count separately, as a like and its undoing, whereas the two on Send must
  // leave one comment.
  expect(sent).toEqual(["likePost", "unLikePostCommunity", "postComment"]);
});
