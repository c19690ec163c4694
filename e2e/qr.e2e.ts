/*
 * Feeds pictures of QR codes to the app's scanners and follows what comes of them: attendance
 * records, business cards, a private chat or an alert. `scanPicture` takes either a text or a
 * ready picture, so one app's shown code can be photographed and read by another. The `openFrom`
 * parameter decides what a scanned text is taken for. Results of attendance scans appear in a web
 * page inside an iframe, which the small locators below reach into, while `server.state` tells
 * what was recorded. The last test leaves scanning aside and tries the emergency screen.
 */
import { decipherAes } from "../devserver/core/ciphers";
import { DEMO } from "../devserver/members/demoMembers";
import { QR_KEY, sampleCodes } from "../devserver/qr/sampleCodes";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";
import { scanPicture } from "./support/scanPicture";
import { tokenIsBuilt } from "./support/tokenIsBuilt";

const CODES = sampleCodes();

/**
 * Earlier result pages may still be in the document, so the last iframe is taken as the current
 * one. `contentFrame()` is resolved anew at each use, so it can be asked for before the page has
 * loaded.
 */
const resultPage = (app: App) => app.page.locator('iframe[title="Web page"]').last().contentFrame();
const result = (app: App) => resultPage(app).getByRole("status");
const tab = (app: App, name: string) =>
  app.page.getByRole("tab", { name, exact: true }).filter({ visible: true });
const shownCode = (app: App) => app.page.getByRole("img", { name: "QR code" });

test("the attendance tab records each code once and starts anew when pressed", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.attendance, os: "ios" });
  await tokenIsBuilt(app);
  // The tab is pressed before every scan, also when a result is already showing; that press is
  // what brings the scanner back.
  async function scanInTab(code: string) {
    await tab(app, "ScanPramb").click();
    await scanPicture(app, code);
  }
  await scanInTab(CODES["Plain attendance"]);
  await expect(result(app)).toContainText("Attendance recorded: Main gate");
  await app.screenshot("qr-result");
  await scanInTab(CODES["Enciphered attendance"]);
  await expect(result(app)).toContainText("Attendance recorded: Site office");
  await scanInTab(CODES["Leads on to a page"]);
  await expect(resultPage(app).getByText("Collect your badge at the desk.")).toBeVisible();
  // Three scans, three records, in the order they were made: the plain code gave LQR, the
  // enciphered one CHECKIN and the one leading to a page WELCOME. A code recorded twice would
  // lengthen the list.
  expect(server.state.attendance.map(({ type }) => type)).toEqual(["LQR", "CHECKIN", "WELCOME"]);

  await scanInTab(CODES["A business card"]);
  await app.expectRoute("BusinessCardDetails");
  await app.button("Back").last().click();
  await expect(app.text("1/1")).toBeVisible();
  await app.button("Back").click();
  await expect(app.button("Scan From Gallery")).toBeVisible();
  await app.screenshot("qr-tab");

  // Quotes, a backslash, a line break and markup in one text, to show that it reaches the result
  // page as plain characters.
  const hostile = `it's "x" \\');alert(1)//\n<b>bold</b>`;
  await scanPicture(app, hostile);
  // The raw `textContent` is compared because `toHaveText` would fold the line break into a space.
  // Had `<b>` become an element, its tags would be missing here.
  await expect.poll(() => result(app).textContent()).toBe(hostile);
  await app.answerAlert("Invalid QR Code.");
  await app.expectRoute("Home");
});

test("an offline scan survives a restart and is sent when the network returns", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.attendance });
  await tokenIsBuilt(app);
  await tab(app, "ScanPramb").click();
  await app.button("Close").click();
  await app.expectRoute("Home");

  await app.setNetwork("offline");
  await expect(app.text("Please check your internet connection.")).toBeVisible();
  await app.open("QRScanner", { openFrom: 2 });
  await scanPicture(app, CODES["Enciphered attendance"]);
  // Online, this code gave "Attendance recorded: Site office". Without a network no server can
  // answer, so the page shows the deciphered content itself.
  await expect(result(app)).toHaveText("Site office:*:0:*:CHECKIN");

  // The make-believe phone starts online, so its first replay has to fail.
  await server.control.failNextWithStatus("QR", 503);
  await app.reload();
  // Waiting for this one request makes sure the refused replay is over before the network is
  // switched. Otherwise the 503 could hit the replay that is meant to succeed.
  await expect.poll(() => server.control.requests("QR")).toHaveLength(1);
  // The phone is already online after the reload, so it has to go offline first for the return of
  // the network to be a change.
  await app.setNetwork("offline");
  await expect(app.text("Please check your internet connection.")).toBeVisible();
  await app.setNetwork("wifi");
  await app.answerAlert("Your offline record is sent !");
  // Exactly one record, although the scan was sent twice: the refused attempt left nothing behind.
  expect(server.state.attendance).toMatchObject([
    { record: expect.stringContaining("CHECKIN:*:0:*:0:*:1:*:") },
  ]);
});

test("a member creates an own card, edits it from its details and deletes it", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.ben });
  await app.open("BusinessCard");
  await expect(app.button("Create My Business Card")).toBeVisible();
  await app.screenshot("qr-no-card");
  await app.button("Create My Business Card").click();
  await app.button("Save").click();
  // The company code is not in this list, so the card can be saved without it, and it is added
  // later by editing.
  await app.answerAlert(
    /Please enter:\s+- Full Name\s+- Job Title\s+- Email\s+- Phone Number\s+- Company Name/,
  );
  // One-letter values are enough, which shows that the form asks for the fields to be filled but
  // does not check the form of an address or number.
  const typed = {
    "Full Name": "Ben",
    "Job Title": "Chef",
    Email: "b",
    "Phone Number": "1",
    "Company Name": "Wok",
  };
  for (const [label, text] of Object.entries(typed)) await app.field(label).fill(text);
  await app.screenshot("qr-form");
  await app.page.getByRole("radio", { name: "Template 3" }).click();
  await app.button("Save").click();
  await app.expectRoute("BusinessCardDetails", { isMyCard: true });
  const [added] = await server.control.requests("addBusinessCard");
  // `templateId` counts from zero, so "Template 3" is sent as 2. `type` 1 goes with an own card;
  // the received copies in the sharing test carry 2.
  expect(added?.body.businessCard).toEqual({
    id: "",
    name: "Ben",
    position: "Chef",
    email: "b",
    mobileNo: "1",
    companyName: "Wok",
    templateId: 2,
    type: 1,
  });

  await app.button("Edit").click();
  await app.field("Company Code").fill("123");
  await app.button("Save").click();
  await expect(app.text("Wok(123)")).toBeVisible();
  await app.button("Edit").click();
  await app.button("Delete This Card").scrollIntoViewIfNeeded();
  await app.screenshot("qr-form-end");
  await app.button("Delete This Card").click();
  await app.answerAlert("Confirm delete this card?", "Delete");
  await expect(app.button("Create My Business Card")).toBeVisible();
});

test("the card holder acts on the card in view, and steps back when the last one goes", async ({
  launch,
}) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("BusinessCard", { selectedTab: 1 });
  // Besides finding the card, the hover puts the mouse on it, which is where the drag below
  // begins.
  await app.text("Ravi Menon").hover();
  await app.screenshot("qr-holder");
  await app.page.mouse.down();
  // The movement is split into eight steps so that the page sees a drag in progress and not a
  // single jump. Ending at the left edge pulls the second card into view.
  await app.page.mouse.move(0, 280, { steps: 8 });
  await app.page.mouse.up();
  await expect(app.text("2/2")).toBeVisible();
  await app.button("Call").click();
  await expect
    .poll(() => app.evaluate(({ phone }) => phone.openedUrls))
    .toEqual(["tel:+60%2012%20555%200163"]);
  await app.button("Edit Card").click();
  await app.button("Delete This Card").click();
  await app.answerAlert("Confirm delete this card?", "Delete");
  await expect(app.text("1/1")).toBeVisible();
  // Card 2 of 2 was deleted, so the position has to fall back to the first card instead of
  // pointing past the end.
  await expect(app.text("Ravi Menon")).toBeVisible();
});

test("a shared card arrives whole through either scanner", async ({ launch, server }) => {
  const amira = await launch({ as: DEMO.amira });
  await amira.open("BusinessCard");
  await amira.button("Share").click();
  // The code is taken as pixels from the screen, so the whole way is covered, from drawing the
  // card as a code to reading it again.
  const picture = await shownCode(amira).screenshot();
  await amira.screenshot("qr-share");

  const ben = await launch({ as: DEMO.ben });
  // Shared by both scanners; `position` tells which card the holder should show and how many there
  // are, "1/1" after the first scan and "1/2" after the second.
  async function expectDetailsThenHolder(position: string) {
    await ben.expectRoute("BusinessCardDetails", { isMyCard: false });
    await expect(ben.text("Tasik Studio(20417-T)")).toBeVisible();
    await ben.screenshot("qr-details");
    await ben.button("Back").last().click();
    await expect(ben.text(position)).toBeVisible();
  }
  await ben.open("QRScanner", { openFrom: 2 });
  await scanPicture(ben, picture);
  await expectDetailsThenHolder("1/1");

  await ben.button("Add Business Card").click();
  await ben.button("Scan QR Code").click();
  await scanPicture(ben, "no card");
  await ben.answerAlert("Invalid QR Code.");
  // No scanner is opened again here: the one that refused the previous code must still be running
  // after its alert.
  await scanPicture(ben, picture);
  await expectDetailsThenHolder("1/2");

  // `flatMap` filters and unwraps in one pass: an empty array adds nothing, so what remains is the
  // cards of that owner.
  const cardsOf = (email: string) =>
    server.state.businessCards.flatMap(({ owner, card }) => (owner === email ? card : []));
  const copy = { ...cardsOf(DEMO.amira)[0], id: expect.any(Number), type: 2 };
  // Scanning the same card twice keeps two entries. Both equal the sender's card in everything but
  // the id, which may be any number, and the type.
  expect(cardsOf(DEMO.ben)).toEqual([copy, copy]);
});

test("Android's back key closes the card scanner, and then the screen under it", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("BusinessCard", { selectedTab: 1 });
  await app.button("Add Business Card").click();
  await app.button("Scan QR Code").click();
  await expect(app.button("Scan From Gallery")).toBeVisible();
  // Escape plays the back key. The route must still be BusinessCard afterwards, so the first press
  // closes the scanner and leaves its screen open.
  await app.page.keyboard.press("Escape");
  await app.expectRoute("BusinessCard");
  await app.leaveByBackKey();
  await app.expectRoute("Home");
});

test("the member's own code deciphers to their e-mail", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira, os: "ios" });
  await app.open("MyQRScreen");
  await expect(shownCode(app).locator("img")).toBeVisible();
  await app.screenshot("qr-mine");
  const picture = await shownCode(app).screenshot();

  // The attendance scanner makes nothing of this code, but shows what it has read.
  await app.open("QRScanner", { openFrom: 2 });
  await scanPicture(app, picture);
  await expect
    .poll(async () => decipherAes((await result(app).textContent()) ?? "", QR_KEY))
    .toBe(DEMO.amira);
});

test("a scanned e-mail opens the private chat with that member", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.noah });
  // The chat connection is made in the background after launch, so it is awaited before a scan
  // that should lead to a chat.
  await expect.poll(() => server.control.isChatConnected(DEMO.noah)).toBe(true);
  await app.open("QRScanner", { openFrom: 1 });
  await scanPicture(app, "no address");
  await app.answerAlert("Invalid QR Code. Please try again.");
  await scanPicture(app, "nobody@example.com");
  await app.answerAlert("Failed to create chat as this user is not zarnel user.");
  await app.expectRoute("Home");

  // The unknown member's alert led Home, unlike the unreadable code before it, which left the
  // scanner open. So it has to be opened once more.
  await app.open("QRScanner", { openFrom: 1 });
  await scanPicture(app, DEMO.farid);
  await app.expectRoute("GroupTalkChatView", { roomSeqId: DEMO.farid, isFromQRScan: true });
});

test("the emergency screen takes a hold and a timer", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("Sirenta");
  await app.button("SOS").hover();
  await app.page.mouse.down();
  // The wait for this message is what keeps the button held down. Releasing the mouse any earlier
  // would cut the hold short.
  await expect(app.text("Emergency signal sent!")).toBeVisible();
  await app.page.mouse.up();
  await app.screenshot("qr-sirenta");
  // A plain click presses and releases at once, far below the three seconds, so the hint appears
  // in place of a signal.
  await app.button("SOS").click();
  await expect(app.text(/^Press for 3 seconds/)).toBeVisible();

  await app.button("Timer").click();
  await expect(app.button("SOS")).toBeHidden();
  await app.screenshot("qr-timer");
  // The end time depends on the clock, so only its form is fixed, as in "End 2031 Mar 05 09:30".
  await app.button(/^End \d{4} [A-Z][a-z]{2} \d\d \d\d:\d\d$/).click();
  await app.button("Done").click();
  await app.button("Set").click();
  await app.button("On").click();
  await expect(app.button("Timer")).toBeVisible();

  await app.button("Add").click();
  await expect(app.text("No list available")).toBeVisible();
  await app.screenshot("qr-contacts");
});
