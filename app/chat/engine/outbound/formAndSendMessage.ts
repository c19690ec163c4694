import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { ChatGroupTypeValue, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { roomFilePath } from "@/chat/engine/roomFiles";
import { documentNameOf, parseVoiceFileName } from "@/chat/protocol/mediaNames";
import { getGroupTalkIDFromSeqId } from "@/chat/protocol/roomIds";
import { getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { sendChatbotTextMessage, sendGroupTalkTextMessage, sendPrivateChatTextMessage } from "./senders";
import {
  uploadAndSendGroupTalkAudio,
  uploadAndSendGroupTalkDocument,
  uploadAndSendGroupTalkImage,
  uploadAndSendGroupTalkVideo,
} from "./uploaders";

const { CHATBOT, GROUPTALK, SINGLE } = ChatGroupTypeValue;

export interface OutgoingMessage extends ChatContentBean {
  type: ChatGroupTypeValue;
  /** The text is a chatbot's own suggestion. */
  fromChip?: boolean;
  /** Without it the document's name decides. */
  documentMimeType?: string;
}

/** Whether the row goes out as it is, with nothing to upload first. */
export const isSentAsText = ({ messagetype }: ChatContentBean) =>
  messagetype === Kind.MESSAGE || messagetype === Kind.MARKETPLACE_ITEM;

/** Hands a stored row to the sender or uploader of its kind. `type` is its room's. */
export function formAndSendMessage(row: OutgoingMessage): void {
  if (isSentAsText(row)) sendText(row);
  else if (row.fileName && (row.type === GROUPTALK || row.type === SINGLE)) sendMedia(row, row.fileName);
}

function sendText(row: OutgoingMessage): void {
  if (row.type === GROUPTALK) sendGroupTalkTextMessage(row);
  else if (row.type === SINGLE) sendPrivateChatTextMessage(row);
  else if (row.type === CHATBOT) sendChatbotTextMessage(row, row.fromChip);
}

function sendMedia(row: OutgoingMessage, fileName: string): void {
  const { chatgroupseqid: roomId, type: chatroomType } = row;
  const topicId = chatroomType === GROUPTALK ? getGroupTalkIDFromSeqId(roomId) : roomId;
  const message = { topicId, messageInfo: row, chatroomType };
  switch (row.messagetype) {
    case Kind.IMAGE:
      uploadAndSendGroupTalkImage({ ...message, imageFile: fileName });
      break;
    case Kind.VIDEO:
      uploadAndSendGroupTalkVideo({ ...message, videoFile: fileName });
      break;
    case Kind.DOCUMENT:
      uploadAndSendGroupTalkDocument({
        ...message,
        documentFile: fileName,
        documentMimeType: row.documentMimeType,
        documentName: documentNameOf(fileName),
      });
      break;
    case Kind.VOICE: {
      const voice = parseVoiceFileName(fileName);
      const path = voice && roomFilePath(roomId, voice.file);
      if (path)
        uploadAndSendGroupTalkAudio(
          topicId,
          voice.duration,
          getAbsoluePathForFilePath(path),
          row,
          chatroomType,
        );
    }
  }
}
