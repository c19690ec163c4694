/*
 * Follows posts from the form to the feed and the details screen, with the picture picker as the
 * main source of trouble. The picker tests use launch options that make it slow, end the app
 * behind it or deliver its picture late, and then check what became of the text and the picture.
 * Drafts that must survive are watched in the storage under POSTS_BEHIND_PICKERS. The remaining
 * tests open the demo posts, replace one open post by another and compose an article.
 */
import { Constant } from "@/core/Constant";
import { now } from "../../devserver/core/time";
import { DEMO } from "../../devserver/members/demoMembers";
import { POST } from "../../devserver/posts/demoPosts";
import { getPost } from "../../devserver/posts/posts";
import { BUNDLED_ORIGIN } from "./driver/services";
import { LAYOUT_PHONES, os, test } from "./phoneTest";

for (const [kind, options] of Object.entries(LAYOUT_PHONES))
  test(`a post with a picture is written and commented on with ${kind} phone`, async ({ server, launch }) => {
    const phone = await launch({ as: DEMO.amira, ...options });
    await phone.settled();
    await phone.open("CreatePostV2");
    await phone.fill("Write your post", "Lanterns tonight 🏮");
    await phone.choose("Add pictures", "PREVIEW");
    await phone.press("Lakeside Neighbours", "link");
    await phone.settled();
    await phone.choose("Post", "No", "OK");
    await phone.findText("Lanterns tonight 🏮");

    // The new post is the last in the server's list. Should there be none, the id 0 leads to no
    // comment field and the test fails there.
    const { postId = 0 } = server.state.posts.at(-1) ?? {};
    await phone.open("PostDetails", { postID: postId });
    await phone.settled();
    await phone.fill("Write a comment...", "See you there");
    await phone.choose("Add attachment", "Photo Library", "Done", "Send");
    await phone.findText("See you there");
    await phone.settled();
  });

test("a writer can't go on without a picture that isn't ready yet", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira, hasSlowPicture: true });
  await phone.settled();
  await phone.open("CreatePostV2");
  await phone.fill("Write your post", "Lanterns tonight 🏮");
  await phone.touchTwice("Add pictures", "PREVIEW");
  await phone.settled();
  // Not awaited on purpose: the press has to stay pending while the route is checked. It is
  // awaited after finishPicture has let the picture through.
  const goingOn = phone.press("PREVIEW");
  await phone.settled();
  expect(await phone.route()).toBe("CreatePostV2");
  await phone.evaluate(({ finishPicture }) => finishPicture());
  await goingOn;
  await phone.expectRoute("CreatePostFinal");
  await phone.evaluate(({ NavigationService }) => NavigationService.goBack());
  // Going back must show the form with its picture, so the late result has to have reached the
  // form and not just the final screen.
  await phone.find("button", "Photo 1");
});

test("a picker that never answers keeps neither its post nor the next picture", async ({
  launch,
  expect,
}) => {
  const phone = await launch({ as: DEMO.amira, hasSlowPicture: true });
  await phone.settled();
  await phone.open("CreatePostV2");
  await phone.fill("Write your post", "Lanterns tonight 🏮");
  await phone.press("Add pictures");
  await phone.settled();
  // Leaves the form while its picker is still open. The form opened next must be empty, although
  // the old request was never answered.
  await phone.evaluate(({ NavigationService }) => NavigationService.goBack());
  await phone.open("CreatePostV2");
  await phone.settled();
  expect(phone.shown().filter(({ props }) => props.text === "Lanterns tonight 🏮")).toEqual([]);
  await phone.press("Add pictures");
  // The test never calls finishPicture, so this picture comes from the second request. A form
  // still waiting for the first would never show it.
  await phone.find("button", "Photo 1");
});

test("a picker that never answers is called off", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira, hasSlowPicture: true });
  await phone.settled();
  await phone.open("CreatePostV2");
  // Cancel ends the pending request, so that the second press of the same button can start a new
  // one.
  await phone.choose("Add pictures", "Cancel", "Add pictures");
  await phone.find("button", "Photo 1");
});

// Only Android hands a picture over at the next start.
test.runIf(os === "android")("a post outlives the app's end behind a picker", async ({ launch }) => {
  const before = await launch({ as: DEMO.amira, endsBehindPicker: true });
  await before.settled();
  await before.open("CreatePostV2");
  await before.fill("Write your post", "Lanterns tonight 🏮");
  await before.press("Add pictures");
  // The app may be stopped only after the draft has been written. Stopping it earlier would leave
  // the next start nothing to restore.
  await before.until("the post to be kept", () => before.storage.values.has(Constant.POSTS_BEHIND_PICKERS));
  // The next launch reads this phone's storage, so stopping must leave it in place.
  await before.stop({ keepsStorage: true });

  // No member is named, because the storage already holds the sign-in. The draft and the late
  // picture meet in the form that is opened after this start.
  const phone = await launch({ storage: before.storage, hasLatePicture: true });
  await phone.settled();
  await phone.open("CreatePostV2");
  await phone.until("the post", () =>
    phone.shown().some(({ props }) => props.text === "Lanterns tonight 🏮"),
  );
  await phone.find("button", "Photo 1");
});

test.runIf(os === "android")("a post outlives its screen behind a picker", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira, endsBehindPicker: true });
  await phone.settled();
  await phone.open("CreatePostV2");
  await phone.fill("Write your post", "Lanterns tonight 🏮");
  await phone.press("Add pictures");
  await phone.until("the post to be kept", () => phone.storage.values.has(Constant.POSTS_BEHIND_PICKERS));
  // Builds the screens anew within the running app, so the form's own state is lost and the text
  // has to come from the stored draft.
  await phone.evaluate(({ rebuildScreens }) => rebuildScreens());
  await phone.until("the first screen", () => phone.route());
  await phone.open("CreatePostV2");
  await phone.until("the post", () =>
    phone.shown().some(({ props }) => props.text === "Lanterns tonight 🏮"),
  );
  // Unlike after a restart, no late picture is handed over here. The form must offer its button
  // again and not wait for one.
  await phone.find("button", "Add pictures");
});

test("every kind of post finds its room, in the feed and opened", async ({ server, launch, expect }) => {
  for (const post of server.state.posts) post.createDt = now();
  // Its preview is fetched, as nobody has stored one.
  const video = { type: 2, value: { url: `${BUNDLED_ORIGIN}/pages/porch-video` } };
  // Changes the article in the server's state before the launch, so that the app receives the
  // video with the post.
  Object.assign(getPost(server.state, POST.article), {
    postDescExtra: JSON.stringify({ mainContent: [], additionalContent: [video] }),
  });
  const phone = await launch({ as: DEMO.amira, screenSize: "tall" });
  await phone.settled();
  await phone.scroll();
  for (const [name, postID] of Object.entries(POST)) {
    await phone.open("PostDetails", { postID });
    await phone.settled();
    // Problems are gathered per post and the loop goes on. Those of the start and of scrolling the
    // feed are charged to the first name.
    expect.soft(phone.takeProblems(), name).toEqual([]);
    await phone.evaluate(({ NavigationService }) => NavigationService.goBack());
  }
});

test("a post that takes over an open details screen starts from nothing", async ({
  server,
  launch,
  expect,
}) => {
  const phone = await launch({ as: DEMO.amira });
  await phone.settled();
  const { postId, postTitle } = server.state.posts.find(({ postId }) => postId === POST.article) ?? {};
  // The title travels along with the route, so the screen has something of the first post that
  // could wrongly remain.
  await phone.open("PostDetails", { postID: postId, postInfo: { postId, postTitle } });
  await phone.settled();
  // Whatever the first one left would stay.
  await server.control.failNext("listCommunityPost", "No.");
  // The request for this post fails, so no fresh answer can cover up leftovers. The first title
  // must be gone all the same.
  await phone.open("PostDetails", { postID: POST.plain });
  await phone.settled();
  expect(phone.text()).not.toContain(postTitle);
});

test("an article is composed of sections", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira });
  await phone.settled();
  await phone.open("CreatePostV2");
  await phone.choose("Short Post");
  await phone.press("Article Post", "radio");
  await phone.settled();
  await phone.choose("Tap here to create your article content", "Picture section");
  // The picker has to return first.
  await phone.findText("1/1");
  // Each new section is added through the same button, which has to stay within reach as the
  // article grows. Its last press leaves the choice open while the keyboard is tried.
  await phone.choose("+ Add a new section", "Video section");
  await phone.choose("+ Add a new section", "Text section", "+ Add a new section");
  await phone.tryKeyboard();
});
