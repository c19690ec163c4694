import { chatDatabase } from "@/chat/database/chatDatabase";
import { announceBadgeChange } from "@/chat/database/events";
import { updateUnseenMsgCount } from "@/chat/database/rooms/roomStore";
import { VlomtChatContentKey as Message } from "@/chat/database/schema/columnNames";
import { ChatMessageStatus } from "@/chat/database/schema/enums";
import { changesRows } from "@/chat/database/statements";
import type { SqlValue } from "@/platform/sqlite/types";

// Unless said otherwise, each of these completes with whether it touched a row.

const { DEFAULT, DELETE, DELIVERED, READ, RECALL, UNREAD } = ChatMessageStatus;
const SET_STATUS = `UPDATE ${Message.keyTableName} SET ${Message.keyMessageStatus} = ?`;

const setColumn = (column: string, messageId: string, value: SqlValue) =>
  changesRows(`UPDATE ${Message.keyTableName} SET ${column} = ? WHERE ${Message.keySeqId} = ?`, [
    value,
    messageId,
  ]);

/** A deleted row stays deleted, and a late delivery answer does not bring a recalled one back. */
export function updateChatMessageStatus(messageId: string, status: ChatMessageStatus): Promise<boolean> {
  return changesRows(
    `${SET_STATUS} WHERE ${Message.keySeqId} = ? AND ${Message.keyMessageStatus} NOT IN (?, ?)`,
    [status, messageId, DELETE, status === DELIVERED ? RECALL : DELETE],
  );
}

/** @public Moves a message within its room without touching its status. */
export const updateChatMessageSequenceID = (messageId: string, sequenceId: number) =>
  setColumn(Message.keyMsgSequenceID, messageId, sequenceId);

/** Marks an own message DELIVERED and numbers it in one step, so that neither can be stored alone. */
export function confirmChatMessage(messageId: string, sequenceId: number | undefined): Promise<boolean> {
  return changesRows(
    `UPDATE ${Message.keyTableName}
     SET ${Message.keyMessageStatus} = CASE WHEN ${Message.keyMessageStatus} IN (?, ?) THEN ${Message.keyMessageStatus} ELSE ? END,
       ${Message.keyMsgSequenceID} = COALESCE(?, ${Message.keyMsgSequenceID})
     WHERE ${Message.keySeqId} = ?`,
    [DELETE, RECALL, DELIVERED, sequenceId || null, messageId],
  );
}

export const updateChatMessageImageFileName = (messageId: string, fileName: string) =>
  setColumn(Message.keyFileName, messageId, fileName);

/** @public Replaces a stored message's text. */
export const updateChatMessage = (messageId: string, text: string) =>
  setColumn(Message.keyMessage, messageId, text);

/** The row stays, so that a redelivery cannot bring the message back. */
export const deleteChatContentWithMessageId = (messageId: string) =>
  setColumn(Message.keyMessageStatus, messageId, DELETE);

/** Those that are still to be sent stay. */
export const deleteBubbleChatContentForRoomId = (roomId: string) =>
  changesRows(
    `${SET_STATUS} WHERE ${Message.keyChatGroupSeqId} = ? AND ${Message.keyBubbleChat} = ? AND ${Message.keyMessageStatus} != ?`,
    [DELETE, roomId, "Y", DEFAULT],
  );

/** The member's own that have gone out. */
export const deleteSentBubbleMessages = (roomId: string, senderId: string) =>
  changesRows(
    `${SET_STATUS} WHERE ${Message.keyChatGroupSeqId} = ? AND ${Message.keyBubbleChat} = ? AND ${Message.keySenderId} = ? AND ${Message.keyMessageStatus} != ?`,
    [DELETE, roomId, "Y", senderId, DEFAULT],
  );

export const clearAllChatMessageOfChat = (roomId: string) =>
  changesRows(`DELETE FROM ${Message.keyTableName} WHERE ${Message.keyChatGroupSeqId} = ?`, [roomId]);

export async function markMessageStatusAsReadByChatGroupSeqiId(roomId: string): Promise<true> {
  // One transaction, or a message arriving between the two statements would go uncounted.
  await chatDatabase.transaction(async (transaction) => {
    await transaction.run(
      `${SET_STATUS} WHERE ${Message.keyChatGroupSeqId} = ? AND ${Message.keyMessageStatus} = ?`,
      [READ, roomId, UNREAD],
    );
    await updateUnseenMsgCount(roomId, 0, transaction);
  });
  announceBadgeChange();
  return true;
}
