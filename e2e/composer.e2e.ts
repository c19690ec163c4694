/*
 * Drives the writing of posts from the empty form to the stored post, through the form at
 * `CreatePostV2`, the one-step form at `CreatePost`, and the editing of posts and drafts. The
 * usual path fills a form, goes through the preview to the choice of a community, publishes, and
 * then reads the newest post from the server's state. The helpers cover that path and depend on
 * its order: `preview` has to end with a community chosen before `publishAsManager` can answer the
 * two alerts. Other tests leave a form halfway, by a link, the back key or a reload, and check
 * what is kept.
 */
import type { Route } from "@playwright/test";
import { COMMUNITY, communityUuid } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import { scenePicture } from "../devserver/pictures/names";
import { POST, postUuid } from "../devserver/posts/demoPosts";
import { getPost } from "../devserver/posts/posts";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "./support/App";
import { demoPicture } from "./support/demoPicture";
import { expect, test } from "./support/journey";

const AMIRA = { as: DEMO.amira };
const PUSH_QUESTION = "Send push notification to all followers?";

/**
 * New posts are expected at the end of the list, so read this after the alert that confirms the
 * publishing. Without a post it gives undefined; the callers that parse `?? ""` then fail, since
 * an empty text isn't valid JSON.
 */
const newestPost = ({ state }: DevServer) => state.posts.at(-1);
/**
 * The number is the section's present place, counted from 1, and not a lasting id. After a move
 * the same section has to be looked up under its new number.
 */
const section = (app: App, place: number) => app.page.getByRole("group", { name: `Section ${place}` });
const inSection = (app: App, place: number, name: string) =>
  section(app, place).getByRole("button", { name, exact: true });

/**
 * The Post button shows that the choice has been taken, so callers may publish straight away.
 */
async function chooseCommunity(app: App, title: string) {
  await app.page.getByRole("link", { name: title, exact: true }).click();
  await expect(app.button("Post")).toBeVisible();
}

/**
 * Serves new posts and drafts. An edit of a published post goes to `EditPostFinal` instead and
 * offers no choice of community, so those tests press PREVIEW themselves.
 */
async function preview(app: App, community: string) {
  await app.button("PREVIEW").click();
  await app.expectRoute("CreatePostFinal");
  await chooseCommunity(app, community);
}

/**
 * Fits members who manage the community, as they are asked about the push notification before the
 * post goes out. Elsewhere the question doesn't come, and waiting for it would fail. Edits pass
 * "POST", the label of their button.
 */
async function publishAsManager(app: App, button = "Post") {
  await app.button(button).click();
  await app.answerAlert(PUSH_QUESTION, "No");
  await app.answerAlert("Post is published.");
}

test("a short post with two pictures reaches the feed, and the overview can be switched off", async ({
  launch,
  server,
}) => {
  const app = await launch(AMIRA);
  await app.button("Write Post").click();
  // The first tap on Write Post brings up the overview. Ticking this box must make the second tap,
  // after publishing, lead straight to the form.
  await app.page.getByRole("checkbox", { name: "Don’t show this again" }).click();
  await app.button("Done").click();

  await app.button("PREVIEW").click();
  await app.answerAlert("Post description are mandatory");
  // The field is 148 pixels high when empty and grows with its text, but stops at 180 even for
  // twenty lines.
  await expect(app.field("Write your post")).toHaveCSS("height", "148px");
  await app.field("Write your post").fill("line\n".repeat(20));
  await expect(app.field("Write your post")).toHaveCSS("height", "180px");
  await app.field("Write your post").fill("Two views from today");
  const pictures = [await demoPicture(server), await demoPicture(server, scenePicture("forest"))];
  await app.pickFile(pictures, () => app.button("Add pictures").click());
  // The count shows that both pictures have arrived, so the preview isn't opened with one missing.
  await expect(app.text("1/2")).toBeVisible();
  await preview(app, "Lakeside Neighbours");
  await publishAsManager(app);

  const card = app.page.getByRole("article").filter({ hasText: "Two views from today" });
  await expect(card.getByText("1/2")).toBeVisible();
  await app.button("Write Post").click();
  await app.expectRoute("CreatePostV2");
});

test("an article's sections are published in the order given, with text that is still being typed", async ({
  launch,
  server,
}) => {
  const app = await launch(AMIRA);
  await app.open("CreatePostV2");
  await app.button("Short Post").click();
  await app.page.getByRole("radio", { name: "Article Post" }).click();
  await app.field("Article Post Title").fill("Compost diary");
  await app.field("Write your article’s cover content here").fill("Week one");
  await app.button("Add a video link").click();
  // The link is typed but not confirmed, and the test moves on. The title expected at the end
  // shows that the page was looked up all the same.
  await app.field("Paste the Youtube URL here").fill(`${server.origin}/pages/compost-video`);

  await app.button("Tap here to create your article content").click();
  await app.pickFile(await demoPicture(server), () => app.button("Picture section").click());
  await expect(inSection(app, 1, "Photo 1")).toBeVisible();
  await app.button("+ Add a new section").click();
  await app.button("Video section").click();
  await app.field("Paste the Youtube URL here").fill(`${server.origin}/pages/porch-video`);
  await app.button("+ Add a new section").click();
  await app.button("Text section").click();
  // The sections were added as picture, video and text. The text moves from place 3 to 2 and then
  // to 1, which is why the second tap looks in section 2. The order is then text, picture, video.
  await inSection(app, 3, "Move up").click();
  await inSection(app, 2, "Move up").click();
  // Typed last, so the field still has the focus when PREVIEW is tapped. The text must not get
  // lost for that.
  await app.field("Write your article").fill("Peel & leaves");

  await preview(app, "Lakeside Neighbours");
  for (const text of ["Read more below", "Peel & leaves", "End of article"])
    await expect(app.text(text)).toBeVisible();
  await publishAsManager(app);
  // The cover's video and the sections are stored apart. The second list must have exactly three
  // entries, with the types 0, 1 and 2 in the order that the moves gave.
  expect(JSON.parse(newestPost(server)?.postDescExtra ?? "")).toMatchObject({
    mainContent: [{ type: 2, value: { metadata: { title: "Composting in four minutes" } } }],
    additionalContent: [{ type: 0, value: "Peel & leaves" }, { type: 1 }, { type: 2 }],
  });
});

test("a place is marked, a link gets a type and a caption, and a third medium is refused", async ({
  launch,
  server,
}) => {
  // Gives the phone a known position, from which the map's marker starts and against which its new
  // place is compared.
  const app = await launch({ ...AMIRA, phone: { position: { latitude: 3.1785, longitude: 101.7069 } } });
  await app.open("CreatePostV2");
  await app.field("Write your post").fill("Meet here, or online");
  await app.button("Add a location").click();
  await app.page.getByLabel("Marker", { exact: true }).hover();
  await app.page.mouse.down();
  // The point is measured in the window and lies below and to the right of the marker, so the
  // place moves south and east. The moves in between let the map follow the drag.
  await app.page.mouse.move(260, 480, { steps: 5 });
  await app.page.mouse.up();
  await app.button("Done").click();
  // The location is shown as a picture of the map that is held as data in the address itself, so
  // it doesn't have to be fetched.
  await expect(app.button(/^Location: .+/).locator("img")).toHaveAttribute("src", /^data:image\/jpeg/);

  await app.button("Add a web link").click();
  await app.button("Link type").click();
  await app.button("Zoom").click();
  await app.field("Paste the URL link here").fill(`${server.origin}/pages/community-tips`);
  // Enter confirms the link, after which its settings can be opened.
  await app.page.keyboard.press("Enter");
  await app.button("Settings").click();
  await app.button("Remove thumbnail & convert to button").click();
  await app.field("Write your own caption here").fill("Join the call");
  await app.button("Save").click();
  // The place and the link are already two media, so a third kind is refused before a picker
  // opens.
  await app.button("Add pictures").click();
  await app.answerAlert("You have reached the maximum of available media.");

  await preview(app, "Lakeside Neighbours");
  await publishAsManager(app);
  const post = newestPost(server);
  expect(post).toMatchObject({ webUrlCaption: "Join the call", webUrlType: "0070" });
  // The place was added before the link and is the first entry. South of the start means a smaller
  // latitude, and east a greater longitude.
  const [{ value: place }] = JSON.parse(post?.postDescExtra ?? "").mainContent;
  expect(place.latitude).toBeLessThan(3.1785);
  expect(place.longitude).toBeGreaterThan(101.7069);
});

test("a post keeps the preview of a link that answers after PREVIEW is tapped", async ({
  launch,
  server,
}) => {
  const app = await launch(AMIRA);
  // Collects the requests for the linked page without answering them, so the test decides when the
  // preview arrives.
  const held: Route[] = [];
  // Has to be set up before the link is typed, or the request could slip through. `void` drops the
  // number that `push` returns.
  await app.page.route("**/pages/community-tips", (route) => void held.push(route));
  await app.open("CreatePostV2");
  await app.field("Write your post").fill("Worth a look");
  await app.button("Add a video link").click();
  await app.field("Paste the Youtube URL here").fill(`${server.origin}/pages/community-tips`);
  await preview(app, "Lakeside Neighbours");
  // Lets the page answer after the form has been left but before the post is published. With no
  // request held this would finish at once, and the test would no longer prove the late arrival.
  await Promise.all(held.map((route) => route.continue()));
  await app.settled();
  await publishAsManager(app);
  const [{ value: video }] = JSON.parse(newestPost(server)?.postDescExtra ?? "").mainContent;
  // The pattern accepts a title of at least one character. A post that was built from what was
  // known when PREVIEW was tapped would have none.
  expect(video.metadata).toMatchObject({ title: expect.stringMatching(/./) });
});

test("a post edited above an unfinished edit of another keeps its own text", async ({ launch, server }) => {
  // Taken before the edits, so the later comparison is with the title that the post had at the
  // start.
  const { postTitle } = getPost(server.state, POST.markupArticle);
  const app = await launch(AMIRA);
  // Looked up anew at each use, so it finds the title field of whichever editor is on top.
  const title = app.field("Article Post Title");
  await app.open("PostDetails", { postID: POST.article });
  const edit = async () => {
    // The menu opens only once the post has loaded.
    await app.settled();
    await app.button("Post options").click();
    await app.button(/^Edit/).click();
  };
  await edit();
  await title.fill("Unfinished");
  // Opens the other post by a shared link inside the running app, so the unfinished edit stays
  // open beneath. The link is handed over as an argument because the function runs in the page and
  // can't see the test's variables.
  await app.evaluate(
    ({ openURLLink }, link) => openURLLink(link),
    `${server.origin}/shared?CMTP${postUuid(POST.markupArticle)}`,
  );
  await app.expectRoute("PostDetails");
  await edit();
  // Both edits use the same kind of screen, so this shows that the second has loaded its own post
  // and not taken over "Unfinished".
  await expect(title).toHaveValue(postTitle);
  await app.button("PREVIEW").click();
  await publishAsManager(app, "POST");
  await app.expectRoute("PostDetails");
  expect(getPost(server.state, POST.markupArticle).postTitle).toBe(postTitle);
  await app.button("Back").click();
  // One step back from the second post lies the first edit, which must still hold its own text
  // after the other was published.
  await expect(title).toHaveValue("Unfinished");
});

test("a post begun in another community starts empty, above the unfinished one", async ({
  launch,
  server,
}) => {
  // Stores the choice to skip the overview, so that Write Post leads straight to the form.
  const app = await launch({ ...AMIRA, stored: { HIDE_CREATE_POST_OVERVIEW: true } });
  // The first round leaves unfinished text in a form for one community. The second goes to another
  // community by link, with that form still open, and must find an empty field. The check comes
  // before the typing, so it covers both rounds.
  for (const cmntId of [COMMUNITY.lakeside, COMMUNITY.runners]) {
    await app.evaluate(
      ({ openURLLink }, link) => openURLLink(link),
      `${server.origin}/shared?CMTY${communityUuid(cmntId)}`,
    );
    await app.expectRoute("CommunityHome");
    await app.button("Write Post").click();
    await expect(app.field("Write your post")).toHaveValue("");
    await app.field("Write your post").fill("Unfinished");
  }
});

test("an edit shows the whole post, and the change reaches the feed", async ({ launch, server }) => {
  // Leaves a single post in the feed, so that `article` matches one card and needs no filter.
  server.state.posts = [getPost(server.state, POST.article)];
  const app = await launch(AMIRA);
  await app.page.getByRole("article").getByRole("button", { name: /^More/ }).click();
  await app.button(/^Edit/).click();
  await expect(app.field("Write your article").first()).toHaveValue(/^The long beans/);
  // The video in fourth place shows that the later sections were loaded too, not just the title
  // and the first text.
  await expect(inSection(app, 4, "Video: Composting in four minutes")).toBeVisible();
  await app.field("Article Post Title").fill("Our first harvest: 43 kilos");
  await app.button("PREVIEW").click();
  await app.expectRoute("EditPostFinal");
  await expect(app.button("POST")).toBeVisible();
  // An edited post stays in its community. The wait for the POST button comes first, so the
  // missing button isn't just one that hasn't been drawn yet.
  await expect(app.button("Change community")).toHaveCount(0);
  await publishAsManager(app, "POST");
  await expect(app.page.getByRole("article").getByText("Our first harvest: 43 kilos")).toBeVisible();
  // The pictures weren't changed, so saving must not upload them again.
  expect(await server.control.requests("upload")).toEqual([]);
});

test("a draft keeps a link that is still being typed, reopens, and waits for approval", async ({
  launch,
  server,
}) => {
  const app = await launch(AMIRA);
  await app.open("CreatePostV2");
  await app.field("Write your post").fill("Half a thought");
  await app.button("Add a web link").click();
  await app.field("Paste the URL link here").fill(`${server.origin}/pages/bare`);
  // Unlike a click, this leaves the focus in the field, as a tap on a phone does.
  await app.button("Back").dispatchEvent("click");
  // Saving has to take in the link although its field was neither confirmed nor left.
  await app.answerAlert("Click Save to save as draft.", "Save");
  await app.answerAlert("Post is Saved");
  // The empty object keeps the line from throwing when nothing was stored, and the next check then
  // fails with a clear message. The description is kept as stored, to find the same post again
  // below.
  const { postDesc, webUrl } = newestPost(server) ?? {};
  expect(webUrl).toBe(`${server.origin}/pages/bare`);

  await app.open("PostListing", { isDraftPost: true, postStatus: "V" });
  const draft = app.page.getByRole("article").filter({ hasText: "Half a thought" });
  await draft.getByRole("button", { name: /^More/ }).click();
  await app.button(/^Edit/).click();
  await expect(app.field("Write your post")).toHaveValue("Half a thought");
  // In this community the member's post needs approval, so the test can't use `publishAsManager`:
  // no push question comes.
  await preview(app, "Kopi Trail");
  await app.button("Post").click();
  await app.answerAlert("Post is pending. Please wait for approval.");
  // Exactly one post may have this description. Two would mean that publishing had added a post
  // and left the draft behind.
  expect(server.state.posts.filter((post) => post.postDesc === postDesc)).toMatchObject([
    { postStatus: "P", pushFlag: "0" },
  ]);
});

test("an owner who pins is asked about the pinned post and then about notifying", async ({
  launch,
  server,
}) => {
  const app = await launch(AMIRA);
  await app.open("CreatePostV2");
  await app.field("Write your post").fill("New house rules");
  await app.page.getByRole("switch", { name: "Pin To Top" }).click();
  await preview(app, "Lakeside Neighbours");
  // Answers the alerts one by one, since `publishAsManager` doesn't expect the question about the
  // pinned post and would say No to the push notification. The pin is asked about first.
  await app.button("Post").click();
  await app.answerAlert("There is already a pinned post.", "Yes");
  await app.answerAlert(PUSH_QUESTION, "Yes");
  await app.answerAlert("Post is published.");
  // Looks at the whole server, so the list of one also proves that the earlier pinned post has
  // lost its place. The flag "1" follows from the Yes, where a post that isn't pushed has "0".
  expect(server.state.posts.filter(({ top }) => top === 1)).toMatchObject([
    { postDesc: "New house rules", pushFlag: "1" },
  ]);
});

test("the one-step form publishes a picture and reordered entries", async ({ launch, server }) => {
  const app = await launch(AMIRA);
  await app.open("CommunityActivity", { cmntId: COMMUNITY.lakeside });
  await app.button("Create New Post").click();
  // This form asks for the community first, where the other one asks after the preview.
  await chooseCommunity(app, "Lakeside Neighbours");
  await app.field("Post title").fill("Clean-up");
  await app.field("Post description").click();
  await app.button("Add a video link").click();
  await app.field("YouTube Link").fill("https://clips.test/abcdefghijk");
  await app.field("Post description").fill("Bring gloves");
  // The player sits in a frame within a frame. Its heading shows that it has loaded, so there is a
  // working video to be replaced.
  await expect(app.page.frameLocator("iframe").frameLocator("#video").getByRole("heading")).toBeVisible();
  await app.button("Add pictures").click();
  // The form holds either a video or pictures. Proceed gives up the video, and then the way to the
  // photo library opens.
  await app.answerAlert("The YouTube Link that was added previously will be removed.", "Proceed");
  await app.pickFile(await demoPicture(server), () => app.button("Photo Library").click());
  await expect(app.button("Photo 1")).toBeVisible();

  await app.field("Additional content").fill("Second");
  await app.button("Add text").click();
  // The new entry comes second and is then moved above the one that holds "Second". Without the
  // move the stored text would have the two words the other way round.
  await section(app, 2).getByRole("textbox").fill("First");
  await inSection(app, 2, "Move up").click();
  await publishAsManager(app);
  // This form stores a post differently from the other: the pictures stand in marks at the head of
  // the description, followed by the typed text, and the further entries are one text in their
  // final order.
  expect(newestPost(server)).toMatchObject({
    postType: undefined,
    postDesc: expect.stringMatching(/^<IMG>.+<\/IMG>Bring gloves$/),
    additionalText: expect.stringMatching(/First.+Second/),
  });
});

test("a post comes back after the app has ended behind a picker, in both forms", async ({
  launch,
  server,
}) => {
  const app = await launch(AMIRA);
  // Opens a file picker and reloads the app without choosing a file, as when a phone ends an app
  // that lies behind another. The wait starts together with the tap, so the picker's event can't
  // be missed.
  const endBehindPicker = async (opensPicker: () => Promise<unknown>) => {
    await Promise.all([app.page.waitForEvent("filechooser"), opensPicker()]);
    await app.reload();
  };
  await app.open("CreatePostV2");
  await app.field("Write your post").fill("Seen from the pier");
  await app.pickFile(await demoPicture(server), () => app.button("Add pictures").click());
  // The picture has to be in the form before the reload, since it is part of what must come back.
  await expect(app.button("Photo 1")).toBeVisible();
  await app.button("Add a web link").click();
  await app.field("Paste the URL link here").fill(`${server.origin}/pages/community-tips`);
  await endBehindPicker(() => app.button("Add pictures").click());

  await app.open("CreatePostV2");
  await expect(app.field("Write your post")).toHaveValue("Seen from the pier");
  // The link was typed just before the picker opened and has to return with the text and the
  // picture.
  await expect(app.text(/community-tips$/)).toBeVisible();
  await preview(app, "Lakeside Neighbours");
  await publishAsManager(app);
  // One picture and the link, in the order in which they were added. The restored picture must
  // still be usable for publishing, not just visible.
  expect(JSON.parse(newestPost(server)?.postDescExtra ?? "")).toMatchObject({
    mainContent: [{ type: 1, value: [expect.any(String)] }, { type: 4 }],
  });
  await app.open("CreatePostV2");
  // An empty field would pass at once, so the app first gets time to bring back a kept post. After
  // publishing there must be none left.
  await app.settled();
  await expect(app.field("Write your post")).toHaveValue("");

  await app.open("CreatePost");
  await chooseCommunity(app, "Lakeside Neighbours");
  await app.field("Post title").fill("Half a title");
  await app.field("Post description").fill("Half a thought");
  // Here a menu comes before the picker, so this tap stays outside the helper, which expects its
  // own tap to open the picker.
  await app.button("Add pictures").click();
  await endBehindPicker(() => app.button("Photo Library").click());
  await app.open("CreatePost");
  // The community is chosen again before the kept title and text can be seen.
  await chooseCommunity(app, "Lakeside Neighbours");
  await expect(app.field("Post title")).toHaveValue("Half a title");
  await expect(app.field("Post description")).toHaveValue("Half a thought");
});

test("the back key asks the leave question in both forms", async ({ launch }) => {
  const app = await launch(AMIRA);
  await app.open("CreatePostV2");
  await app.field("Write your post").fill("Half a thought");
  // A screen that has only just come doesn't heed the key yet.
  await app.settled();
  // The first press takes the focus out of the field, which puts a phone's keyboard away. The
  // second asks whether to leave.
  await app.page.keyboard.press("Escape");
  await expect(app.field("Write your post")).not.toBeFocused();
  await app.page.keyboard.press("Escape");
  await app.answerAlert("Click Save to save as draft.", "Leave");

  await app.open("CreatePost");
  await chooseCommunity(app, "Lakeside Neighbours");
  await app.field("Post title").fill("Half a title");
  await app.settled();
  // The same two presses as above. The texts aren't used and just say what each press does.
  for (const _ of ["puts the keyboard away", "asks"]) await app.page.keyboard.press("Escape");
  // Cancel has to stay on the form with the title untouched, where Leave in the first half gave
  // the post up.
  await app.answerAlert("Click Save to save as draft.", "Cancel");
  await expect(app.field("Post title")).toHaveValue("Half a title");
});
