/*
 * Turns a received packet into the row to store, and deciphers message text as a separate,
 * asynchronous step. The row is built at once with an empty `message`, which `readTexts` fills in
 * before the insert.
 */
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import {
  ChatContentStatus,
  ChatMessageStatus,
  MESSAGE_STARRED,
  SocketMessageTypeValue,
} from "@/chat/database/schema/enums";
import { getGroupTalkMessageType } from "@/chat/engine/messageKinds";
import { LONGEST_MESSAGE } from "@/chat/protocol/limits";
import type { SocketPacket } from "@/chat/protocol/packet";
import { Constant } from "@/core/Constant";
import { AESDecrypt } from "@/core/crypto/aes";
import { tripleDESDecryption } from "@/core/crypto/tripleDES";
import { getRandomUUID } from "@/core/deviceFacts";

/** The row of a received message, still without its text and media. */
export function receivedRow(packet: SocketPacket, roomId: string): ChatContentBean {
  const { MessageType = SocketMessageTypeValue.TEXT } = packet;
  // An empty or zero `ServerUTC` falls back to `Date` as well.
  const time = packet.ServerUTC || packet.Date || "";
  // A packet without an id gets a random one, so each copy of it counts as a new message. For an
  // unknown `MessageType`, `messagetype` becomes plain text while `socketMessageType` keeps the
  // number that came.
  return {
    seqid: packet.MessageID || getRandomUUID(),
    parentid: packet.ParentMessageID ?? "",
    senderid: packet.From ?? "",
    chatgroupseqid: roomId,
    messagetype: getGroupTalkMessageType(MessageType),
    message: "",
    createdby: "",
    originaldate: time,
    createddate: time,
    senderdate: time,
    status: ChatContentStatus.ACTIVE,
    messagestatus: ChatMessageStatus.UNREAD,
    communityid: String(packet.CommunityID ?? 0),
    socketMessageType: MessageType,
    starredMessage: MESSAGE_STARRED.NO,
    displayName: packet.DisplayName ?? "",
    customValue: packet.CustomValue ?? "",
    msgSequenceID: packet.SequenceID,
  };
}

/** Some of the server's other clients use AES. A text that neither cipher reads is "". */
export async function decipherText(cipherText: string): Promise<string> {
  if (!cipherText) return "";
  const key = Constant.TRIPLE_DES_KEY;
  // AES gets its turn only when triple DES gives "", and its rejection ends as "" too.
  const text = tripleDESDecryption(cipherText, key) || (await AESDecrypt(cipherText, key).catch(() => ""));
  // A text one character over the limit loses just its last character.
  return text.slice(0, LONGEST_MESSAGE);
}
