// A private room's id is the peer's e-mail address; the other two kinds wrap a number.

export const formGroupTalkTopicID = (topicId: number | string) => `CGT${topicId}.topicChat`;

export const checkIsGroupTalkRoomID = (roomId: string) =>
  roomId.includes("CGT") && roomId.includes(".topicChat");

export const getGroupTalkIDFromSeqId = (roomId: string) => numberAfter("CGT", roomId);

export const formChatbotSeqId = (botId: number | string) => `CBot${botId}.chatbot`;

export const getBotIdFromChatbotSeqId = (roomId: string) => numberAfter("CBot", roomId);

function numberAfter(prefix: string, roomId: string): number {
  const [head = ""] = roomId.split(".");
  return Number(head.replace(prefix, ""));
}
