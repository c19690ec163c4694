import { getChatContentByMessageId } from "@/chat/database/messages/messageReads";
import { updateChatMessageStatus } from "@/chat/database/messages/messageUpdates";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { alertRefusal } from "@/chat/engine/socket/awaitAnswer";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { eventBus } from "@/core/eventBus";
import { formAndSendMessage } from "./formAndSendMessage";

/** A message that the server refuses is told of once, and waits until its member has it sent again. */
export async function refuseMessage(refusal: SocketPacket): Promise<void> {
  const { MessageID } = refusal;
  if (!MessageID) return alertRefusal(refusal);
  const { messagestatus: status } = await getChatContentByMessageId(MessageID);
  // A repeat that was under way: the message has arrived, or is known to be refused. A new marketplace card is SEEN.
  if (status !== ChatMessageStatus.DEFAULT && status !== ChatMessageStatus.SEEN) return;
  await updateChatMessageStatus(MessageID, ChatMessageStatus.FAILED);
  eventBus.emit(SOCKET_EMIT.ON_MESSAGE_REFUSED, { MessageID, isRefused: true });
  alertRefusal(refusal);
}

export async function sendRefusedAgain(MessageID: string): Promise<void> {
  const row = await getChatContentByMessageId(MessageID);
  const room = row.chatgroupseqid && (await getChatGroupBySeqId(row.chatgroupseqid));
  if (!room || row.messagestatus !== ChatMessageStatus.FAILED) return;
  await updateChatMessageStatus(MessageID, ChatMessageStatus.DEFAULT);
  eventBus.emit(SOCKET_EMIT.ON_MESSAGE_REFUSED, { MessageID, isRefused: false });
  formAndSendMessage({ ...row, messagestatus: ChatMessageStatus.DEFAULT, type: room.type });
}
