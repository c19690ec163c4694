/*
 * Plays both sides of a chat room: texts, files, voice messages, forwards, a chatbot and an item's
 * card, with the sender and the receiver in browsers of their own. The first three tests run once
 * for a private chat and once for a talk, through two openers of the same shape. Outages, mutings
 * and broken downloads are set up on the server or in the page's routes, and must be in place
 * before the message they are meant for. Bubbles are listed newest first, which the order of the
 * expected texts relies on. The last tests follow the navigation stack, where one room may lie
 * over another.
 */
import { TALK } from "../devserver/chat/demoTalks";
import { COMMUNITY, LAKESIDE_BOT_ID } from "../devserver/community/demoCommunities";
import { encipherChatText } from "../devserver/core/ciphers";
import { sharedSettings } from "../devserver/core/sharedSettings";
import { DEMO } from "../devserver/members/demoMembers";
import { scenePicture } from "../devserver/pictures/names";
import type { App } from "./support/App";
import {
  bubbles,
  chooseFromMenu,
  filmedVideo,
  markOf,
  openPrivateChat,
  openTalk,
  write,
} from "./support/chatSteps";
import { demoPicture } from "./support/demoPicture";
import type { Handle } from "./support/inPage/handle";
import { expect, test } from "./support/journey";

const { amira, ben, chloe, dewi } = DEMO;
/**
 * Both openers are called with a peer; the talk has no use for it and drops it.
 */
const ROOMS = {
  "a private chat": (app: App, peer: string) => openPrivateChat(app, peer),
  "a group talk": (app: App) => openTalk(app),
};
const checkbox = (app: App, name: RegExp) => app.page.getByRole("checkbox", { name });
const tab = (app: App, name: string) => app.page.getByRole("dialog").getByRole("tab", { name });

const attach = (app: App, file: Parameters<App["pickFile"]>[0], ...choices: string[]) =>
  app.pickFile(file, async () => {
    // The taps run inside `pickFile`, as the last of them opens the file dialog that it answers.
    // "Attach" comes first, then the choices in the order given.
    for (const choice of ["Attach", ...choices]) await app.button(choice).click();
  });

/** A message comes first, and its file after it. */
async function filesArrived(app: App, count: number) {
  // Runs inside the page, so it can use nothing but the handle it receives.
  const received = async ({ files }: Handle) => {
    // The folder does not exist before the first file, which counts as no rooms.
    const rooms = await files.list("/documents/zarnel/Chat").catch(() => []);
    // Rooms have a folder each. Two rooms with one and two files give 3.
    return (await Promise.all(rooms.map(({ path }) => files.list(path)))).flat().length;
  };
  await expect.poll(() => app.evaluate(received)).toBe(count);
}

for (const [kind, open] of Object.entries(ROOMS)) {
  test(`texts cross ${kind} once and in order, also past an outage, and can be answered and deleted`, async ({
    launch,
    server,
  }) => {
    // Empties what waits for the members, so that the rooms start without bubbles and counts can
    // be exact.
    server.state.heldPackets = {};
    const [app, peer] = await Promise.all([launch({ as: amira }), launch({ as: ben })]);
    await Promise.all([open(app, ben), open(peer, amira)]);
    await write(app, "Hello there");
    await expect(markOf(bubbles(app), "Sent")).toBeVisible();
    await expect(bubbles(peer)).toHaveCount(1);

    await server.control.setReachable(false);
    for (const text of ["First", "Second", "Third"]) await write(app, text);
    await expect(markOf(bubbles(app), "Pending")).toHaveCount(3);
    // The peer leaves before the server is back, so the three texts are sent while it is away and
    // have to be caught up on its return.
    await peer.setAppState("background");
    await server.control.setReachable(true);
    // The three that were pending and the first greeting.
    await expect(markOf(bubbles(app), "Sent")).toHaveCount(4);
    await peer.setAppState("active");
    // Checks number and order in one: a text that came twice would make a fifth bubble.
    await expect(bubbles(peer)).toHaveText([/Third/, /Second/, /First/, /Hello there/]);

    await chooseFromMenu(peer, bubbles(peer).getByText("Hello there"), "Reply");
    await expect(peer.field("Type a message")).toBeFocused();
    await write(peer, "See www.example.com.");
    // The quote's author, the quoted text and the reply stand without spaces between them. The
    // author reads "You" because Amira is looking at her own words.
    await expect(bubbles(app).first()).toContainText("YouHello thereSee");
    await bubbles(app).getByRole("link").click();
    await chooseFromMenu(app, bubbles(app).getByText("First"), "Copy");
    // The full stop that ends the sentence is not part of the opened address, and the scheme has
    // been added to it.
    await expect
      .poll(() => app.evaluate(({ phone }) => [phone.clipboard, ...phone.openedUrls]))
      .toEqual(["First", "https://www.example.com"]);

    await chooseFromMenu(app, bubbles(app).getByText("Second"), "Delete");
    await app.button("Delete For Everyone").click();
    await expect(bubbles(peer, "This message was deleted")).toBeVisible();
    await chooseFromMenu(app, bubbles(app).getByText("Third"), "Delete");
    await app.button("Delete For Me").click();
    // "Second" was deleted for everyone and leaves a notice in its place; "Third" was deleted for
    // Amira alone and leaves no trace on her side.
    const left = [/See www/, /This message was deleted/, /First/, /Hello there/];
    await expect(bubbles(app)).toHaveText(left);
    await peer.screenshot(`chat texts in ${kind}`);

    await app.reload();
    // After the reload the same four must come back in the same order, so both deletions were
    // stored.
    await open(app, ben);
    await expect(bubbles(app)).toHaveText(left);
  });

  test(`a picture and a video cross ${kind}`, async ({ launch, server }) => {
    server.state.heldPackets = {};
    const [app, peer] = await Promise.all([launch({ as: amira, os: "ios" }), launch({ as: ben })]);
    await Promise.all([open(app, ben), open(peer, amira)]);

    await attach(app, await demoPicture(server), "Photo & Video Library", "Choose Photo from library...");
    await app.button("Done").click();
    await peer.button("Photo").click();
    await expect(peer.text("1 / 1")).toBeVisible();
    await peer.button("Download").click();
    await peer.answerAlert("Image is saved successfully.");
    await peer.button("Close").click();

    await attach(app, await filmedVideo(app), "Photo & Video Library", "Choose Video from library...");
    // The preview image shows that the video has arrived far enough to be tapped.
    await expect(peer.button("Video").locator("img")).toBeVisible();
    await peer.button("Video").click();
    const video = peer.page.getByRole("dialog").locator("video");
    // A player that is merely shown stays at 0, so the time tells that it really plays.
    await expect
      .poll(() => video.evaluate((player: HTMLVideoElement) => player.currentTime))
      .toBeGreaterThan(0);
    await peer.button("Close").click();
    await peer.screenshot(`chat pictures in ${kind}`);

    await expect(markOf(bubbles(app), "Sent")).toHaveCount(2);
    await app.button("Video").click();
    // The sender runs as iOS, where the video itself fills the screen, while the peer plays it in
    // a dialog.
    await expect.poll(() => app.page.evaluate(() => document.fullscreenElement?.tagName)).toBe("VIDEO");
  });

  test(`a document and a voice message cross ${kind}`, async ({ launch, server }) => {
    server.state.heldPackets = {};
    const [app, peer] = await Promise.all([launch({ as: amira, os: "ios" }), launch({ as: ben })]);
    await Promise.all([open(app, ben), open(peer, amira)]);

    const report = { name: "report.v2.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF") };
    await attach(app, report, "Document");
    await expect(peer.button("report.v2.pdf")).toContainText("PDF");

    // The pointer must be over the button before it is pressed, as a bare press happens wherever
    // the mouse is.
    await app.button("Hold to record").hover();
    await app.page.mouse.down();
    // For texts that stay only a second, as `expect` looks no more often than that.
    await app.text("0:02").waitFor();
    // Letting go ends the recording and sends it.
    await app.page.mouse.up();
    await expect(markOf(bubbles(app), "Sent")).toHaveCount(2);

    await peer.button("report.v2.pdf").click();
    await expect
      .poll(() => peer.evaluate(({ phone }) => phone.openedFiles.join()))
      .toMatch(/\/report\.v2\.pdf$/);
    // The document and the voice message must both be on the peer's phone before the second one is
    // played.
    await filesArrived(peer, 2);
    await peer.button("Play").click();
    // The counter proves that the sound runs; the return of the Play button then shows that it
    // ended by itself.
    await peer.text("0:01").waitFor();
    await expect(peer.button("Play")).toBeVisible();
    await peer.screenshot(`chat files in ${kind}`);

    await app.button("Hold to record").hover();
    await app.page.mouse.down();
    await app.text("0:01").waitFor();
    // Sliding to the left with the button held down turns the recording into a cancelled one,
    // which letting go throws away.
    await app.page.mouse.move(100, 785, { steps: 4 });
    await expect(app.text("Cancelling")).toBeVisible();
    await app.screenshot("chat recording");
    await app.page.mouse.up();
    // Messages arrive in order, so a recording sent by mistake would come before this text. Three
    // bubbles mean the document, the first voice message and the text.
    await write(app, "That is all");
    await expect(bubbles(peer).first()).toContainText("That is all");
    await expect(bubbles(peer)).toHaveCount(3);
  });
}

test("a file that broke off comes on a tap, and a refused message waits until its member sends it again", async ({
  launch,
  server,
}) => {
  server.state.heldPackets = {};
  const [app, peer] = await Promise.all([launch({ as: DEMO.amira }), launch({ as: DEMO.ben })]);
  await Promise.all([openTalk(app), openTalk(peer)]);
  const files = /type=download.*pdf/;
  // The peer fetches a file by itself when the message arrives, so the block must stand before
  // anything is sent.
  await peer.page.route(files, (route) => route.abort());
  // Started without await, ahead of the sending, so that the failure cannot slip by unheard.
  const brokenOff = peer.page.waitForEvent("requestfailed", (request) => files.test(request.url()));
  const report = { name: "report.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF") };
  await attach(app, report, "Document");
  await expect(peer.button("Download")).toContainText("report.pdf");
  // The first attempt has to fail before the block is lifted, or it might still succeed and no tap
  // would be needed.
  await brokenOff;
  await peer.screenshot("chat missing file");
  await peer.page.unroute(files);
  await peer.button("Download").click();
  await expect(peer.button("report.pdf")).toContainText("PDF");

  const FileName = scenePicture("lake", 3);
  await peer.page.route(new RegExp(FileName), (route) => route.abort());
  server.chat.send(DEMO.ben, {
    ProtocolType: 10,
    MessageID: "no preview",
    CommunityID: 2,
    TopicID: TALK.committee,
    From: DEMO.amira,
    MessageType: 2,
    FileName,
  });
  // A picture whose address is blocked offers Reload, and the same tap brings it once the route is
  // gone.
  await expect(peer.button("Reload")).toBeVisible();
  await peer.page.unroute(new RegExp(FileName));
  await peer.button("Reload").click();
  await expect(peer.button("Photo")).toBeVisible();

  // The server's own record, changed in place. The peer's app is not told of it, so its text field
  // stays open and the refusal comes from the server.
  const member = server.state.talks
    .find(({ id }) => id === TALK.committee)
    ?.members.find(({ email }) => email === DEMO.ben);
  Object.assign(member ?? {}, { muted: true });
  // The answer's alert may cover the room before the message is seen there.
  for (const text of ["Can you hear me?", "Never mind"]) {
    await peer.field("Type a message").fill(text);
    await peer.button("Send").click();
    await peer.answerAlert(/./);
  }
  const resend = peer.button("Not sent. Send again");
  // Both refused messages wait side by side. Deleting one must take its resend button away and
  // leave the other's.
  await expect(resend).toHaveCount(2);
  await chooseFromMenu(peer, bubbles(peer).getByText("Never mind"), "Delete");
  await peer.button("Delete For Everyone").click();
  await expect(bubbles(peer, "This message was deleted")).toBeVisible();
  await expect(resend).toHaveCount(1);
  await peer.screenshot("chat not sent");
  // The mute is lifted before the tap; otherwise the server would refuse the message again.
  Object.assign(member ?? {}, { muted: false });
  await resend.click();
  await expect(bubbles(app, "Can you hear me?")).toBeVisible();
  await expect(resend).toHaveCount(0);
});

test("a video that cannot be played leaves the room as it was", async ({ launch, server }) => {
  const packet = { ProtocolType: 23, MessageID: "broken", From: ben, MessageType: 4 };
  // A picture's name in a message that is shown as a video, so the player gets a file it cannot
  // play.
  const FileName = scenePicture("lake");
  server.state.heldPackets = { [amira]: { "SOCIALCHAT:broken": { ...packet, FileName } } };
  const app = await launch({ as: amira });
  // The file has to be stored before the tap, so that the error comes from playing and not from a
  // download under way.
  await filesArrived(app, 1);
  await openPrivateChat(app, ben);
  await app.button("Video").click();
  const video = app.page.getByRole("dialog").locator("video");
  // The error is undefined until the player gives up, which is what the poll waits for.
  await expect.poll(() => video.evaluate((player: HTMLVideoElement) => player.error?.code)).toBeDefined();
  await app.button("Close").click();
  await expect(app.button("Video")).toBeVisible();
});

test("a long room jumps to an old message, scrolls to its start and keeps the draft", async ({
  launch,
  server,
}) => {
  const packets = Array.from({ length: 130 }, (_, index) => ({
    ProtocolType: 23,
    MessageID: `long-${index}`,
    SequenceID: index + 1,
    From: ben,
    MessageType: index === 129 ? 6 : 1,
    ParentMessageID: index === 129 ? "long-60" : "",
    Message: encipherChatText(`Line ${index}.`, sharedSettings.chatKey),
    ServerUTC: new Date().toISOString(),
  }));
  server.state.heldPackets = {
    [amira]: Object.fromEntries(packets.map((packet) => [`SOCIALCHAT:${packet.MessageID}`, packet])),
  };
  const app = await launch({ as: amira });
  // All lines must have been handed over before the room opens.
  await expect.poll(() => server.state.heldPackets[amira]).toEqual({});
  await openPrivateChat(app, ben);

  await app.button(/Line 60\./).click();
  const highlighted = app.page.locator('[aria-current="true"]');
  await expect(highlighted).toContainText("Line 60.");
  await expect(highlighted).toBeInViewport();
  // The mark on the found message goes away without a tap.
  await expect(highlighted).toHaveCount(0);

  await expect(async () => {
    await app.page.getByRole("log").evaluate((list) => list.scrollBy(0, list.scrollHeight));
    await expect(bubbles(app, "Line 0.")).toBeInViewport({ timeout: 300 });
  }).toPass({ intervals: [50] });
  await app.button("Scroll to bottom").click();
  await expect(bubbles(app, "Line 129.")).toBeInViewport();

  await app.button("Ben Tan").click();
  await expect(app.text("1 / 1")).toBeVisible();
  await app.button("Close").click();
  await app.open("ChatContactList");
  await app.expectRoute("ChatContactList");
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  await expect(bubbles(app, "Line 117.")).toBeInViewport();

  await app.field("Type a message").fill("hello ");
  await app.button("Back").click();
  // Waits until the old room is gone; the field found next then belongs to the new one and shows
  // the stored draft.
  await expect(app.field("Type a message")).toHaveCount(0);
  await openPrivateChat(app, ben);
  // The draft comes back without the space at its end.
  await expect(app.field("Type a message")).toHaveValue("hello");
});

test("a picture is forwarded to targets on all three tabs, and a single chat takes the room's place", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: amira });
  await openPrivateChat(app, chloe);
  // Her name comes with the record that adding her needs.
  await expect(app.text("Chloe Lim")).toBeVisible();
  await app.button("Add contact").click();
  await app.answerAlert("has been added to your contact");
  await expect(app.button("Add contact")).toHaveCount(0);
  await app.button("Back").click();
  await openTalk(app, TALK.neighbours);
  await expect(bubbles(app)).toHaveCount(4);
  await app.screenshot("chat talk");

  await chooseFromMenu(app, app.button("Photo"), "Forward");
  // Nothing is chosen yet, so there is nobody to forward to.
  await expect(app.button("Forward")).toBeDisabled();
  await checkbox(app, /Dewi/).click();
  await tab(app, "My Contact").click();
  await checkbox(app, /Chloe/).click();
  await app.screenshot("chat forward contacts");
  // Starts a pull on a row of the contact list. The refresh it sets off must not undo the tick on
  // Chloe.
  await app.page.getByRole("dialog").getByRole("button", { name: "Ben Tan" }).hover();
  await app.page.mouse.down();
  await app.page.mouse.move(190, 805, { steps: 8 });
  const pullSpinner = app.page.getByRole("dialog").getByRole("progressbar");
  // Looked for while the mouse is still down; the release ends the pull, and the spinner goes when
  // the refresh is over.
  await expect(pullSpinner).toBeVisible();
  await app.page.mouse.up();
  await expect(pullSpinner).toBeHidden();
  await expect(checkbox(app, /Chloe/)).toBeChecked();
  await tab(app, "Group Talk").click();
  await app.field("Search").fill("SUNDAY");
  await checkbox(app, /Sunday/).click();
  await app.screenshot("chat forward talks");
  await tab(app, "My Contact").click();
  // What is chosen waits while a notification leads elsewhere.
  await app.evaluate(({ NavigationService }) =>
    NavigationService.push("MarketPlaceItemDetails", { itemId: 1 }),
  );
  // The dialog belongs to the room, so it is hidden while another screen lies above and returns
  // with its ticks.
  await expect(app.button("Forward")).toHaveCount(0);
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  await expect(checkbox(app, /Chloe/)).toBeChecked();
  await app.button("Forward").click();
  // Packets to a member carry To, those to a talk TopicID. Sorting makes the check independent of
  // the order in which they were sent.
  const forwardsOf = async (type: number) =>
    (await server.control.packets(type)).map(({ packet }) => packet.To ?? packet.TopicID).sort();
  await expect.poll(() => forwardsOf(22)).toEqual([chloe, dewi]);
  await expect.poll(() => forwardsOf(9)).toEqual([TALK.sundayRun]);

  await chooseFromMenu(app, app.text(/otters this morning/), "Forward");
  await tab(app, "Group Talk").click();
  // A second forward starts afresh, without the search and the ticks of the first.
  await expect(app.field("Search")).toHaveValue("");
  await expect(checkbox(app, /Sunday/)).not.toBeChecked();
  await tab(app, "Message").click();
  await checkbox(app, /Dewi/).click();
  await app.button("Forward").click();
  // With several targets the room stayed open; with a single one its chat takes over.
  await app.expectRoute("GroupTalkChatView", { roomSeqId: dewi });
  // Dewi was among the targets both times, so her chat holds the picture and the text.
  await expect(bubbles(app, "Forwarded")).toHaveCount(2);
});

test("a chatbot speaks first, answers its chips and starts over when cleared", async ({ launch }) => {
  const app = await launch({ as: amira });
  await app.open("GroupTalkChatView", {
    isChatbot: true,
    chatbotId: `CBot${LAKESIDE_BOT_ID}.chatbot`,
    topicId: LAKESIDE_BOT_ID,
    community: { cmntId: COMMUNITY.lakeside },
  });
  // A list of one pattern also demands exactly one bubble: the greeting, before Amira has written
  // anything.
  await expect(bubbles(app)).toHaveText([/Hello Amira/]);
  await expect(app.button("Attach")).toHaveCount(0);
  await app.button("Opening hours").click();
  // The tapped chip appears as her own message, with the bot's answer above it in the order of the
  // list.
  await expect(bubbles(app)).toHaveText([/clubhouse/, /Opening hours/, /Hello Amira/]);
  await app.screenshot("chat bot");
  await app.button("Clear").click();
  // Clearing removes the conversation, and the greeting comes again in its place.
  await expect(bubbles(app)).toHaveText([/Hello Amira/]);
});

test("an item's card precedes the first message, a notification opens the room, and bubbles vanish", async ({
  launch,
  server,
}) => {
  server.state.heldPackets = {};
  const [app, seller] = await Promise.all([launch({ as: amira }), launch({ as: ben })]);
  const marketPlaceItem = { itemId: 1, name: "Canoe", amount: 1234.5, images: [scenePicture("lake")] };
  await app.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId: ben, marketPlaceItem });
  // The card shows the amount as it was passed, 1234.5; the message made from it, checked below,
  // reads RM 1,234.50.
  await expect(app.button(/Canoe/)).toHaveText("Canoe1234.5");
  await app.screenshot("chat item");
  await app.button("Is this still available?").click();

  await expect.poll(() => seller.evaluate(({ phone }) => phone.notifications.length)).toBeGreaterThan(0);
  // Tapping the notification is the seller's one way into the room here, so it must carry the
  // right chat.
  await seller.evaluate(({ phone }) => phone.notifications[0]?.tap());
  await seller.expectRoute("GroupTalkChatView", { roomSeqId: amira });
  // One tap sent two messages, with the card as the older of them.
  await expect(bubbles(seller)).toHaveText([/still available/, /CanoeRM 1,234.50/]);

  // What is written from here on is a bubble that vanishes once its reader has left the room.
  await app.page.getByRole("switch", { name: "Bubble chat" }).click();
  await write(app, "Between us: 900?");
  await expect(bubbles(seller, "Between us")).toBeVisible();
  await write(seller, "Let me think about it.\nI will tell you tomorrow.");
  await chooseFromMenu(app, bubbles(app).getByText("Canoe"), "Reply");
  await app.field("Type a message").fill("A longer text that needs more than one line of the field");
  await app.screenshot("chat bubble mode");
  await seller.button("Back").click();
  await openPrivateChat(seller, amira);
  // Four messages were exchanged and three are left: "Between us" has gone, while the seller's own
  // answer, written without the switch, remains.
  await expect(bubbles(seller)).toHaveText([/Let me think/, /still available/, /Canoe/]);
  // On the writer's side the stay in the background does the same, and it also turns the switch
  // off.
  await app.setAppState("background");
  await app.setAppState("active");
  await expect(bubbles(app)).toHaveCount(3);
  await expect(app.page.getByRole("switch", { name: "Bubble chat" })).not.toBeChecked();
});

test("the server opens and closes a page over the room, and only a talk's last admin cannot leave", async ({
  launch,
  server,
}) => {
  const [app, peer] = await Promise.all([launch({ as: amira }), launch({ as: ben, os: "ios" })]);
  await Promise.all([openTalk(app), openTalk(peer)]);
  await expect(app.button("Residents' committee")).toBeVisible();
  await expect(peer.text(/created this group/)).toHaveCount(1);

  const page = app.page.locator("iframe").filter({ visible: true });
  const URL = `${server.origin}/pages/lantern-festival`;
  await server.control.sendPacket(amira, {
    ProtocolType: 24,
    URL,
    Width: 250,
    Height: 250,
    Top: 100,
    Left: 50,
  });
  // Top is left out of the comparison, as `toMatchObject` checks just the fields it is given.
  await expect.poll(() => page.boundingBox()).toMatchObject({ x: 50, width: 250, height: 250 });
  await server.control.sendPacket(amira, { ProtocolType: 26 });
  await expect(page).toHaveCount(0);

  for (const member of [app, peer]) {
    // The draft is typed before the attempt to leave, so that the refused member can be seen to
    // keep it.
    await member.field("Type a message").fill("Half a thought");
    await member.button("More").click();
    await expect(member.button("Leave This Group Talk")).toBeVisible();
    // Amira is an admin and may edit the talk; Ben is not and must not see the entry.
    await expect(member.button("Edit Group Talk Info")).toHaveCount(member === app ? 1 : 0);
    await member.button("Leave This Group Talk").click();
    await member.answerAlert("Are you sure to leave group ?", "Yes");
  }
  await app.answerAlert("You need to assign at least one admin");
  // Ben's departure goes through: his room stays open but has lost its menu, and Amira's shows one
  // notice.
  await expect(peer.text(/no longer a participant/)).toBeVisible();
  await expect(peer.button("More")).toHaveCount(0);
  await expect(app.text(/leave the group/)).toHaveCount(1);
  await expect(app.field("Type a message")).toHaveValue("Half a thought");
  await peer.screenshot("chat left");
});

test("the text of a received picture stands under it", async ({ launch, server }) => {
  server.state.heldPackets = {};
  const app = await launch({ as: amira });
  await openPrivateChat(app, ben);
  // The packet is meant for a live connection, so the app has to be connected before it is sent.
  await expect.poll(() => server.control.isChatConnected(amira)).toBe(true);
  await server.control.sendPacket(amira, {
    ProtocolType: 23,
    MessageID: "captioned",
    From: ben,
    MessageType: 2,
    FileName: `${scenePicture("lake")}|${scenePicture("lake")}`,
    Message: encipherChatText("From my window", sharedSettings.chatKey),
    ServerUTC: new Date().toISOString(),
  });
  await expect(bubbles(app)).toContainText("From my window");
  await expect(bubbles(app).getByRole("button", { name: "Photo" })).toBeVisible();
  await app.screenshot("chat caption");
});

test("a room that is opened over another inherits neither its kind nor its item", async ({ launch }) => {
  const app = await launch({ as: amira });
  const marketPlaceItem = { itemId: 1, name: "Canoe", amount: 900 };
  await app.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId: ben, marketPlaceItem });
  await expect(app.button(/Canoe/)).toBeVisible();
  // Opens a talk on the route that is already showing the private chat. The new params mention
  // neither the chat's kind nor the item, so anything left over from the old ones would bring the
  // canoe back.
  await app.evaluate(
    ({ NavigationService }, params) => NavigationService.navigate("GroupTalkChatView", params),
    { isGroupTalk: true, topicId: TALK.committee, community: { cmntId: COMMUNITY.lakeside } },
  );
  await expect(app.button("Residents' committee")).toBeVisible();
  await expect(app.button(/Canoe/)).toHaveCount(0);
});

test("a new chat leads back past the contact list to the chat below it", async ({ launch }) => {
  const app = await launch({ as: amira });
  await app.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId: chloe });
  await app.open("ChatContactList");
  // The new chat takes the contact list's place in the stack, so Back reaches Chloe's chat without
  // passing the list.
  await app.button("Ben Tan").click();
  await app.expectRoute("GroupTalkChatView", { roomSeqId: ben });
  await app.button("Back").click();
  await app.expectRoute("GroupTalkChatView", { roomSeqId: chloe });
});

test("a room that is opened once more still leads back to the list below it", async ({ launch }) => {
  const app = await launch({ as: amira });
  await app.open("ChatLanding");
  await app.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId: ben });
  await app.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId: ben, isFromAddContact: true });
  // Waits for the second set of params, which shows that the second opening has been handled
  // before Back is tapped.
  await app.expectRoute("GroupTalkChatView", { isFromAddContact: true });
  await app.button("Back").click();
  // A single Back is enough, so the repeated opening left no second copy of the room on the stack.
  await app.expectRoute("ChatLanding");
});
