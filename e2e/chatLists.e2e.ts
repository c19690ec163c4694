/*
 * Drives the chat landing, a community's talk tab, the contact picker and the forms for talks,
 * often with a second member whose screen must follow. Helpers find tabs, rows and swipe buttons,
 * and the tests combine them with the shared chat steps. Many tests end by counting the packets
 * the server received, which shows whether a list was asked for once or a refusal came from the
 * app itself. Where exact counts matter, the server's held packets are emptied before the launch.
 */
import { TALK } from "../devserver/chat/demoTalks";
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { openSignIn, signIn } from "./support/accountSteps";
import { bubbles, chooseFromMenu, markOf, openPrivateChat, openTalk, write } from "./support/chatSteps";
import { demoPicture } from "./support/demoPicture";
import { expect, test } from "./support/journey";

const { amira, ben, chloe } = DEMO;
const ONLY_ADMIN = /assign at least one admin/;

/**
 * The unread count stands in front of the name, as in "2Message", so the pattern is tied to the
 * end alone. Screens lower in the stack may hold a tab of the same name, hence the filter.
 */
const tab = (app: App, name: string) =>
  app.page.getByRole("tab", { name: new RegExp(`${name}$`) }).filter({ visible: true });
/**
 * A listed room has one such button, so their number is the number of rows. The final dot asks for
 * a room's name after the verb and keeps a plain "Delete" out.
 */
const swipeButtons = (app: App) => app.button(/^(Leave|Delete) ./);
const tick = (app: App, name: string) => app.page.getByRole("checkbox", { name });

async function openLanding(app: App, name = "Group Talk") {
  await app.open("ChatLanding");
  await tab(app, name).click();
}

async function openCommunityTalks(app: App, cmnt: { cmntId: number; cmntTitle: string; role: string }) {
  await app.open("Community", { cmnt });
  await app.page.getByLabel("Group Talk", { exact: true }).filter({ visible: true }).click();
}

async function swipe(app: App, room: string, action: "Leave" | "Delete") {
  // Hovering scrolls the row into view first, so the box is measured where the drag will take
  // place.
  await app.button(room).hover();
  const { x = 0, y = 0 } = (await app.button(room).boundingBox()) ?? {};
  await app.page.mouse.move(x + 250, y + 20);
  await app.page.mouse.down();
  // Drags 150 pixels to the left in five moves, from x + 250 to x + 100; a single jump would give
  // the row no movement to follow.
  await app.page.mouse.move(x + 100, y + 20, { steps: 5 });
  await app.page.mouse.up();
  await app.button(`${action} ${room}`).click();
  await app.answerAlert(`Are you sure to ${action.toLowerCase()}`, "Yes");
}

async function leaveAndDelete(app: App, room: string) {
  // The order matters: a room offers Leave while its member belongs to it, and Delete once they
  // have left. In between the row stays, with the notice as its text.
  await swipe(app, room, "Leave");
  await expect(app.button(room)).toContainText("You leave the group");
  await swipe(app, room, "Delete");
  await expect(app.button(room)).toBeHidden();
}

async function search(app: App, text: string) {
  await app.field("Search").fill(text);
  await app.field("Search").press("Enter");
}

test("the landing fetches talks once, pages, follows arrivals and searches both tabs", async ({
  launch,
  server,
}) => {
  const [app, peer] = await Promise.all([launch({ as: amira }), launch({ as: ben })]);
  await app.button("Chat").click();
  await expect(tab(app, "Message")).toHaveText("2Message");
  await expect(tab(app, "Group Talk")).toHaveText("5Group Talk");
  await app.screenshot("chat-messages");

  await tab(app, "Group Talk").click();
  // The first page holds fifteen rows. Bringing the last of them into view loads the next, where
  // "Helping hands" is found.
  await expect(swipeButtons(app)).toHaveCount(15);
  await app.screenshot("chat-talks");
  await swipeButtons(app).last().scrollIntoViewIfNeeded();
  await expect(app.button("Helping hands")).toBeAttached();

  await openTalk(peer);
  await write(peer, "Minutes are out");
  // The new message moves its talk to the top, puts a 1 before its title and raises the tab from 5
  // to 6.
  await expect(swipeButtons(app).first()).toHaveAccessibleName("Leave Residents' committee");
  await expect(app.button("Residents' committee")).toContainText(/^1Residents.*Minutes are out$/);
  await expect(tab(app, "Group Talk")).toHaveText("6Group Talk");

  await app.reload();
  await openLanding(app);
  await expect(tab(app, "Group Talk")).toHaveText("6Group Talk");
  await app.button("Residents' committee").click();
  await expect(bubbles(app, "Minutes are out")).toBeVisible();
  await app.button("Back").click();
  // Reading the talk takes its one message off the tab again, from 6 to 5.
  await expect(tab(app, "Group Talk")).toHaveText("5Group Talk");
  await expect(app.button("Residents' committee")).toContainText(/^Residents/);
  // The landing was opened twice with a reload between, yet one packet of type 21 was sent, so the
  // second list came from the phone.
  expect(await server.control.packets(21)).toHaveLength(1);

  await chooseFromMenu(peer, bubbles(peer).getByText("Minutes are out"), "Delete");
  await peer.button("Delete For Everyone").click();
  await expect(app.button("Residents' committee")).toContainText(/deleted this message$/);

  // Capitals must not matter. The search holds for both tabs: it leaves the talks empty and still
  // finds Dewi's chat under Message.
  await search(app, "DEWI");
  await expect(app.text("No list available")).toBeVisible();
  await tab(app, "Message").click();
  await swipe(app, "Dewi Lestari", "Delete");
  await expect(app.text("No list available")).toBeVisible();
  // The unread messages went with the deleted chat, so the label has lost its 2.
  await expect(tab(app, "Message")).toHaveText("Message");
  await search(app, "run");
  await tab(app, "Group Talk").click();
  await expect(swipeButtons(app)).toHaveCount(2);
  await app.button("Clear").click();
  await expect(app.button("Good neighbours")).toBeVisible();

  await app.setAppState("background");
  // One day further on, set while the app is in the background. No new message arrives, so the
  // label can change to "Yesterday" just because the return works it out anew.
  await app.page.clock.setFixedTime(Date.now() + 24 * 3_600_000);
  await app.setAppState("active");
  await expect(app.button("Residents' committee")).toContainText("Yesterday");
});

test("a synced friend is written to, and the chat is there for the same member only", async ({
  launch,
  server,
}) => {
  server.state.heldPackets = {};
  // Written as a local number, while the member is known as +60123450002. The sync has to match
  // the two, and the phone's own name for him wins over his profile's.
  const contacts = [{ name: "Benny next door", phoneNumbers: ["012 345 0002"], emails: [] }];
  const app = await launch({ as: amira, phone: { contacts } });
  await openLanding(app, "Message");
  await app.button("New chat").click();
  await app.button("Create New Chat").click();
  await app.button("Invite").click();
  // The list of shares is empty until the tap has been handled; the optional access lets the poll
  // wait.
  await expect.poll(() => app.evaluate(({ phone }) => phone.shares[0]?.message)).toContain("Join me");
  await expect(app.button("Benny next door")).toBeVisible();
  await app.screenshot("chat-picker");
  await app.button("Benny next door").click();
  await write(app, "Got a ladder?");
  await expect(markOf(bubbles(app), "Sent")).toBeVisible();
  await app.button("Back").click();
  await app.expectRoute("ChatLanding");
  await expect(app.button("Benny next door")).toContainText("Got a ladder?");

  await app.open("PrivateChatRoomInfo", { roomSeqId: ben });
  await expect(app.text("+60123450002")).toBeVisible();
  await app.screenshot("chat-contact");
  await app.button("View Profile Picture").click();
  await app.button("Close").click();

  // Amira comes first, as her chat must outlast her own logout. Chloe then signs in on the same
  // phone and must find nothing of it.
  for (const [email, shown] of [
    [amira, "Got a ladder?"],
    [chloe, "No list available"],
  ] as const) {
    await app.evaluate(({ logout }) => logout.resetCache());
    await openSignIn(app);
    await signIn(app, email);
    // The tutorial opens after the sign-in and would cover the landing.
    await app.page.getByRole("dialog", { name: "Tutorial" }).getByRole("button", { name: "Close" }).click();
    await app.open("ChatLanding");
    await expect(app.text(shown)).toBeVisible();
  }
});

test("without the contact permission the picker points to the settings", async ({ launch }) => {
  const app = await launch({ as: ben, phone: { permissions: { contacts: "denied" } } });
  // The app asks once at its start and again when the contact list opens, so the alert is answered
  // twice.
  await app.answerAlert("requires access to Contacts", "Cancel");
  await app.open("ChatContactList");
  await app.answerAlert("requires access to Contacts", "Cancel");
  await app.evaluate(({ phone }) => phone.permissions.set({ contacts: "granted" }));
  // The permission was changed behind the app's back, as in the phone's settings. Coming back is
  // what makes it look again and start the sync.
  await app.setAppState("background");
  await app.setAppState("active");
  await app.answerAlert("Syncing your contact list");
  await expect(app.button("Chloe Lim")).toBeVisible();
});

test("a talk is created, edited and left, and both members see each notice once", async ({
  launch,
  server,
}) => {
  server.state.heldPackets = {};
  const [app, peer] = await Promise.all([launch({ as: amira }), launch({ as: ben })]);
  await Promise.all([openLanding(app), openLanding(peer)]);
  async function pickPicture() {
    await app.button("Select Avatar").click();
    await app.pickFile(await demoPicture(server), () => app.button("Photo Library").click());
    await app.button("Done").click();
    // Waits until the picture's dialog has closed, so that the next tap meets the form.
    await expect(app.button("Done")).toBeHidden();
  }
  // Reads the last talk on the server, which is the one this test creates.
  const pictureOfTalk = () => server.state.talks.at(-1)?.avatar;

  await app.button("Create Group Talk").click();
  const lakeside = app.page.getByRole("link", { name: "Lakeside Neighbours", exact: true });
  await expect(lakeside).toBeVisible();
  // The form offers Create after a community has been chosen.
  await expect(app.button("Create")).toBeHidden();
  await lakeside.click();
  await app.field("Group talk title").fill("Otter watch");
  await app.button("Create").click();
  await app.answerAlert("Please select at least one participant");
  await tick(app, "Ben Tan").click();
  await app.screenshot("chat-form");
  await pickPicture();
  await app.button("Create").click();
  await app.expectRoute("GroupTalkChatView");
  await expect(app.text("You created this group")).toHaveCount(1);
  await app.button("Back").click();
  await app.expectRoute("ChatLanding");
  await expect(peer.button("Otter watch")).toBeVisible();
  const firstPicture = pictureOfTalk();
  // Makes the later comparison mean something: without a first picture, any second one would count
  // as different.
  expect(firstPicture).toBeTruthy();

  await app.button("Otter watch").click();
  await expect(app.text("You created this group")).toBeVisible();
  await app.button("More").click();
  await app.button("Edit Group Talk Info").click();
  await expect(tick(app, "Ben Tan")).toBeChecked();
  await app.field("Group talk title").fill("Otter spotters");
  await tick(app, "Chloe Lim").click();
  await pickPicture();
  await app.button("Save").click();
  await app.expectRoute("GroupTalkChatView");
  expect(pictureOfTalk()).not.toBe(firstPicture);
  // The peer's row must show the second picture, so its address has to end in the name the server
  // now holds.
  await expect(peer.button("Otter spotters").locator("img")).toHaveAttribute(
    "src",
    new RegExp(`${pictureOfTalk()}$`),
  );

  await peer.button("Otter spotters").click();
  // Both members have the room open by now. A notice that came both live and from the database
  // would be counted twice.
  for (const member of [app, peer]) {
    await expect(member.text(/changed the subject to/)).toHaveCount(1);
    await expect(member.text(/added chloe/i)).toHaveCount(1);
  }
  await peer.button("Back").click();
  await leaveAndDelete(peer, "Otter spotters");
  // The one who stays sees the departure once, although the peer left and then deleted the room.
  await expect(app.text(/Ben.* leave the group/)).toHaveCount(1);
});

test("an admin mutes and unmutes a member, who then leaves from the talk's info", async ({
  launch,
  server,
}) => {
  const [app, peer] = await Promise.all([launch({ as: amira }), launch({ as: chloe })]);
  for (const member of [app, peer]) {
    await openLanding(member);
    await expect(member.button("Residents' committee")).toBeVisible();
  }
  const openInfo = (member: App) =>
    member.open("GroupTalkRoomInfo", { cmnt: { cmntId: COMMUNITY.lakeside }, topicId: TALK.committee });
  // The last admin is refused on both ways out, by a swipe in the list and from the info screen.
  await swipe(app, "Residents' committee", "Leave");
  await app.answerAlert(ONLY_ADMIN);
  await openInfo(app);
  await app.button("More options").click();
  await app.button("Leave This Group Talk").click();
  await app.answerAlert("Are you sure to leave group ?", "Yes");
  await app.answerAlert(ONLY_ADMIN);
  // No packet of type 6 was sent, so the app refused without asking the server.
  expect(await server.control.packets(6)).toEqual([]);

  // The count serves twice: as the number of muted marks on the admin's screen, and as the choice
  // of what the member should find, the notice for 1 or the text field for 0.
  for (const [action, count] of [
    ["Mute", 1],
    ["Unmute", 0],
  ] as const) {
    await app.button("Chloe Lim").click();
    await app.button(action).click();
    await expect(app.page.getByRole("img", { name: "Muted" })).toHaveCount(count);
    await app.screenshot(`chat-info-${action}`);
    await peer.button("Residents' committee").click();
    await expect(count ? peer.text(/you're muted/) : peer.field("Type a message")).toBeVisible();
    await peer.button("Back").click();
  }

  await openInfo(peer);
  // The member is no admin, so other members cannot be tapped and the menu lacks the edit entry.
  await expect(peer.button("Ben Tan")).toBeDisabled();
  await peer.button("More options").click();
  await expect(peer.button("Leave This Group Talk")).toBeVisible();
  await expect(peer.button("Edit Group Talk Info")).toBeHidden();
  await peer.button("Leave This Group Talk").click();
  await peer.answerAlert("Are you sure to leave group ?", "Yes");
  await peer.expectRoute("ChatLanding");
  await expect(peer.button("Delete Residents' committee")).toBeAttached();
  // The admin's info screen is still open and must follow the departure.
  await expect(app.text("Members (3)")).toBeVisible();
});

test("a community's tab lists its own talks, asks once, and creates and leaves talks", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: amira });
  await openCommunityTalks(app, { cmntId: COMMUNITY.runners, cmntTitle: "Runners", role: "Admin" });
  await expect(swipeButtons(app)).toHaveCount(1);

  await app.button("Create Group Talk").click();
  await app.field("Group talk title").fill("Hill repeats");
  // "Select All" ticks the members that are listed, so the list has to be there first.
  await tick(app, "Ben Tan").waitFor();
  await tick(app, "Select All").click();
  await app.button("Create").click();
  await app.expectRoute("GroupTalkChatView");
  await app.button("More").click();
  await app.button("Edit Group Talk Info").click();
  // Saving without a change is allowed and leads back to the room.
  await app.button("Save").click();
  await app.expectRoute("GroupTalkChatView");
  // One step back must reach the community's tab, past the forms that were passed on the way.
  await app.leaveByBackKey();
  await app.expectRoute("GROUPTALK");
  await expect(swipeButtons(app)).toHaveCount(2);
  await app.screenshot("chat-community");
  // The creator is the new talk's one admin, so it cannot be left; the older talk below can.
  await swipe(app, "Hill repeats", "Leave");
  await app.answerAlert(ONLY_ADMIN);

  await search(app, "sunday");
  await leaveAndDelete(app, "Sunday long run");
  // "Hill repeats" still exists but does not match the search, so the list shows as empty.
  await expect(app.text("No list available")).toBeVisible();
  // The tab was returned to after the new talk, and the list was still asked for once.
  expect(await server.control.packets(8)).toHaveLength(1);
});

test("a refusal is told of, and moves its member nowhere", async ({ launch, server }) => {
  const app = await launch({ as: amira });
  const refuse = () =>
    server.control.sendPacket(amira, { ProtocolType: 21, Status: 2, Prompt: "Not today." });
  await app.open("ChatLanding");
  // The list must be filled before the refusals, or the last check could not tell whether they
  // emptied it.
  await expect(app.button("Dewi Lestari")).toBeVisible();
  await openPrivateChat(app, ben);
  await app.expectRoute("GroupTalkChatView");
  await refuse();
  await app.answerAlert("Not today.");
  // The refusal must not have touched the stack either: Back still leads to the landing.
  await app.button("Back").click();
  await app.expectRoute("ChatLanding");
  await refuse();
  await app.answerAlert("Not today.");
  await expect(app.button("Dewi Lestari")).toBeVisible();
});
