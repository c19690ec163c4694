/*
 * Checks how post cards behave in the feed: which medium they show, paging and folding, likes,
 * comments and hostile markup. Each test first cuts the server's posts down to the few it needs,
 * before the app is launched, so that the feed loads just those. Cards are then found by a phrase
 * of their text, and buttons by name inside a card. Where an in-between state matters, a server
 * answer is held, the state is checked, and the answer is released.
 */
import type { Locator } from "@playwright/test";
import { now } from "../devserver/core/time";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import { getPost } from "../devserver/posts/posts";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

/** Amira, on a screen tall enough for a few cards. */
const READER = { as: DEMO.amira, browser: { viewport: { width: 375, height: 2400 } } };

/**
 * Replaces the whole list with shallow copies in the given order, all stamped with the current
 * time. The map runs to its end before the assignment, so the lookups happen while the old list is
 * still in place. A test that changes a post afterwards has to fetch it again, because the copies
 * are new objects.
 */
function keepOnly({ state }: DevServer, ...postIds: number[]) {
  state.posts = postIds.map((postId) => ({ ...getPost(state, postId), createDt: now() }));
}

/**
 * A string in hasText matches any part of the text and ignores case, so a phrase must occur in
 * just one of the kept posts.
 */
const cardOf = (app: App, text: string) => app.page.getByRole("article").filter({ hasText: text });
/**
 * With exact, a string has to match the whole name, case included; for a regular expression the
 * flag has no effect.
 */
const buttonIn = (card: Locator, name: string | RegExp) => card.getByRole("button", { name, exact: true });

test("every stored form shows its medium, and no card fetches a link", async ({ launch, server }) => {
  keepOnly(server, POST.markupGallery, POST.oldVideo, POST.jsonLink, POST.linkWithCaption, POST.pinned);
  await server.control.hold("getLandingInfo");
  const app = await launch(READER);
  const fetched: string[] = [];
  // Listening starts while the feed is still held, so requests made as the cards are drawn are
  // caught as well.
  app.page.on("request", (request) => request.url().includes("/pages/") && fetched.push(request.url()));
  await expect(app.page.getByRole("progressbar", { name: "Loading" }).first()).toBeVisible();
  await server.control.release("getLandingInfo");

  await expect(cardOf(app, "Forty minutes").getByText("1/2")).toBeVisible();
  await expect(buttonIn(cardOf(app, "closing song"), /^Video: .*\/pages\/porch-video$/)).toBeVisible();
  await expect(buttonIn(cardOf(app, "Five small things"), /community-tips$/).locator("img")).toHaveCount(2);
  await expect(buttonIn(cardOf(app, "lantern festival"), "Sign up to help")).toBeVisible();
  await expect(cardOf(app, "Say hello").getByText(/^Edited on \d{4}-/)).toBeVisible();
  await expect(cardOf(app, "Say hello").getByAltText("Pinned post")).toBeVisible();
  await expect(app.text(/<\/?(IMG|VID|DATA)/)).toHaveCount(0);
  // This check doesn't wait, so it stands after the visible ones, when the cards have been drawn.
  expect(fetched).toEqual([]);
});

test("of two media in a post, only the first in rank is large", async ({ launch, server }) => {
  keepOnly(server, POST.photosAndVideo, POST.videoAndLink, POST.photoAndLocation);
  const app = await launch(READER);

  const withVideo = cardOf(app, "Photos from Friday");
  await expect(buttonIn(withVideo, "Photo 1")).toBeVisible();
  // The name begins with the address itself, whereas a video shown large is named "Video: " and so
  // on, as in the test above.
  await expect(buttonIn(withVideo, /^http.*porch-video$/)).toBeVisible();

  const withLink = cardOf(app, "before the workshop");
  await expect(buttonIn(withLink, "Video: Composting in four minutes")).toBeVisible();
  await expect(buttonIn(withLink, "Read the tips")).toBeVisible();

  const withPlace = cardOf(app, "where we stretch");
  await expect(withPlace.getByText("North Jetty, Lakeside Park, Kuala Lumpur")).toBeVisible();
  await expect(withPlace.getByLabel("Map", { exact: true })).toHaveCount(0);
});

test("a gallery is paged, a long text opened, and an address arrives", async ({ launch, server }) => {
  keepOnly(server, POST.photos, POST.long, POST.markupLocation);
  await server.control.hold("getAddressDetails");
  const app = await launch(READER);

  const gallery = cardOf(app, "the long way round");
  // The swipe starts 320 pixels into the photo and ends at x 40, about 280 pixels to the left. The
  // hover position is relative to the photo but mouse.move counts from the viewport, so the box's
  // y is added to keep the drag level.
  await buttonIn(gallery, "Photo 1").hover({ position: { x: 320, y: 100 } });
  const box = await buttonIn(gallery, "Photo 1").boundingBox();
  await app.page.mouse.down();
  await app.page.mouse.move(40, (box?.y ?? 0) + 100, { steps: 8 });
  await app.page.mouse.up();
  await expect(gallery.getByText("2/3")).toBeVisible();
  await expect(gallery.getByRole("progressbar", { name: "Photo" })).toHaveAttribute("aria-valuenow", "2");

  const ending = app.text(/no reason to stay away/);
  await app.button("See More").click();
  await expect(ending).toBeVisible();
  await app.button("See Less").click();
  // Count zero is stricter than hidden: once folded, the ending is no longer in the page at all.
  await expect(ending).toHaveCount(0);

  const place = cardOf(app, "swap table");
  await expect(place.getByRole("progressbar")).toBeVisible();
  await server.control.release("getAddressDetails");
  await expect(place.getByText("Lakeside Community Hall")).toBeVisible();
  await expect(place.getByRole("progressbar")).toHaveCount(0);
});

test("a like marks at once and counts on the answer; a refused one is undone", async ({ launch, server }) => {
  keepOnly(server, POST.plain);
  const likes = getPost(server.state, POST.plain).likedBy.length;
  const app = await launch(READER);

  await server.control.hold("likePost");
  await app.button("Like").click();
  // The button has already turned while the number is still the old one, because the answer is
  // held.
  await expect(app.button("Unlike").getByText(`${likes}`)).toBeVisible();
  await server.control.release("likePost");
  await expect(app.button("Unlike").getByText(`${likes + 1}`)).toBeVisible();

  // The hold keeps the refusal back long enough to see the button flip to Like. Its release lets
  // the error through, which restores Unlike with the count unchanged.
  await server.control.hold("unLikePostCommunity");
  await server.control.failNext("unLikePostCommunity", "Not today.");
  await app.button("Unlike").click();
  await expect(app.button("Like")).toBeVisible();
  await server.control.release("unLikePostCommunity");
  await expect(app.button("Unlike").getByText(`${likes + 1}`)).toBeVisible();
});

test("a member comments with a text, then with a document", async ({ launch, server }) => {
  keepOnly(server, POST.plain, POST.notice);
  const app = await launch(READER);
  const card = cardOf(app, "a ladder");
  const field = card.getByRole("textbox");

  const notice = cardOf(app, "resurfacing");
  await expect(buttonIn(notice, "Comments")).toBeDisabled();
  await expect(buttonIn(notice, "Like")).toBeDisabled();
  await expect(notice.getByRole("textbox")).toHaveCount(0);

  // The field follows its text both ways, up to a limit.
  for (const [text, height] of [
    ["line\n".repeat(20), "100px"],
    ["line", "30px"],
  ] as const) {
    await field.fill(text);
    await expect(field).toHaveCSS("height", height);
  }

  await field.clear();
  await field.pressSequentially("Take mine");
  await buttonIn(card, "Send").click();
  // The non-digit before the 1 rules out counts such as 11 or 21.
  await expect(buttonIn(card, "Comments")).toHaveText(/\D1$/);
  await expect(field).toHaveValue("");

  await buttonIn(card, "Add attachment").click();
  const manual = { name: "manual.pdf", mimeType: "application/pdf", buffer: Buffer.alloc(1500) };
  await app.pickFile(manual, () => buttonIn(card, "Document").click());
  await expect(card.getByText("1.5 KB")).toBeVisible();
  await buttonIn(card, "Send").click();
  await expect(buttonIn(card, "Comments")).toHaveText(/\D2$/);
  await expect(card.getByText("manual.pdf")).toHaveCount(0);

  // Relies on the post having had no earlier comments, as the count of 1 after the first send
  // shows, and on comments being stored in the order sent.
  const [text, document] = server.state.postComments.filter(({ postId }) => postId === POST.plain);
  expect(text).toMatchObject({ text: "Take mine", createBy: DEMO.amira, attachment: "" });
  expect(document).toMatchObject({ text: "", attachmentFileName: "manual.pdf" });
  expect(await server.files.read(document?.attachment ?? "")).toHaveLength(1500);
});

test("markup in a post runs nothing", async ({ launch, server }) => {
  keepOnly(server, POST.plain);
  const run = "document.title='ran'";
  // Covers a script element, event attributes and a javascript: address. Each would set the same
  // title, so one check at the end serves for all.
  getPost(server.state, POST.plain).postDesc =
    `<script>${run}</script><img src=x onerror="${run}"><b onclick="${run}">Bold</b> <a href="javascript:${run}">here</a>`;
  const app = await launch(READER);

  await app.text("here").click();
  await app.answerAlert("Oops, looks like you don't have the app installed to view the content.");
  await app.text("Bold").click();
  await app.expectRoute("PostDetails");
  expect(await app.page.title()).not.toBe("ran");
  expect(await app.evaluate(({ phone }) => phone.openedUrls)).toEqual([]);
});
