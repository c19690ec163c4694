/*
 * Each function here hands one packet to the send queue and returns nothing, so a caller that
 * needs the answer has to listen for the event it comes back as.
 */
import { sendObjectToSocketWithPrototype } from "@/chat/engine/socket/sendQueue";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { getBotIdFromChatbotSeqId } from "@/chat/protocol/roomIds";

/** Answered with "ON_RECEIVE_RECALL_MESSAGE_RESPONSE", as is the private recall. */
export function sendGroupTalkRecallMessage(recall: {
  MessageID: string;
  CommunityID: number;
  TopicID: number;
}): void {
  sendObjectToSocketWithPrototype(Type.COMMUNITY_TOPIC_RECALL, recall);
}

/**
 * A private chat is addressed by `To` alone, where a group talk needs its community and topic ids.
 */
export function sendSocialChatRecallMessage(recall: { MessageID: string; To: string }): void {
  sendObjectToSocketWithPrototype(Type.PRIVATE_CHAT_RECALL, recall);
}

/** Answered with "ON_RECEIVE_MARKETPLACE_SHORTCUT_TAG". */
export function retrieveMarketplaceMsgShortcutTag(itemId: number | string): void {
  // Screens may hold the id as text, and the packet carries a number: "42" goes out as 42, while
  // text that is no number would become NaN.
  sendObjectToSocketWithPrototype(Type.MARKETPLACE_MSG_SHORTCUT_TAG, { ItemID: Number(itemId) });
}

/** Answered with "ON_RECEIVE_DEFAULT_CHATBOT_SEARCH_TAG". */
export function retrieveChatbotDefaultSearchTag(roomId: string): void {
  sendObjectToSocketWithPrototype(Type.CHATBOT_DEFAULT_SUGGESTION_TAG, {
    BotID: getBotIdFromChatbotSeqId(roomId),
  });
}
