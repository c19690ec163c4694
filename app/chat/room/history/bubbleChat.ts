import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { getAllBubbleChatMessageWithRoomId } from "@/chat/database/messages/messageReads";
import { deleteBubbleChatContentForRoomId } from "@/chat/database/messages/messageUpdates";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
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

/** Deletes the room's bubble messages, the member's own and the peer's, those still being stored included. */
export const clearBubbleChatMessages = ({ history, topicSeqId, inSendingTurn }: ChatRoom): Promise<void> =>
  inSendingTurn(() =>
    history.remove(isBubble, async () => {
      // Issued together, so that a room opened again at once reads after the deletion.
      const [rows] = await Promise.all([
        getAllBubbleChatMessageWithRoomId(topicSeqId),
        deleteBubbleChatContentForRoomId(topicSeqId),
      ]);
      await Promise.all(rows.flatMap((row) => vanishingFileOf(row) ?? []).map(deleteFileFromPath));
    }),
  );

export function tempManualRemoveBubbleChatFromList(room: ChatRoom): void {
  void room.history.remove(isBubble);
  room.update({ bubbleMode: false });
}
