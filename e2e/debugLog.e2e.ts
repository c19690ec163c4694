/*
 * Leads one member with debug mode on through sign-in, chat, a hosted page, a scanned code, a
 * backup, a password change and a push, and then searches the log files for what must not be in
 * them. The secrets are gathered from three sides: what the server's journal recorded, the keys in
 * use, and the texts the test itself typed or sent. Before that search the log must prove that it
 * holds the steps of the visit, because an empty log would contain no secret either.
 */
import { settings } from "@/core/settings";
import { findMember } from "../devserver/core/members";
import { DEMO, DEMO_PASSWORD } from "../devserver/members/demoMembers";
import { QR_KEY, sampleCodes } from "../devserver/qr/sampleCodes";
import { openSignIn, signIn } from "./support/accountSteps";
import { bubbles, markOf, openPrivateChat, write } from "./support/chatSteps";
import { expect, test } from "./support/journey";
import { scanPicture } from "./support/scanPicture";
import { tokenIsBuilt } from "./support/tokenIsBuilt";

const NEW_PASSWORD = "Lakeside42";
const CHAT_TEXT = "The key is under the mat";
const PUSHED_TOKEN = "token-in-a-push";
const LINKED_TOKEN = "token-in-a-link";

test("the debug log follows a whole visit and holds none of its secrets", async ({ launch, server }) => {
  // Triples the time limit, as the whole visit is a single test.
  test.slow();
  // Changes the member in the server's state, so it must happen before the sign-in. If no member
  // were found, the switch would land on a throwaway object and the log would lack the steps
  // expected below.
  Object.assign(findMember(server.state, DEMO.amira) ?? {}, { switches: { debug_mode: "Y" } });
  const app = await launch({ link: `${server.origin}/pages/bare?token=${LINKED_TOKEN}` });
  // A locator is resolved anew at each use, so it can be made before any frame exists, and `last`
  // then picks the latest web page opened.
  const hosted = app.page.locator('iframe[title="Web page"]').last().contentFrame();
  await openSignIn(app);
  await signIn(app, DEMO.amira);
  await tokenIsBuilt(app);
  const requestToken = await app.evaluate(({ AppSession }) => AppSession.getInstance().token);
  await app.settled();
  // A start that is signed in already, which also leaves the first run's tutorial behind.
  await app.evaluate(({ storage }) => storage.storeAsyncStorageData("TUTORIAL_SHOWED", true));
  await app.reload();
  await app.expectRoute("Home");
  await tokenIsBuilt(app);

  await openPrivateChat(app, DEMO.ben);
  await write(app, CHAT_TEXT);
  await expect(markOf(bubbles(app, CHAT_TEXT), "Sent")).toBeVisible();

  await app.open("WebViewScreen", { url: `${server.origin}/apps/console` });
  await hosted.getByRole("button", { name: "Authorise" }).click();
  await expect(hosted.getByText("103: 1")).toBeVisible();

  await app.open("QRScanner", { openFrom: 2 });
  await scanPicture(app, sampleCodes()["Enciphered attendance"]);
  // The result is read from the server: one attendance entry means that the enciphered code was
  // understood and sent on.
  await expect.poll(() => server.state.attendance).toHaveLength(1);

  await app.open("BackupRestoreDB");
  await app.button("Backup").click();
  await app.answerAlert("Backup is successful!");

  await app.open("ChangePassword");
  await app.page.getByLabel("Enter your old password").fill(DEMO_PASSWORD);
  await app.page.getByLabel("Enter your new password").fill(NEW_PASSWORD);
  await app.page.getByLabel("Confirm new password").fill(NEW_PASSWORD);
  // A failed call is the likeliest to be logged whole.
  await server.control.failNextWithStatus("changePassword", 500);
  await app.button("Save").click();
  // The failed call must have arrived before the second press, which is the one that succeeds and
  // makes the form go away.
  await expect.poll(() => server.control.requests("changePassword")).toHaveLength(1);
  await app.button("Save").click();
  await expect(app.page.getByLabel("Enter your old password")).toBeHidden();

  // The title of this push doubles as an end mark, as the log is read for good only once it
  // contains it.
  await server.control.sendPush(DEMO.amira, {
    notification: { title: "zarnel", body: CHAT_TEXT },
    data: { title: "The last push", body: CHAT_TEXT, category: "POST", token: PUSHED_TOKEN },
  });
  const readLog = () =>
    app.evaluate(async ({ files }) => {
      const entries = await files.list(`${files.documentDir}/Log`);
      return (await Promise.all(entries.map(({ path }) => files.readText(path)))).join("");
    });
  // Reading can fail while the folder or a file is not there yet. An empty text then keeps the
  // poll going.
  await expect.poll(() => readLog().catch(() => "")).toContain("The last push");

  const log = await readLog();
  for (const step of ["event URL", "SOCKET requestForConnection", "insertChatContent", "[scanPrambUtil]"])
    expect(log).toContain(step);

  // Secrets in the form in which they travelled: enciphered passwords, session ids, hashes, push tokens.
  const sent = [
    ...server.journal.requests.map(({ body }) => body),
    ...server.journal.packets.map(({ packet }) => packet),
  ]
    .flatMap((fields) => Object.entries(fields))
    .filter(([name, value]) => /password|session|token|hash/i.test(name) && String(value).length > 7)
    .map(([, value]) => String(value));
  // Makes sure that the filter above still catches something: the newest session's id must be
  // among the values it found. Values of seven characters or fewer were left out, since they could
  // turn up in a log by chance.
  expect(sent).toContain(server.state.sessions.at(-1)?.id);
  const keys = [settings.chatKey, settings.webToken, settings.pageHashKey, QR_KEY, requestToken];
  const typed = [DEMO_PASSWORD, NEW_PASSWORD, CHAT_TEXT, PUSHED_TOKEN, LINKED_TOKEN];
  // Comparing the list of hits with an empty one, rather than testing for true, makes a failure
  // print the secrets that were found.
  expect([...new Set([...sent, ...keys, ...typed])].filter((secret) => log.includes(secret))).toEqual([]);
});
