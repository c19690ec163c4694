/*
 * Runs createPostData, the one-step form and the post writer against a demo server and checks what
 * they send, store and show. The server journals its requests, which the tests read through
 * requests and lastBody, and its answers can be queued, held or made to fail. Before each test a
 * member signs in and the picture files are written, since the posts built here point at them. The
 * first tests call the write functions directly, while the last ones go through publisher, which
 * puts a post writer around createPostData to cover failures, repeated taps and pinning.
 */
import { beforeEach, expect, it } from "vitest";
import { resetCache } from "@/core/logout";
import { shownToast } from "@/core/toast";
import { files } from "@/platform/files";
import type { ComposedPost } from "@/posts/composer/ComposedPost";
import {
  blankContent,
  processEditPostMediaList,
  toComposedPost,
} from "@/posts/composer/editor/EditorContent";
import { BLANK_POST, sendOneStepPost } from "@/posts/composer/oneStep/OneStepPost";
import { fetchPostForEditing } from "@/posts/model/actions/api";
import { getPostWebURLSchemesData } from "@/posts/model/content/linkTypes";
import { viewType } from "@/posts/model/content/PostContentItem";
import { setIsLoading } from "@/store/actions/overlays";
import { COMMUNITY } from "../../../../devserver/community/demoCommunities";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { POST } from "../../../../devserver/posts/demoPosts";
import { getPost } from "../../../../devserver/posts/posts";
import { setUpApp } from "../../../../test/setUpApp";
import { createPostData } from "./createPostData";
import { createPostWriter } from "./postWriter";

const { TEXT, IMAGE, VIDEO, WEB } = viewType;
const app = setUpApp();
const owned = { cmntId: COMMUNITY.lakeside, role: "Owner" };
/**
 * An owner's edit keeps its status A, while an edit in this community is sent as P, because
 * needsPostApproval holds for a Follower where postApproval is Y.
 */
const followed = { cmntId: COMMUNITY.kopiTrail, role: "Follower", postApproval: "Y" } as const;

const short: ComposedPost = { ...blankContent("Short Post"), postDescription: "Hi" };
const mixed: ComposedPost = {
  ...blankContent("Article Post"),
  postTitle: "Harvest",
  postDescription: "Cover",
  mainContent: [
    { type: IMAGE, value: ["/cache/a.png", "/cache/b.GIF"] },
    { type: WEB, value: { url: "https://w.test", caption: "Go", type: "", showButtonView: true } },
  ],
  additionalContent: [
    { type: TEXT, value: "Salt & <pepper>" },
    { type: IMAGE, value: ["/cache/c.png"] },
    { type: VIDEO, value: { url: "https://v.test" } },
  ],
};

const requests = () => app.server.journal.requests;
const lastBody = () => requests().at(-1)?.body ?? {};
/**
 * Gives back what onPress returns, so a test can await the work behind a button. With no alert, or
 * no button of that text, it does nothing and gives undefined.
 */
const press = (text: string) =>
  app
    .alerts()
    .at(-1)
    ?.buttonList.find((button) => button.text === text)
    ?.onPress?.();

beforeEach(async () => {
  await app.signIn(DEMO.amira);
  shownToast.set(undefined);
  for (const name of ["a.png", "b.GIF", "c.png"]) await files.writeText(`/cache/${name}`, name);
});

const created = { desc: "Hi", title: "" };
const edited = { postDescription: "Hi", postTitle: "" };
const draft = { postStatus: "V", postSaveId: POST.draft } as const;
const stored = { postStatus: "A", postId: POST.pinned } as const;

// Each row's options pick a branch of caseFields, whose order matters. isDraft wins over the
// stored status, so the stored post with status A is saved as V without its postId, and a postInfo
// with status A but no id falls through to a plain create.
it.each([
  ["a draft", { isDraft: true, postInfo: draft }, "savePost", { ...created, ...draft }],
  [
    "a draft of a stored post",
    { isDraft: true, postInfo: stored },
    "savePost",
    { ...created, postStatus: "V" },
  ],
  ["a new post", {}, "createNewCmntPost", created],
  ["a published draft", { postInfo: draft }, "createNewCmntPost", { ...created, postSaveId: POST.draft }],
  ["an edit without an id", { postInfo: { postStatus: "A" } }, "createNewCmntPost", created],
  ["an edit", { postInfo: stored }, "modifyCmntPost", { ...edited, ...stored }],
  [
    "an edit under approval",
    { postInfo: stored, community: followed },
    "modifyCmntPost",
    { ...edited, ...stored, postStatus: "P" },
  ],
] as const)("writes %s", async (_, options, name, fields) => {
  expect(await createPostData(short, { community: owned, ...options })).toBeDefined();
  const { desc, title, postDescription, postTitle, postStatus, postId, postSaveId } = lastBody();
  // toEqual treats an undefined field as absent, so a field that a row doesn't list must be
  // missing from the body. An edit that also sent desc would fail here.
  expect({ desc, title, postDescription, postTitle, postStatus, postId, postSaveId }).toEqual(fields);
  expect(requests()).toMatchObject([{ name, body: { pushFlag: "0", top: 0, postType: "SHORT" } }]);
});

it("uploads in order, and then writes all three forms", async () => {
  // Queued in upload order: n1 and n2 go to the main pictures, n3 to the section picture's copy
  // for the JSON and n4 to its copy for the markup.
  for (const name of ["n1", "n2", "n3", "n4"])
    await app.server.control.answerNext("upload", { response: "00000", result: `x?name=${name}` });
  await createPostData(mixed, { community: owned });

  expect(requests().map(({ name, body }) => body.fileName ?? name)).toEqual([
    "a.png",
    "b.GIF",
    "c.png",
    "c.png",
    "createNewCmntPost",
  ]);
  expect(requests()[1]?.body).toMatchObject({ contentType: "image/gif", category: "POST_ATTACHMENT" });
  // The section picture is n4 in additionalText but n3 in postDescExtra. The markup escapes the
  // ampersand and the angle brackets, while the JSON keeps the text as typed, and the button link
  // appears in the JSON alone.
  expect(lastBody()).toMatchObject({
    desc: "<IMG><DATA><IMGLIST>n1</IMGLIST></DATA><DATA><IMGLIST>n2</IMGLIST></DATA></IMG>Cover",
    webUrl: "",
    additionalText:
      "<ADDITIONALMEDIA><DATA><ADDITIONALTXT>Salt &amp; &lt;pepper&gt;</ADDITIONALTXT></DATA>" +
      "<DATA><ADDITIONALIMG>n4</ADDITIONALIMG></DATA><DATA><ADDITIONALVIDEO>https://v.test</ADDITIONALVIDEO></DATA></ADDITIONALMEDIA>",
    postDescExtra:
      '{"mainContent":[{"value":["n1","n2"],"type":1},{"value":{"url":"https://w.test","caption":"Go","type":"","showButtonView":true},"type":4}],' +
      '"additionalContent":[{"value":"Salt & <pepper>","type":0},{"value":["n3"],"type":1},{"value":{"url":"https://v.test"},"type":2}]}',
  });
});

async function saveUntouched(postId: number) {
  const { postInfo = {}, cmnt } = (await fetchPostForEditing({ postId })) ?? {};
  // Forgets the request that fetched the post, so that only the save's own requests remain.
  app.server.journal.requests = [];
  await createPostData(toComposedPost(processEditPostMediaList(postInfo)), { community: cmnt, postInfo });
}

it("a post that is loaded and saved untouched keeps its forms and uploads nothing", async () => {
  const link = { url: "https://w.test", caption: "", type: getPostWebURLSchemesData("0070") };
  // The closing tag in the description has to come back as text and not end the picture block
  // early. Section pictures are left out, as the two forms hold different names for one and a
  // single additionalContent list can't give both back.
  const post: ComposedPost = {
    ...mixed,
    postDescription: "Mind the </IMG> tag",
    mainContent: [...mixed.mainContent.slice(0, 1), { type: WEB, value: link }],
    additionalContent: mixed.additionalContent.filter(({ type }) => type !== IMAGE),
  };
  await createPostData(post, { community: owned });
  // Cloned before the second write, so that a change made in place to the stored post can't alter
  // the expected values too.
  const { postId = 0, ...before } = structuredClone(app.server.state.posts.at(-1)) ?? {};

  await saveUntouched(postId);
  expect(requests().map(({ name }) => name)).toEqual(["modifyCmntPost"]);
  expect(getPost(app.server.state, postId)).toMatchObject(before);
});

it("a captioned link of an older post is saved back as a button", async () => {
  await saveUntouched(POST.linkWithCaption);
  expect(lastBody()).toMatchObject({ webUrlCaption: "Sign up to help", webUrlThumbnail: 0 });
});

it("the one-step form writes only the markup, its free text first", async () => {
  const post = { ...BLANK_POST, postTitle: "T", postDescription: "D", freeText: "a<b", linkTypeId: "0011" };
  await sendOneStepPost(
    { ...post, mainContent: [{ type: IMAGE, value: ["/cache/b.GIF"] }] },
    { cmntId: owned.cmntId, pushFlag: "0", isDraft: true },
  );
  // The same b.GIF that createPostData uploads as image/gif goes out from this form as image/jpeg.
  expect(requests()).toMatchObject([{ body: { contentType: "image/jpeg" } }, { name: "savePost" }]);
  expect(lastBody()).toMatchObject({
    webUrlType: "0011",
    additionalText: "<ADDITIONALMEDIA><DATA><ADDITIONALTXT>a&lt;b</ADDITIONALTXT></DATA></ADDITIONALMEDIA>",
  });
  for (const field of ["postType", "postDescExtra", "postStatus", "webUrlThumbnail"])
    expect(lastBody()).not.toHaveProperty(field);
});

it("publishes nothing in the name of the member who signs in while it uploads", async () => {
  await app.server.control.hold("upload");
  // The catch turns a rejection into its message, so the promise can be left alone during the
  // change of member without an unhandled rejection.
  const written = createPostData(mixed, { community: owned }).catch((error) => error.message);
  // The first upload has to be waiting at the server before the member changes, or nothing would
  // be under way to interrupt.
  await expect.poll(() => requests()).toHaveLength(1);
  await resetCache();
  await app.signIn(DEMO.ben);
  await app.server.control.release("upload");
  expect(await written).toBe("");
  expect(requests().map(({ name }) => name)).not.toContain("createNewCmntPost");
});

function publisher(post: ComposedPost) {
  // One writer serves every call of the returned function, because busy lives in the writer and a
  // new one would let a repeated tap through.
  const writer = createPostWriter();
  return () =>
    writer.publish({
      community: followed,
      pinPost: post.pinPost,
      send: (pushFlag) => createPostData(post, { community: followed, pushFlag }),
      onDone() {},
    });
}

// A refused upload and a failed request reject and reach the toast, while a refused write gives no
// answer and shows as an alert.
it.each([
  ["a refused upload", () => app.server.control.failNext("upload", "Too big."), "Too big.", []],
  [
    "a refused write",
    () => app.server.control.failNext("createNewCmntPost", "Not today."),
    undefined,
    ["Not today."],
  ],
  [
    "a failed request",
    () => app.server.control.failNextWithStatus("createNewCmntPost", 500),
    expect.stringContaining("500"),
    [],
  ],
])("%s is told, ends the overlay and can be tried again", async (_, breakIt, toast, alerts) => {
  const publish = publisher(mixed);
  const count = app.server.state.posts.length;
  await breakIt();
  await publish();
  expect(shownToast.get()?.message).toEqual(toast);
  expect(app.alerts().map(({ message }) => message)).toEqual(alerts);
  expect(app.actions.at(-1)).toEqual(setIsLoading(false));
  expect(app.server.state.posts).toHaveLength(count);

  // Succeeds only if the failure cleared busy, as publish would otherwise return without a
  // request.
  await publish();
  expect(app.server.state.posts).toHaveLength(count + 1);
});

it.each([false, true])("repeated taps write once (pinned: %s)", async (pinPost) => {
  const publish = publisher({ ...short, pinPost });
  await Promise.all([publish(), publish()]);
  // The two taps above overlap. This one comes after the write has succeeded but before its alert
  // is confirmed, when busy is still set.
  await publish();
  expect(requests().filter(({ name }) => name === "createNewCmntPost")).toHaveLength(1);
  expect(app.alerts()).toMatchObject([{ message: "Post is pending. Please wait for approval." }]);
});

it("a follower who replaces the pinned post is not asked about notifying", async () => {
  // Marks a stored post as pinned, so that hasPinnedPost finds one and publish asks before it
  // writes.
  Object.assign(getPost(app.server.state, POST.linkPreview), { top: 1 });
  await publisher({ ...short, pinPost: true })();
  expect(requests().map(({ name }) => name)).toEqual(["listCommunityPost"]);
  await press("Yes");
  expect(lastBody()).toMatchObject({ top: 1, pushFlag: "0" });
});
