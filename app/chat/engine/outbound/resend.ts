import type { UnsentMessage } from "@/chat/database/messages/ChatContentBean";
import { searchUnsuccessfulMessageStatus } from "@/chat/database/messages/messageReads";
import { ChatGroupTypeValue, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { roomFilePath } from "@/chat/engine/roomFiles";
import { currentSignIn } from "@/chat/engine/signIn";
import { documentNameOf, parseVoiceFileName } from "@/chat/protocol/mediaNames";
import { getGroupTalkIDFromSeqId } from "@/chat/protocol/roomIds";
import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { sendChatbotTextMessage, sendGroupTalkTextMessage, sendPrivateChatTextMessage } from "./senders";
import {
  uploadAndSendGroupTalkAudio,
  uploadAndSendGroupTalkDocument,
  uploadAndSendGroupTalkImage,
  uploadAndSendGroupTalkVideo,
} from "./uploaders";

const RESEND_PERIOD_MS = 60_000;
const { CHATBOT, GROUPTALK, SINGLE } = ChatGroupTypeValue;

let checkFailedMsgInterval: ReturnType<typeof setInterval> | undefined;

/** Sends the unconfirmed messages now and then every minute. */
export function performCheckFailedSocketMessage(): void {
  void performSendFailedMsg();
  stopCheckFailedSocketMessage();
  checkFailedMsgInterval = setInterval(performSendFailedMsg, RESEND_PERIOD_MS);
}

export function stopCheckFailedSocketMessage(): void {
  clearInterval(checkFailedMsgInterval);
}

/** One pass, oldest message first. The server and the receivers know a repeat by its id. */
export async function performSendFailedMsg(): Promise<void> {
  if (!AppSession.getInstance().socketIsConnected) return;
  const signIn = currentSignIn();
  const rows = await searchUnsuccessfulMessageStatus();
  if (signIn.ended) return;
  for (const row of rows) inBackground("resend", () => formAndSendMessage(row));
}

function formAndSendMessage(row: UnsentMessage): void {
  if (row.messagetype === Kind.MESSAGE || row.messagetype === Kind.MARKETPLACE_ITEM) sendText(row);
  else if (row.fileName && (row.type === GROUPTALK || row.type === SINGLE)) sendMedia(row, row.fileName);
}

function sendText(row: UnsentMessage): void {
  if (row.type === GROUPTALK) sendGroupTalkTextMessage(row);
  else if (row.type === SINGLE) sendPrivateChatTextMessage(row);
  else if (row.type === CHATBOT) sendChatbotTextMessage(row);
}

function sendMedia(row: UnsentMessage, fileName: string): void {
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
