import { chatDatabase } from "@/chat/database/chatDatabase";
import { NEWEST_FIRST, ROOM_MESSAGES } from "@/chat/database/messages/messageReads";
import {
  VlomtChatContentKey as Message,
  DrovaChatGroupKey as Room,
} from "@/chat/database/schema/columnNames";
import { ChatGroupTypeValue, ChatMessageStatus } from "@/chat/database/schema/enums";
import { firstRow, selectNumber } from "@/chat/database/statements";
import { writeLog } from "@/core/debugLog";
import type { SqlValue } from "@/platform/sqlite/types";
import type { EmptyRoomListRow, RoomListRow } from "./ChatGroupBean";
import { ROOM_FIELDS } from "./roomStore";

const { GROUPTALK, SINGLE } = ChatGroupTypeValue;
const OF_TYPE = `room.${Room.keyType} = ?`;

const LIST_FIELDS = `${ROOM_FIELDS}, room.${Room.keyCreatedDate} AS grpCreatedDate,
  latest.${Message.keySenderId}, latest.${Message.keyMessageType}, latest.${Message.keyMessage},
  latest.${Message.keyMessageStatus}, latest.${Message.keyMessageDecrypt}, latest.${Message.keyCustomValue},
  latest.${Message.keyMsgSequenceID}, latest.${Message.keyCreatedBy} AS chatContentCreatedBy,
  latest.${Message.keyDisplayName} AS chatContentDisplayName, latest.${Message.keyCreatedDate} AS createdDate`;
const WITH_BUBBLE_FLAG = `${LIST_FIELDS}, latest.${Message.keyBubbleChat}`;

// One step down the order index per room, however long its history. CROSS JOIN keeps the rooms as
// the outer loop. A room without a message has no row.
const selectRooms = (fields: string, where: string) => `SELECT ${fields} FROM ${Room.keyTableName} room
  CROSS JOIN ${Message.keyTableName} latest ON latest.rowid = (
    SELECT m.rowid FROM ${ROOM_MESSAGES}
    WHERE m.${Message.keyChatGroupSeqId} = room.${Room.keySeqId} AND m.${Message.keyMessageStatus} != ?
    ${NEWEST_FIRST} LIMIT 1)
  WHERE ${where}`;

const listRooms = (fields: string, where: string, values: SqlValue[], offset = 0, limit = -1) =>
  chatDatabase.all<RoomListRow>(
    `${selectRooms(fields, where)} ORDER BY latest.${Message.keyCreatedDate} DESC, latest.rowid DESC LIMIT ? OFFSET ?`,
    [ChatMessageStatus.DELETE, ...values, limit, offset],
  );

/** A page of group talks, the one with the latest message first. */
export async function getAllGroupTalkChat(offset: number, limit: number): Promise<RoomListRow[]> {
  try {
    return await listRooms(LIST_FIELDS, OF_TYPE, [GROUPTALK], offset, limit);
  } catch (error) {
    writeLog(`[DB] getAllGroupTalkChat error: ${error}`);
    throw error;
  }
}

export const getAllGroupTalkChatByCommunityId = (communityId: string) =>
  listRooms(LIST_FIELDS, `${OF_TYPE} AND room.${Room.keyCommunityid} = ?`, [GROUPTALK, communityId]);

export const getAllPrivateChatroom = () => listRooms(WITH_BUBBLE_FLAG, OF_TYPE, [SINGLE]);

/** The list row of one room of any kind. */
export async function getGroupTalkWithChatForChatSeqId(
  roomId: string,
): Promise<RoomListRow | EmptyRoomListRow> {
  const listed = selectRooms(WITH_BUBBLE_FLAG, `room.${Room.keySeqId} = ?`);
  const sql = `SELECT listed.* FROM (SELECT 1) LEFT JOIN (${listed}) listed`;
  // The outer join makes this exactly one row.
  return (await firstRow(sql, [ChatMessageStatus.DELETE, roomId])) as RoomListRow | EmptyRoomListRow;
}

const totalOf = async (aggregate: string, type: ChatGroupTypeValue) =>
  (await selectNumber(`SELECT ${aggregate} AS value FROM ${Room.keyTableName} room WHERE ${OF_TYPE}`, [
    type,
  ])) ?? 0;

const UNSEEN_SUM = `SUM(${Room.keyUnseenMsgCount})`;

/** Also counts talks without a message, which no list shows. */
export const getTotalCountOfGroupTalkChat = () => totalOf("COUNT(*)", GROUPTALK);

export const getTotalUnseenMessageCountOfGroupTalkChat = () => totalOf(UNSEEN_SUM, GROUPTALK);

export const getTotalUnseenMessageCountOfPrivateChat = () => totalOf(UNSEEN_SUM, SINGLE);

/** Chatbot rooms included; nothing when there are no rooms. */
export const getTotalUnseenMessageCountForAllChat = () =>
  selectNumber(`SELECT ${UNSEEN_SUM} AS value FROM ${Room.keyTableName}`);
