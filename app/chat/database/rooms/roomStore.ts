import { chatDatabase } from "@/chat/database/chatDatabase";
import type { Statements } from "@/chat/database/connection";
import { announceBadgeChange } from "@/chat/database/events";
import { ROOM_NAME } from "@/chat/database/phoneBook/phoneBookName";
import {
  VlomtChatContentKey as Message,
  DrovaChatGroupKey as Room,
} from "@/chat/database/schema/columnNames";
import {
  ChatContentStatus,
  ChatGroupStatus,
  ChatGroupTypeValue,
  ChatMessageStatus,
} from "@/chat/database/schema/enums";
import { columnsOf, roomTable } from "@/chat/database/schema/tables";
import {
  type BatchResult,
  changesRows,
  firstRow,
  insertRows,
  loggedAs,
  placeholders,
  rowExists,
  selectNumber,
  writeInChunks,
} from "@/chat/database/statements";
import type { GroupTalkTopic } from "@/chat/protocol/packet";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import type { SqlValue } from "@/platform/sqlite/types";
import type { ChatGroupBean } from "./ChatGroupBean";

const BY_ID = `${Room.keySeqId} = ?`;

const UNREAD_COUNT = `(SELECT COUNT(*) FROM ${Message.keyTableName} m INDEXED BY ${Message.INDEX_BY_STATE}
  WHERE m.${Message.keyMessageStatus} = ? AND m.${Message.keyStatus} = ?
    AND m.${Message.keyChatGroupSeqId} = ${Room.keyTableName}.${Room.keySeqId})`;

/** The fields of `room` but its creation date, which the lists give under another name. */
export const ROOM_FIELDS = columnsOf(roomTable)
  .filter((column) => column !== Room.keyCreatedDate)
  .map((column) => (column === Room.keyName ? ROOM_NAME : `room.${column}`))
  .join(", ");

/** True once the room is stored or found stored already, in which case it stays as it was. */
export async function addChatGroupData(room: ChatGroupBean): Promise<boolean> {
  const unseen = await chatDatabase
    .transaction(async (transaction) => {
      await insertRows({ into: roomTable, rows: [room], onConflict: "IGNORE" }, transaction);
      // A room's messages can be stored before the room is.
      await advanceUpdateUnseenMsgCount(room.seqid, 0, transaction);
      return selectNumber(
        `SELECT ${Room.keyUnseenMsgCount} AS value FROM ${Room.keyTableName} WHERE ${BY_ID}`,
        [room.seqid],
        transaction,
      );
    })
    .catch(loggedAs("addChatGroupData", undefined));
  if (unseen) announceBadgeChange();
  return unseen !== undefined;
}

/** Stores the talks of a topic list. A stored room is refreshed, and becomes ACTIVE again if it was left. */
export function insertGroupTalkChatroomWithList(
  topics: Partial<GroupTalkTopic>[],
  communityId?: number | string,
): Promise<BatchResult> {
  const rooms = topics.map((topic) => roomOfTopic(topic, communityId));
  const onConflict = {
    key: Room.keySeqId,
    update: [Room.keyName, Room.keyImage, Room.keyCreatedDate, Room.keyStatus, Room.keyBreadcrumb],
  };
  return writeInChunks("executeBatchCreateChatGroup", rooms, (rows) =>
    chatDatabase.transaction(async (transaction) => {
      const result = await insertRows({ into: roomTable, rows, onConflict }, transaction);
      await recountUnseen(
        rows.map((room) => room.seqid),
        0,
        transaction,
      );
      return result;
    }),
  );
}

const roomOfTopic = (topic: Partial<GroupTalkTopic>, communityId?: number | string): ChatGroupBean => ({
  seqid: formGroupTalkTopicID(topic.ID ?? 0),
  name: topic.Name ?? "",
  image: topic.Avatar ?? "",
  type: ChatGroupTypeValue.GROUPTALK,
  ownerseqid: topic.Initiator ?? "",
  unseenMsgCount: 0,
  createdBy: topic.Initiator ?? "",
  createdDate: topic.CreatedDate ?? "",
  status: ChatGroupStatus.ACTIVE,
  des_key: "",
  des_key_version: "",
  communityId: String(communityId || topic.CommunityID || 0),
  topicId: String(topic.ID ?? 0),
  breadcrumb: topic.Breadcrumb ?? "",
});

export const isChatGroupExist = (roomId: string) => rowExists(Room.keyTableName, BY_ID, [roomId]);

export const getChatGroupBySeqId = (roomId: string) =>
  firstRow<ChatGroupBean>(
    `SELECT ${ROOM_FIELDS}, room.${Room.keyCreatedDate} FROM ${Room.keyTableName} room WHERE room.${BY_ID}`,
    [roomId],
  );

// The changes below complete with whether the room exists.

const setColumn = (column: string, roomId: string, value: SqlValue, database?: Statements) =>
  changesRows(`UPDATE ${Room.keyTableName} SET ${column} = ? WHERE ${BY_ID}`, [value, roomId], database);

export const updateGroupName = (roomId: string, name: string) => setColumn(Room.keyName, roomId, name);

export const updateGroupAvatar = (roomId: string, image: string) => setColumn(Room.keyImage, roomId, image);

export const updateGroupStatus = (roomId: string, status: ChatGroupStatus) =>
  setColumn(Room.keyStatus, roomId, status);

export const leaveChatGroup = (roomId: string) => updateGroupStatus(roomId, ChatGroupStatus.INACTIVE);

/** Removes the room row only: its messages and members stay. */
export const deleteChatGroup = (roomId: string) =>
  changesRows(`DELETE FROM ${Room.keyTableName} WHERE ${BY_ID}`, [roomId]);

export const updateUnseenMsgCount = (roomId: string, count: number, database?: Statements) =>
  setColumn(Room.keyUnseenMsgCount, roomId, count, database);

/** Sets the counter to the room's stored unread messages plus `extra`. */
export const advanceUpdateUnseenMsgCount = (roomId: string, extra: number, database?: Statements) =>
  recountUnseen([roomId], extra, database);

function recountUnseen(roomIds: string[], extra: number, database?: Statements): Promise<boolean> {
  return changesRows(
    `UPDATE ${Room.keyTableName} SET ${Room.keyUnseenMsgCount} = ${UNREAD_COUNT} + ? WHERE ${Room.keySeqId} IN (${placeholders(roomIds.length)})`,
    [ChatMessageStatus.UNREAD, ChatContentStatus.ACTIVE, extra, ...roomIds],
    database,
  );
}
