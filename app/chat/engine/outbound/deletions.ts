import { unconfirmedIdsIn } from "@/chat/database/messages/messageReads";
import {
  clearAllChatMessageOfChat,
  deleteChatContentWithMessageId,
} from "@/chat/database/messages/messageUpdates";
import { withdraw } from "./withdraw";

/** Deletes a message on this phone. One that has not gone out stays here. */
export function deleteMessage(messageId: string): Promise<boolean> {
  withdraw([messageId]);
  return deleteChatContentWithMessageId(messageId);
}

/** The same for all of a room's messages. */
export async function deleteMessagesOf(roomId: string): Promise<void> {
  // Issued together, so that no message is stored in between.
  const [unconfirmed] = await Promise.all([unconfirmedIdsIn(roomId), clearAllChatMessageOfChat(roomId)]);
  withdraw(unconfirmed);
}
