import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { getBotIdFromChatbotSeqId, getGroupTalkIDFromSeqId } from "@/chat/protocol/roomIds";
import { Constant } from "@/core/Constant";
import { tripleDESEncryption } from "@/core/crypto/tripleDES";
import { logFailure } from "@/core/debugLog";
import { withdrawalOf } from "./withdraw";

// The caller stores the row first. Senders only read it: the server's answer marks it DELIVERED, and
// until then it is sent again. Fields go out in the order written here, and those left undefined not at all.

/** Sends a text or a marketplace card into a group talk. */
export function sendGroupTalkTextMessage(row: ChatContentBean): void {
  sendEnciphered(Type.COMMUNITY_TOPIC_SEND, row, (Message) => ({
    MessageID: row.seqid,
    ...talkAddress(row),
    ...textFields(row, Message),
  }));
}

/** Sends a text or a marketplace card into a private chat. */
export function sendPrivateChatTextMessage(row: ChatContentBean): void {
  sendEnciphered(Type.PRIVATE_CHAT_SEND, row, (Message) => ({
    MessageID: row.seqid,
    To: row.chatgroupseqid,
    ...textFields(row, Message),
    BubbleChat: row.bubbleChat || undefined,
  }));
}

/** A bot has to read its messages, so they are not enciphered. */
export function sendChatbotTextMessage(row: ChatContentBean, isFromSuggestion = false): void {
  sendUnlessWithdrawn(Type.CHATBOT_SEND, row, {
    MessageID: row.seqid,
    BotID: getBotIdFromChatbotSeqId(row.chatgroupseqid),
    MessageType: row.socketMessageType,
    Message: row.message,
    SenderTime: row.createddate,
    Hint: isFromSuggestion ? "Y" : "N",
    SysMsg: row.systemMsg || "N",
  });
}

/** Sends a message whose files have been uploaded. */
export function sendGroupTalkMediaMessage(
  row: ChatContentBean,
  fileName: string,
  wireKind: number,
  roomKind: ChatGroupTypeValue,
): void {
  const isPrivate = roomKind === ChatGroupTypeValue.SINGLE;
  sendEnciphered(isPrivate ? Type.PRIVATE_CHAT_SEND : Type.COMMUNITY_TOPIC_SEND, row, (Message) => ({
    MessageID: row.seqid,
    CustomValue: row.customValue ?? "",
    ...(isPrivate ? { To: row.chatgroupseqid } : talkAddress(row)),
    MessageType: wireKind,
    Message,
    SenderTime: row.createddate,
    ParentMessageID: row.parentid || undefined,
    FileName: fileName,
    BubbleChat: row.bubbleChat || undefined,
  }));
}

const talkAddress = (row: ChatContentBean) => ({
  CommunityID: Number(row.communityid) || 0,
  TopicID: getGroupTalkIDFromSeqId(row.chatgroupseqid),
});

const textFields = (row: ChatContentBean, Message: string) => ({
  MessageType: row.socketMessageType,
  Message,
  SenderTime: row.createddate,
  CustomValue: row.customValue ?? "",
  ParentMessageID: row.parentid || undefined,
  FileName: row.fileName || undefined,
});

function sendEnciphered(
  type: number,
  row: ChatContentBean,
  fieldsWith: (cipherText: string) => object,
): void {
  const { message } = row;
  let cipherText: string;
  try {
    cipherText = message ? tripleDESEncryption(message, Constant.TRIPLE_DES_KEY) : "";
  } catch (error) {
    // Never in the clear: the row stays pending for the resend.
    logFailure("enciphering a message", error);
    return;
  }
  sendUnlessWithdrawn(type, row, fieldsWith(cipherText));
}

/** A pass of the resend, or the end of an upload, can come upon a message that is being taken back. */
function sendUnlessWithdrawn(type: number, { seqid }: ChatContentBean, fields: object): void {
  if (!withdrawalOf(seqid).aborted) sendObjectToSocketWithPrototype(type, fields);
}
