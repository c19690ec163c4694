/*
 * Runs the opening of private and chatbot rooms against a test chat, and checks both the
 * navigation and the rows left in the database.
 */
import { expect, test, vi } from "vitest";
import { getContactByJID } from "@/chat/database/contacts/contactStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { openCommunityChatbot } from "@/chat/engine/chatbot/chatbotRooms";
import { NavigationService } from "@/navigation/NavigationService";
import { DEMO } from "../../../../devserver/members/demoMembers";
import { breakInsertsInto, eventually, setUpChat } from "../../../../test/setUpChat";
import { createNewPrivateChatroom, customStartChatting } from "./privateRooms";

/**
 * The tests share this one setup.
 */
const chat = setUpChat();

test.each([
  [DEMO.ben, "Ben Tan"],
  ["who@x.io", "As the screen knows them"],
])("starting a chat with %s stores the contact, names the room and opens it", async (email, name) => {
  const navigate = vi.spyOn(NavigationService, "navigate");
  // The room is made beforehand without a name, so it is called by its e-mail address.
  // `customStartChatting` then has to rename it, to the contact's name or, for an unknown address,
  // to the screen's.
  await Promise.all([chat.connect(), createNewPrivateChatroom({ seqid: email })]);
  await customStartChatting({ userEmailAddress: email, userDisplayName: "As the screen knows them" });
  // Opening follows after a short delay, so the call is waited for.
  await eventually(() =>
    expect(navigate).toHaveBeenCalledWith("GroupTalkChatView", { isPrivateChat: true, roomSeqId: email }),
  );
  expect(await getChatGroupBySeqId(email)).toMatchObject({ name });
  expect(await getContactByJID(email)).toMatchObject({ status: 1, isfriend: "0" });
});

test("a community's chatbot opens only when there is one and its room is stored", async () => {
  const navigate = vi.spyOn(NavigationService, "navigate");
  const community = { cmntId: 2, botId: "1", cmntTitle: "Lakeside" };
  const repair = await breakInsertsInto("drova_chatgroup");
  // The first community has no bot id; the second has one, but its room cannot be inserted.
  expect([await openCommunityChatbot({ cmntId: 2 }), await openCommunityChatbot(community)]).toEqual([
    false,
    false,
  ]);
  expect(navigate).not.toHaveBeenCalled();

  await repair();
  await openCommunityChatbot(community);
  // Opening the stored room under a new title succeeds and renames it, as the next check shows.
  expect(await openCommunityChatbot({ ...community, cmntTitle: "Renamed" })).toBe(true);
  expect(await getChatGroupBySeqId("CBot1.chatbot")).toMatchObject({
    name: "Renamed",
    type: 5,
    communityId: "2",
  });
});
