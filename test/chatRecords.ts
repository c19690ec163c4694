/*
 * Builds chat messages and rooms for tests and reads a room's messages back from the database. The
 * builders only return records; storing them is up to the test.
 */
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { getAllChatContentByChatSeqId } from "@/chat/database/messages/messageReads";
import type { ChatGroupBean } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupTypeValue, ChatMessageStatus, ChatMessageTypeValue } from "@/chat/database/schema/enums";
import { newRoom } from "@/chat/engine/rooms";

/**
 * Shared by all messages, so a test that depends on their order in time has to pass its own dates
 * in `fields`.
 */
const DATE = "2026-03-01T10:00:00.000Z";

/** An own text that has not been confirmed, unless `fields` say otherwise. */
export const aMessage = (
  seqid: string,
  chatgroupseqid: string,
  fields: Partial<ChatContentBean> = {},
): ChatContentBean => ({
  seqid,
  chatgroupseqid,
  senderid: "amira@example.com",
  messagetype: ChatMessageTypeValue.MESSAGE,
  socketMessageType: 1,
  message: `text of ${seqid}`,
  messagestatus: ChatMessageStatus.DEFAULT,
  status: 1,
  createdby: "",
  createddate: DATE,
  senderdate: DATE,
  ...fields,
});

export const aRoom = (
  seqid: string,
  type: ChatGroupTypeValue = ChatGroupTypeValue.GROUPTALK,
): ChatGroupBean => newRoom({ seqid, type, name: `name of ${seqid}`, image: "", communityId: "2" });

/** The room's messages, oldest first. */
export const messagesIn = async (roomId: string) =>
  (await getAllChatContentByChatSeqId(roomId, 0, -1)).reverse();

/**
 * Keeps the order of `messagesIn`, so one comparison checks both which messages are there and
 * their sequence.
 */
export const idsIn = async (roomId: string) => (await messagesIn(roomId)).map((row) => row.seqid);
