import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { getAllBubbleChatMessageWithRoomId } from "@/chat/database/messages/messageReads";
import {
  deleteBubbleChatContentForRoomId,
  deleteSentBubbleMessages,
} from "@/chat/database/messages/messageUpdates";
import { ChatMessageStatus, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import type { ChatRoom } from "@/chat/room/ChatRoom";
import { getChatFilePath, shownPictureName, voiceFileOf } from "@/chat/room/media/chatFiles";
import { deleteFileFromPath } from "@/core/files/localFiles";

const isBubble = (message: IMessageBean) => message.isBubbleChatMsg === true;

/** Videos and documents keep their files. */
function vanishingFileOf({ messagetype, chatgroupseqid: roomId, fileName }: ChatContentBean) {
  if (messagetype === Kind.IMAGE) return getChatFilePath(roomId, shownPictureName(fileName));
  return messagetype === Kind.VOICE ? voiceFileOf(roomId, fileName)?.path : undefined;
}

const deleteFilesOf = (rows: ChatContentBean[]) =>
  Promise.all(
    rows
      .filter(({ messagestatus }) => messagestatus !== ChatMessageStatus.DEFAULT)
      .flatMap((row) => vanishingFileOf(row) ?? [])
      .map(deleteFileFromPath),
  );

/**
 * Deletes the room's bubble messages, the member's own and the peer's, those still being stored included. One that
 * is yet to be sent leaves only the screen, and is deleted the next time.
 */
export const clearBubbleChatMessages = ({ history, topicSeqId, inSendingTurn }: ChatRoom): Promise<void> =>
  inSendingTurn(() =>
    history.remove(isBubble, async () => {
      // Issued together, so that a room opened again at once reads after the deletion.
      const [rows] = await Promise.all([
        getAllBubbleChatMessageWithRoomId(topicSeqId),
        deleteBubbleChatContentForRoomId(topicSeqId),
      ]);
      await deleteFilesOf(rows);
    }),
  );

/** Deletes what was sent after its member had left the room, before the room is read again. */
export async function clearSentBubbleMessages({ topicSeqId, chatSenderEmail }: ChatRoom): Promise<void> {
  const [rows] = await Promise.all([
    getAllBubbleChatMessageWithRoomId(topicSeqId),
    deleteSentBubbleMessages(topicSeqId, chatSenderEmail),
  ]);
  const sent = rows.filter((row) => row.senderid === chatSenderEmail);
  await deleteFilesOf(sent);
}
