import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { getAllBubbleChatMessageWithRoomId } from "@/chat/database/messages/messageReads";
import {
  deleteBubbleChatContentForRoomId,
  deleteSentBubbleMessages,
} from "@/chat/database/messages/messageUpdates";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { deleteUnusedFiles, fileNamesOf } from "@/chat/engine/messageFiles";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import type { ChatRoom } from "@/chat/room/ChatRoom";

const isBubble = (message: IMessageBean) => message.isBubbleChatMsg === true;

/** Videos and documents keep their files, and so does what is yet to be sent. */
const deleteFilesOf = (roomId: string, rows: ChatContentBean[]) =>
  deleteUnusedFiles(
    roomId,
    rows.filter(({ messagetype: kind }) => kind === Kind.IMAGE || kind === Kind.VOICE).flatMap(fileNamesOf),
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
      await deleteFilesOf(topicSeqId, rows);
    }),
  );

/** Deletes what was sent after its member had left the room, before the room is read again. */
export async function clearSentBubbleMessages({ topicSeqId, chatSenderEmail }: ChatRoom): Promise<void> {
  const [rows] = await Promise.all([
    getAllBubbleChatMessageWithRoomId(topicSeqId),
    deleteSentBubbleMessages(topicSeqId, chatSenderEmail),
  ]);
  await deleteFilesOf(topicSeqId, rows);
}
