/*
 * Routes a stored message row to the function that sends it, first by the kind of message and then
 * by the type of its room. Kinds sent as text go to one of three senders, while file kinds go
 * through a table of uploaders that share one call shape. Files are taken for group talks and
 * single chats, and need a file name. Nothing is returned, and a row that fits no route is passed
 * over without an error.
 */
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { ChatGroupTypeValue, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { type FileKind, isFileKind, isSentAsText } from "@/chat/engine/messageKinds";
import { roomFilePath } from "@/chat/engine/roomFiles";
import { documentNameOf, parseVoiceFileName, voiceFileIn } from "@/chat/protocol/mediaNames";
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

/**
 * A message row together with what sending needs besides it. The room's type has to be supplied by
 * the caller, since it picks both the sender and the form of the topic id.
 */
export interface OutgoingMessage extends ChatContentBean {
  type: ChatGroupTypeValue;
  /** The text is a chatbot's own suggestion. */
  fromChip?: boolean;
  /** Without it the document's name decides. */
  documentMimeType?: string;
}

/** Hands a stored row to the sender or uploader of its kind. `type` is its room's. */
export function formAndSendMessage(row: OutgoingMessage): void {
  const { messagetype: kind, type, fileName } = row;
  // Text kinds are tested first, so such a row goes to a sender even if it has a file name.
  if (isSentAsText(kind)) sendText(row);
  else if (isFileKind(kind) && fileName && (type === GROUPTALK || type === SINGLE))
    sendMedia(row, kind, fileName);
}

function sendText(row: OutgoingMessage): void {
  if (row.type === GROUPTALK) sendGroupTalkTextMessage(row);
  else if (row.type === SINGLE) sendPrivateChatTextMessage(row);
  else if (row.type === CHATBOT) sendChatbotTextMessage(row, row.fromChip);
}

type Upload = (
  message: { topicId: number | string; messageInfo: OutgoingMessage; chatroomType: ChatGroupTypeValue },
  fileName: string,
) => void;

/**
 * Keyed by every `FileKind`, so a new file kind does not compile until it has an uploader here.
 */
const UPLOADS: Record<FileKind, Upload> = {
  [Kind.IMAGE]: (message, imageFile) => uploadAndSendGroupTalkImage({ ...message, imageFile }),
  [Kind.VIDEO]: (message, videoFile) => uploadAndSendGroupTalkVideo({ ...message, videoFile }),
  [Kind.DOCUMENT]: (message, documentFile) =>
    uploadAndSendGroupTalkDocument({
      ...message,
      documentFile,
      documentMimeType: message.messageInfo.documentMimeType,
      documentName: documentNameOf(documentFile),
    }),
  // A voice row's file name holds more than the file: "0:07;N]a.aac" gives the duration 0:07 and
  // the file a.aac in the room's folder. If the name cannot be parsed or yields no path, nothing
  // is uploaded.
  [Kind.VOICE]({ topicId, messageInfo, chatroomType }, fileName) {
    const voice = parseVoiceFileName(fileName);
    const { chatgroupseqid: roomId } = messageInfo;
    const path = voice && roomFilePath(roomId, voiceFileIn(roomId, fileName) ?? "");
    if (!path) return;
    const recording = getAbsoluePathForFilePath(path);
    uploadAndSendGroupTalkAudio(topicId, voice.duration, recording, messageInfo, chatroomType);
  },
};

function sendMedia(row: OutgoingMessage, kind: FileKind, fileName: string): void {
  const { chatgroupseqid: roomId, type: chatroomType } = row;
  // A group talk is addressed by the number inside its room id, as 1 in "CGT1.topicChat"; a single
  // chat by the room id itself.
  const topicId = chatroomType === GROUPTALK ? getGroupTalkIDFromSeqId(roomId) : roomId;
  UPLOADS[kind]({ topicId, messageInfo: row, chatroomType }, fileName);
}
