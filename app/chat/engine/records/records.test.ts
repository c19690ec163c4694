/*
 * Checks how message rows become chat records, how a room's last message previews, and how drafts
 * are kept. The tables change a few fields of a base row and state only the results that depend on
 * them.
 */
import { expect, test, vi } from "vitest";
import { ChatMessageTypeValue as Kind, ChatMessageStatus as Status } from "@/chat/database/schema/enums";
import { aMessage } from "../../../../test/chatRecords";
import { setUpChat } from "../../../../test/setUpChat";
import { retrieveChatroomDraftMessage, storeChatroomDraftMessage } from "./drafts";
import { mapIMessageBean } from "./IMessageBean";
import { getSystemLatestMessage, previewWithoutNames } from "./latestMessage";

setUpChat();

// The two image rows differ in `socketMessageType`: 12 makes a forwarded message and 11 does not.
// The failed one is neither pending, sent nor received.
test.each([
  [
    { messagetype: Kind.IMAGE, fileName: "a.jpg", socketMessageType: 12 },
    { image: "a.jpg", media: true, isForwardMsg: true, pending: true },
  ],
  [
    { messagetype: Kind.IMAGE, socketMessageType: 11, messagestatus: Status.FAILED },
    { isForwardMsg: false, pending: false, sent: false, received: false },
  ],
  [
    { messagetype: Kind.DOCUMENT, messagestatus: Status.DELIVERED },
    { document: true, text: "", sent: true },
  ],
  [
    { senderid: "Chatbot", messagestatus: Status.READ },
    { user: { name: "chatbot" }, received: true },
  ],
  [
    { parentid: "p", rplSenderId: "stranger|Zed" },
    { replyMsgContent: { rplParentId: "p", rplSenderId: "Zed" } },
  ],
  [{ parentid: "gone" }, { isReplyMsg: true, replyMsgContent: { rplSenderId: "" } }],
  [
    { messagetype: Kind.SCREENSHOT },
    { system: true, text: "You took a screenshot!", user: { _id: "viewer" } },
  ],
])("the row %j is shown as %j", async (fields, record) => {
  // `toMatchObject` compares only the fields a case lists, so a case says nothing about the rest
  // of the record.
  expect(await mapIMessageBean(aMessage("a", "room", fields), "viewer")).toMatchObject(record);
});

test("a creation date without a zone letter is UTC, wherever the phone is", async () => {
  // Jakarta is seven hours ahead of UTC, so a date taken for local time would come out as
  // 02:59:59Z.
  vi.stubEnv("TZ", "Asia/Jakarta");
  const { createdAt } = await mapIMessageBean(
    aMessage("a", "room", { createddate: "2026-03-01T09:59:59" }),
    "",
  );
  expect(createdAt.toISOString()).toBe("2026-03-01T09:59:59.000Z");
});

test.each([
  [{ messagetype: Kind.UPDATE_SUBJECT }, 'Zed changed the subject to "Hi"'],
  [{ bubbleChat: "Y" }, ""],
  [{ bubbleChat: "Y", messagestatus: Status.RECALL }, "🚫 Zed deleted this message"],
  [{ message: null }, ""],
  [{}, "Hi"],
])("the last message %j previews as %j", async (fields, preview) => {
  // "Zed" is the fallback name, used when the lookup of the sender finds none.
  const latest = {
    senderid: "stranger",
    message: "Hi",
    messagetype: Kind.MESSAGE,
    messagestatus: Status.READ,
    chatContentCreatedBy: "Zed",
    chatContentDisplayName: "",
  };
  expect(await getSystemLatestMessage({ ...latest, ...fields })).toBe(preview);
  // The list shows nothing meanwhile that it would have to take back, such as an e-mail address.
  expect([preview, undefined]).toContain(previewWithoutNames({ ...latest, ...fields }));
});

test("each room keeps its own trimmed draft until it is emptied", () => {
  // The third step changes room a's entry in place, and the fourth removes room b's, which then
  // reads as an empty string.
  for (const [room, text] of [
    ["a", "one"],
    ["b", "two"],
    ["a", " three "],
    ["b", ""],
  ] as const)
    storeChatroomDraftMessage(room, text);
  expect(["a", "b"].map(retrieveChatroomDraftMessage)).toEqual(["three", ""]);
});
