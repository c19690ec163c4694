/*
 * Opens the talk with a chatbot, and opens it anew after its history has been cleared. A room
 * without counted messages is greeted, and so is one whose deletion has just succeeded.
 */
import { getNormalMessageCountForRoomId } from "@/chat/database/messages/messageReads";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { deleteMessagesOf } from "@/chat/engine/outbound/deletions";
import { retrieveChatbotDefaultSearchTag } from "@/chat/engine/outbound/requests";
import { sendChatbotTextMessage } from "@/chat/engine/outbound/senders";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { ownMessage } from "./ownMessages";

/** Neither stored nor shown: it only has the bot speak first. */
const sendChatbotGreeting = (room: ChatRoom) =>
  sendChatbotTextMessage(ownMessage(room, { messagetype: Kind.MESSAGE, message: "Hi", systemMsg: "Y" }));

export async function wakeChatbot(room: ChatRoom): Promise<void> {
  // A count of 0 is falsy and leads to the greeting, while a room with 3 messages only has its
  // default search tag fetched.
  if (await getNormalMessageCountForRoomId(room.topicSeqId)) retrieveChatbotDefaultSearchTag(room.topicSeqId);
  else sendChatbotGreeting(room);
}

export const clearChatbotRoom = (room: ChatRoom) =>
  room.history.remove(
    () => true,
    async () => {
      // Awaited first: if the deletion rejects, the suggestions stay and no greeting goes out.
      await deleteMessagesOf(room.topicSeqId);
      room.update({ chatbotSuggestions: [] });
      sendChatbotGreeting(room);
    },
  );
