/*
 * Feeds the app's drawing code with mutated, swollen and hostile texts, and checks that it neither
 * fails, stalls, grows without bound nor loses words. Generated records go through `drawAll`,
 * which draws them in batches within the page, measures the processor time against a plain text
 * and returns the drawn texts. The later tests use whole screens: one member's hostile posts and
 * comments seen by another, a saved feed with a broken post, and links to huge pages.
 */
import fc from "fast-check";
import { ChatMessageStatus, ChatMessageTypeValue } from "@/chat/database/schema/enums";
import { splitArrayIntoChunk } from "@/core/lists";
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import { getPost } from "../devserver/posts/posts";
import { mutatedJson, mutatedText, runs, swollenText } from "../test/fuzz/mutations";
import type { App } from "./support/App";
import { comments } from "./support/commentSteps";
import { HOSTILE, postsOfHostileTexts } from "./support/hostileTexts";
import type { Drawing } from "./support/inPage/draw";
import { expect, test } from "./support/journey";
import { openLinkedArticle, serveLinkedPages } from "./support/linkedPages";

/** As long as the longest of those that follow. */
const PLAIN_TEXT: Drawing = ["text", "word ".repeat(20_000)];
/** So many times the plain text's processor time, whatever the machine. */
const STALL = 10;
/** Some twenty screens. A text of this length fills a few. */
const TALLEST = 16_000;

/**
 * Returns a function that reads the seconds the page has spent on tasks so far, so two readings
 * are needed for a duration. Thread ticks count processor time and not the time on the wall, which
 * keeps a busy machine from failing the test. If the metric were missing, NaN would fail the
 * comparison instead of passing it.
 */
async function processorClock({ page }: App) {
  const session = await page.context().newCDPSession(page);
  await session.send("Performance.enable", { timeDomain: "threadTicks" });
  return async () => {
    const { metrics } = await session.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN;
  };
}

/** Draws as many at a time as take less than a stall together. */
async function drawAll(app: App, drawings: Drawing[], atATime = 10) {
  const secondsNow = await processorClock(app);
  async function timed(batch: Drawing[]) {
    const start = await secondsNow();
    const results = await app.evaluate(({ draw }, value) => draw(value), batch);
    return { results, seconds: (await secondsNow()) - start };
  }
  // The yardstick is measured in the same page just before the rest, so both sides depend on the
  // same machine.
  const plain = await timed([PLAIN_TEXT]);
  const drawn = [];
  for (const batch of splitArrayIntoChunk(atATime, drawings)) {
    const { results, seconds } = await timed(batch);
    // The limit holds for the batch as a whole. If the plain text took 0.05 seconds, a batch would
    // have less than 0.5. The label shows the start of the batch, as the time alone would not tell
    // what was drawn.
    expect(seconds / plain.seconds, JSON.stringify(batch).slice(0, 600)).toBeLessThan(STALL);
    drawn.push(...results);
  }
  // Batches keep their order, so an index here also points to the drawing it came from.
  for (const [index, { error, height }] of drawn.entries()) {
    const label = JSON.stringify(drawings[index]).slice(0, 600);
    expect(error, label).toBeUndefined();
    expect(height, label).toBeLessThan(TALLEST);
  }
  return drawn.map(({ text }) => text);
}

/**
 * `noBias` turns off the library's leaning towards small and extreme values, so the samples spread
 * evenly over what the generator can make.
 */
const sample = <Value>(values: fc.Arbitrary<Value>, count: number) =>
  fc.sample(fc.noBias(values), runs(count));

/**
 * Names such as "constructor" and "toString" exist on every plain object. Code that looks up a
 * tag, class or style by name in such an object would find an inherited function instead of
 * nothing.
 */
const BUILT_IN = Object.getOwnPropertyNames(Object.prototype);
/** What members type, and what a hostile one might. None opens a quoted value, which would take in what follows. */
// biome-ignore format: a table reads better in rows
const PIECES = [
  "<b>", "</b>", "<i>", "</i>", "<p>", "</p>", "<br>", "<ul>", "<ol start=1e999>", "<li>", "</ul>", "<table>", "<td>",
  "<b ", "<", ">", "</", " and ", "&", "&#0;", "&amp;", "\n", '"', "'", "=", "😀", "\ud83d", "…", "<font>", "<center>",
  "<script>", "<style>", "<title>", "<textarea>", "<plaintext>", "<svg>", "<!--", "-->", "<![CDATA[", "<info@example.com>",
  "<b style=font_size:0>", '<span style="font-size:900px;color:constructor">', "<img src=x width=1 height=9999999>",
  ...BUILT_IN.flatMap((name) => [`<${name}>`, `<b class="${name}" id="${name}" style="${name}:${name}">`]),
];

test("no typed word is lost, whatever stands around it", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const pieces = fc.array(fc.constantFrom(...PIECES), { minLength: 1, maxLength: 12 });
  // Puts a numbered word behind each piece, so "<b>" and "&" become "<b> word0; & word1; ". The
  // words are what must survive, and their numbers tell which one was lost.
  const typed = sample(pieces, 200).map((list) => list.map((piece, at) => `${piece} word${at}; `).join(""));
  const drawn = await drawAll(
    app,
    typed.map((text) => ["text", text]),
  );
  // The lists are compared in order, so a word that is doubled or out of place fails as well as a
  // missing one.
  for (const [index, text] of typed.entries())
    expect(drawn[index]?.match(/word\d+;/g), text).toEqual(text.match(/word\d+;/g));
});

const TEXTS = [
  "<b>bold</b> <span style='color:red;font-size:18px'>red</span>",
  '<ol start="3"><li><a href="https://a.b/">a</a></li></ol>',
];
const text = mutatedText(...TEXTS);
const link = { url: "https://a.b/", metadata: { image: "https://a.b/c.png", title: "A", siteName: "B" } };
/**
 * The mutations start from content with several kinds of blocks, so that broken variants still
 * resemble what the drawing code looks for.
 */
const content = mutatedJson({
  mainContent: [
    { type: 3, value: { latitude: 3.1, longitude: 101.7, mapInfo: { displayName: "The hall" } } },
    { type: 1, value: ["a.png", "b.png"] },
    { type: 2, value: link },
    { type: 4, value: { ...link, caption: "Go" } },
  ],
  additionalContent: [
    { type: 0, value: TEXTS[0] },
    { type: 1, value: ["a.png"] },
  ],
});
const post = fc.record({
  postTitle: text,
  postDesc: text,
  displayName: text,
  webUrl: text,
  postDescExtra: content,
});
const comment = fc.record({
  comment: text,
  userId: text,
  attachmentFileName: text,
  createDt: text,
  edited: fc.boolean(),
});
const event = fc.record({ eventName: text, eventDesc: text, eventUrl: text, venue: text, displayName: text });
/**
 * Ids and states stay fixed, while texts, file names and types vary. The type is chosen apart from
 * the file name, so a message may well carry a name that does not suit its type.
 */
const message = fc.record({
  ...{
    message: text,
    displayName: text,
    rplMessage: text,
    parentid: text,
    rplSenderId: text,
    customValue: text,
  },
  fileName: mutatedText("a.png", "small.jpg|b.png", "0:05|c.aac", "a.png|plan.pdf"),
  messagetype: fc.constantFrom(...Object.values(ChatMessageTypeValue)),
  ...{ senderid: text, createdby: text, createddate: text, senderdate: text },
  ...{ seqid: fc.constant("1"), chatgroupseqid: fc.constant("room") },
  ...{ messagestatus: fc.constant(ChatMessageStatus.DELIVERED), status: fc.constant(1) },
});

test("posts, comments, events and messages are drawn, whatever they hold", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const swollen = sample(swollenText(...TEXTS), 10);
  // Swollen texts are drawn one at a time, so that each has to keep within the time limit by
  // itself.
  await drawAll(
    app,
    swollen.map((html): Drawing => ["card", { postTitle: html, postDesc: html }]),
    1,
  );
  await drawAll(app, [
    ...sample(post, 40).flatMap((record): Drawing[] => [
      ["card", record],
      ["details", record],
    ]),
    ...sample(comment, 40).map((record): Drawing => ["comment", record]),
    ...sample(event, 20).map((record): Drawing => ["event", record]),
    ...sample(message, 80).map((record): Drawing => ["message", record]),
  ]);
});

test("a member's hostile texts leave another's feed, comments and moderation working", async ({
  launch,
  server,
}) => {
  const { state } = server;
  // Replaces the whole feed with a pending post, a plain one whose title lies 999 tags deep, and
  // the hostile ones. The plain post is copied, so the object that `getPost` returned keeps its
  // title.
  state.posts = [
    getPost(state, POST.pending),
    { ...getPost(state, POST.plain), postTitle: `${"<b>".repeat(999)}Borrow my ladder${"</b>".repeat(999)}` },
    ...postsOfHostileTexts(state),
  ];

  const writer = await launch({ as: DEMO.chloe });
  await writer.open("PostDetails", { postID: POST.plain });
  for (const [text, shown] of HOSTILE) {
    await writer.field("Write a comment...").fill(text);
    await writer.button("Send").click();
    // Checked after each text, before the next is typed, so a failure points to the comment that
    // caused it.
    await expect(comments(writer).filter({ hasText: shown })).toHaveCount(1);
  }
  await writer.open("CreatePostV2");
  // Puts all the hostile texts into one post, where one of them could also spoil those behind it.
  await writer.field("Write your post").fill(HOSTILE.map(([text]) => text).join("\n"));
  await writer.button("PREVIEW").click();
  await writer.page.getByRole("link", { name: "Community Garden", exact: true }).click();
  await writer.button("Post").click();
  await writer.answerAlert("Post is pending. Please wait for approval.");

  // A very tall window brings many posts into view at once, so the feed can be checked without
  // scrolling.
  const reader = await launch({ as: DEMO.amira, browser: { viewport: { width: 375, height: 6_000 } } });
  const expectFeed = async () => {
    await expect(reader.text("Borrow my ladder")).toBeVisible();
    for (const [, shown] of HOSTILE)
      await expect(reader.page.getByRole("article").filter({ hasText: shown })).toHaveCount(1);
    await expect(reader.text(/^Encounter error/)).toHaveCount(0);
  };
  await expectFeed();
  // The feed's answer is held back during the reload, so the second check sees the feed that was
  // saved on the device.
  await server.control.hold("getLandingInfo");
  await reader.reload();
  await expectFeed();

  await reader.open("PostDetails", { postID: POST.plain });
  for (const [, shown] of HOSTILE) await expect(comments(reader).filter({ hasText: shown })).toHaveCount(1);

  await reader.open("PostListing", {
    community: { cmntId: COMMUNITY.garden, role: "Owner" },
    postStatus: "P",
  });
  await reader
    .text(/Works when/)
    .first()
    .click();
  await reader.button("Reject").click();
  const dialog = reader.page.getByRole("dialog");
  await dialog.getByRole("textbox").fill("Say it in words");
  // Looked up inside the dialog, since the button that opened it has the same name.
  await dialog.getByRole("button", { name: "Reject", exact: true }).click();
  await reader.answerAlert("Post is rejected");
});

test("a saved feed that cannot be drawn gives way to the next", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  // The app must be at rest before its saved state is altered, or a late write of its own could
  // replace the altered entry.
  await app.settled();
  // Without this the fresh feed could take the place of the saved one before it is seen.
  await server.control.hold("getLandingInfo");
  await app.page.evaluate(() => {
    const post = [
      { postId: 1, postTitle: {} },
      { postId: 2, postDesc: "Still readable" },
    ];
    const entry = "app:persist:root";
    const slices = JSON.parse(localStorage.getItem(entry) ?? "");
    // Each slice is stored as JSON within the JSON of the whole entry, so it is turned into text
    // twice. The first post has an object for a title, which cannot be drawn as text, and the
    // second is sound.
    slices.landingReducer = JSON.stringify({ homePostList: { post } });
    localStorage.setItem(entry, JSON.stringify(slices));
  });
  await app.page.reload();
  await expect(app.text("Still readable")).toBeVisible();
  // Exactly one error message: the broken post fails alone and does not take the feed down with
  // it.
  await expect(app.text(/^Encounter error/)).toHaveCount(1);
  // The crash reporter was told of it.
  expect(app.errors.splice(0)).toHaveLength(1);

  // Once the server answers, its posts replace the saved ones and the error message goes with
  // them.
  await server.control.release("getLandingInfo");
  await expect(app.text("Still readable")).toHaveCount(0);
  await expect(app.page.getByRole("article").first()).toBeVisible();
  await expect(app.text(/^Encounter error/)).toHaveCount(0);
});

test("an article's links to huge pages are not read to their end", async ({ launch, server }) => {
  const linked = await serveLinkedPages();
  const app = await launch({ as: DEMO.amira });
  const links = await openLinkedArticle(app, server, `${linked.origin}/huge`);
  // Both counts must reach the number of links in the article: each page was asked for, and each
  // was left before its end. Comparing them as one object also rules out a link asked for twice.
  await expect.poll(() => linked.counts).toEqual({ asked: links, left: links });
  linked.close();
});
