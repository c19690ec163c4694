import { DEMO } from "../../devserver/members/demoMembers";
import type { Phone } from "./driver/Phone";
import { os, otherOs, test } from "./phoneTest";

async function openRoom(phone: Phone, roomSeqId: string) {
  await phone.settled();
  await phone.open("GroupTalkChatView", { isPrivateChat: true, roomSeqId });
  await phone.find("button", "Attach");
  await phone.settled();
}

test(`every kind of message crosses from ${os} to ${otherOs}`, async ({ server, launch }) => {
  server.state.heldPackets = {};
  const amira = await launch({ as: DEMO.amira });
  const ben = await launch({ os: otherOs, as: DEMO.ben });
  await Promise.all([openRoom(amira, DEMO.ben), openRoom(ben, DEMO.amira)]);

  await amira.fill("Type a message", "Héllo 👋 中文");
  await amira.choose("Send");
  await ben.touch(await ben.findText("Héllo 👋 中文"), 800);
  await ben.press("Reply", "menuitem");
  await ben.settled();
  await ben.fill("Type a message", "Ok");
  await ben.choose("Send");
  await amira.findText("Ok");

  await amira.choose("Attach", "Photo & Video Library", "Choose Photo from library...", "Done");
  await ben.find("button", "Photo");
  await amira.choose("Attach", "Document");
  await ben.choose("a picture.png");
  await amira.touch(await amira.find("button", "Hold to record"), 2500);
  await ben.choose("Play");
  await Promise.all([amira.settled(), ben.settled()]);
});
