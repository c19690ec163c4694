/*
 * Drives the chat on emulated phones as members would, by labels, touches and waits. The first
 * test has two phones with different systems talk to each other, so each message is found on the
 * receiving phone before the next step. The others use one phone and look at timing: leaving the
 * room, a slow video, or a sound that ends during a recording. Steps rely on waiting for something
 * to appear, since the phones and the server work at their own pace.
 */
import { DEMO } from "../../devserver/members/demoMembers";
import type { Phone } from "./driver/Phone";
import { labelOf } from "./driver/View";
import { LAYOUT_PHONES, os, otherOs, test } from "./phoneTest";

/**
 * The room is named by the other member's id. The Attach button shows that the chat has been
 * drawn, and the last wait lets its messages come to rest before anything is touched.
 */
async function openRoom(phone: Phone, roomSeqId: string) {
  await phone.settled();
  await phone.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId });
  await phone.find("button", "Attach");
  await phone.settled();
}

/**
 * The finger stays down until the menu entry is there, so a slow phone can't turn the long press
 * into a short one.
 */
async function chooseFromMenu(phone: Phone, text: string, entry: string) {
  await phone.hold(await phone.findText(text), () => phone.find("menuitem", entry));
  await phone.press(entry, "menuitem");
  await phone.settled();
}

async function write(phone: Phone, text: string) {
  await phone.fill("Type a message", text);
  await phone.choose("Send");
}

/** A second at least, or the message would be dropped. */
const speak = (phone: Phone) =>
  phone.until("a second to be recorded", () => /0:(0[1-9]|[1-5]\d)\W+Slide left/.test(phone.text()));

for (const [kind, options] of Object.entries(LAYOUT_PHONES))
  test(`every kind of message crosses from ${kind} phone to the other system`, async ({ launch }) => {
    const amira = await launch({ as: DEMO.amira, takenMicrophone: true, ...options });
    const ben = await launch({ os: otherOs, as: DEMO.ben });
    // Each phone opens the room of the other's member, so both look at the same conversation.
    await Promise.all([openRoom(amira, DEMO.ben), openRoom(ben, DEMO.amira)]);

    await write(amira, "Héllo 👋 中文");
    await chooseFromMenu(ben, "Héllo 👋 中文", "Reply");
    await write(ben, "Ok");
    await chooseFromMenu(amira, "Ok", "Reply");
    await write(amira, "A longer answer, which needs more than one line of the bubble");

    await amira.choose("Attach", "Photo & Video Library", "Choose Photo from library...", "Done");
    await ben.choose("Photo", "Download", "OK", "Close");
    await amira.choose("Attach", "Photo & Video Library", "Choose Video from library...");
    await ben.choose("Video");
    await ben.evaluate(({ closeOverlay }) => closeOverlay());
    await amira.choose("Attach", "Document");
    await ben.choose("a picture.png");
    // This hold ends when the screen is at rest, without waiting for a recorded second. The next
    // one waits for it, and its message is the one that gets played.
    await amira.hold(await amira.find("button", "Hold to record"), () => amira.settled());
    await amira.hold(await amira.find("button", "Hold to record"), () => speak(amira));
    await ben.choose("Play");

    await chooseFromMenu(ben, "Ok", "Delete");
    await ben.choose("Delete For Everyone");
    // Found on the other phone, which shows that the deletion has crossed over as well.
    await amira.findText("This message was deleted");
    await Promise.all([amira.settled(), ben.settled()]);

    // The start of the message is enough, as texts are searched for a part.
    await chooseFromMenu(amira, "A longer answer", "Forward");
    await amira.press("Dewi Lestari", "checkbox");
    await amira.choose("Forward");
    await amira.findText("Forwarded");
    await amira.settled();
  });

test("a document that another app streams is sent whole", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  await openRoom(phone, DEMO.ben);
  await phone.choose("Attach", "Document");
  await phone.find("button", "a picture.png");
  // The function is sent to the app as source text and can't reach this test's variables, so the
  // member's id goes along as a value.
  const [sent] = await phone.evaluate(
    ({ files }, peer) => files.list(`/documents/zarnel/Chat/${peer}`),
    DEMO.ben,
  );
  expect(sent?.size).toBeGreaterThan(0);
});

test("a chat goes on while a long video gets ready for it", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira, hasSlowPicture: true });
  await openRoom(phone, DEMO.ben);
  await phone.choose("Attach", "Photo & Video Library", "Choose Video from library...");
  await phone.settled();
  await phone.until("the spinner", () =>
    phone.shown().some(({ type }) => /ActivityIndicator|ProgressBar/.test(type)),
  );
  // The video is still unfinished here. A text and a document have to get through without waiting
  // for it.
  await write(phone, "It is on its way");
  await phone.findText("It is on its way");
  await phone.choose("Attach", "Document");
  await phone.find("button", "a picture.png");
  // The room is left and opened again, so the video finishes while another visit to the room is on
  // the screen.
  await phone.evaluate(({ NavigationService }) => NavigationService.goBack());
  await phone.settled();
  await openRoom(phone, DEMO.ben);
  await phone.evaluate(({ finishPicture }) => finishPicture());
  await phone.find("button", "Video");
});

test("a voice message is sent though its speaker leaves as soon as it is said", async ({
  launch,
  expect,
}) => {
  const phone = await launch({ as: DEMO.amira });
  await openRoom(phone, DEMO.ben);
  const microphone = await phone.find("button", "Hold to record");
  await phone.hold(microphone, () => speak(phone));
  // Nothing is awaited between lifting the finger and leaving, so the message has to be sent
  // without its screen.
  await phone.evaluate(({ NavigationService }) => NavigationService.goBack());
  await phone.settled();
  await openRoom(phone, DEMO.ben);
  await phone.find("button", "Play");

  // One that is still being said is not.
  await phone.hold(await phone.find("button", "Hold to record"), async () => {
    // Leaving happens inside the hold, so the finger is lifted only after the room is gone.
    await speak(phone);
    await phone.evaluate(({ NavigationService }) => NavigationService.goBack());
  });
  await phone.settled();
  await openRoom(phone, DEMO.ben);
  // The one found is the earlier message. A second would mean that the unfinished recording was
  // sent.
  expect(phone.shown().filter((view) => labelOf(view) === "Play")).toHaveLength(1);
});

test("a voice message is recorded on when another that was playing ends", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira });
  await openRoom(phone, DEMO.ben);
  const microphone = await phone.find("button", "Hold to record");
  await phone.hold(microphone, () => speak(phone));
  await phone.press("Play");
  await phone.find("button", "Pause");
  // The first message is playing when this hold begins. Its button turns from Pause back to Play
  // when it ends, and the finger waits for that, so the end falls within the recording.
  await phone.hold(microphone, async () => {
    await speak(phone);
    await phone.find("button", "Play");
  });
  const voices = () => phone.shown().filter((view) => labelOf(view) === "Play");
  await phone.until("the second voice message", () => voices().length === 2);
});

test.runIf(os === "android")(
  "a voice message is as long as its sound, without the call that came between, and vanishes if it was to",
  async ({ launch, expect }) => {
    const phone = await launch({ as: DEMO.amira });
    await openRoom(phone, DEMO.ben);
    await phone.press("Bubble chat", "switch");
    await phone.hold(await phone.find("button", "Hold to record"), async () => {
      await speak(phone);
      // The app is away for ten seconds in the middle of the recording, while the finger is still
      // down.
      await phone.evaluate(({ leaveApp }) => leaveApp(10_000));
    });
    await phone.find("button", "Play");
    const [voice] = await phone.evaluate(async ({ sqlite }) =>
      (await sqlite.open("Chat.sqlite")).all<{ fileName: string; bubbleChat: string }>(
        "SELECT fileName, bubbleChat FROM vlomt_chatcontent WHERE fileName LIKE '%.aac'",
      ),
    );
    // The file name begins with the length. One spoken second and the ten away would make about
    // 0:11, which the pattern refuses, while anything below 0:10 passes.
    expect(voice?.fileName).toMatch(/^0:0/);
    expect(voice?.bubbleChat).toBe("Y");
    await phone.settled();
  },
);
