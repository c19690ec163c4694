/*
 * Works out a room's kind and id from the route's parameters: the chatbot flag is tested first,
 * then the private one, and anything else is taken for a group talk.
 */
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { asText } from "@/core/json";
import type { RouteParams } from "@/navigation/routeParams";

export function identifyRoom(params: RouteParams["GroupTalkChatView"]): {
  roomKind: ChatGroupTypeValue;
  topicSeqId: string;
} {
  if (params.isChatbot) return { roomKind: ChatGroupTypeValue.CHATBOT, topicSeqId: asText(params.chatbotId) };
  if (params.isPrivateChat)
    return { roomKind: ChatGroupTypeValue.SINGLE, topicSeqId: asText(params.roomSeqId) };
  return { roomKind: ChatGroupTypeValue.GROUPTALK, topicSeqId: formGroupTalkTopicID(params.topicId ?? "") };
}
