import { chatDatabase } from "@/chat/database/chatDatabase";
import type { Statements } from "@/chat/database/connection";
import { phoneBookNameOf } from "@/chat/database/phoneBook/phoneBookName";
import {
  DrovaContactKey as Contact,
  VlomtChatContentKey as Message,
  DrovaChatGroupKey as Room,
} from "@/chat/database/schema/columnNames";
import { ChatContentStatus, ChatMessageStatus, ChatMessageTypeValue } from "@/chat/database/schema/enums";
import { columnsOf, messageTable } from "@/chat/database/schema/tables";
import { firstRow, loggedAs, placeholders, rowExists, selectNumber } from "@/chat/database/statements";
import type { SqlValue } from "@/platform/sqlite/types";
import type { ChatContentBean, NoChatContent, UnsentMessage } from "./ChatContentBean";

// A read that fails is logged and gives what it would give for no match.

const { ACTIVE } = ChatContentStatus;
const { DEFAULT, DELETE, RECALL, SEEN } = ChatMessageStatus;
const Kind = ChatMessageTypeValue;
const NOTICE_KINDS = [
  Kind.CREATE,
  Kind.ADDED,
  Kind.LEAVE,
  Kind.REMOVED,
  Kind.GRANTADMIN,
  Kind.SCREENSHOT,
  Kind.UPDATE_SUBJECT,
];

/** Ties are usual while an own message is pending; the later row is the newer one. */
export const NEWEST_FIRST = `ORDER BY m.${Message.keyMsgSequenceID} DESC, m.rowid DESC`;

/** Named, since without statistics SQLite may prefer the index on `status`, which every row shares. */
export const ROOM_MESSAGES = `${Message.keyTableName} m INDEXED BY ${Message.INDEX_BY_ORDER}`;

const IN_ROOM = `m.${Message.keyChatGroupSeqId} = ?`;
const ACTIVE_IN_ROOM = `${IN_ROOM} AND m.${Message.keyStatus} = ?`;
const NOT_DELETED = `m.${Message.keyMessageStatus} != ?`;
const BY_DATE = `ORDER BY m.${Message.keyCreatedDate} DESC, m.rowid DESC`;
/**
 * A recalled message may no longer be read, not even where it is quoted, and another room's is no part of this one:
 * a reply's sender names whatever id they like.
 */
const PARENT_JOIN = `LEFT JOIN ${Message.keyTableName} parent
  ON parent.${Message.keySeqId} = NULLIF(m.${Message.keyParentId}, '')
    AND parent.${Message.keyChatGroupSeqId} = m.${Message.keyChatGroupSeqId} AND parent.${Message.keyMessageStatus} != ${RECALL}`;
const PARENT_FIELDS = `parent.${Message.keySenderId} AS rplSenderId, parent.${Message.keyMessageType} AS rplMessageType,
  parent.${Message.keyMessage} AS rplMessage, parent.${Message.keyFileName} AS rplFileName`;
const ROOM_WITH_PARENTS = `SELECT m.*, ${PARENT_FIELDS} FROM ${ROOM_MESSAGES} ${PARENT_JOIN}`;

const ROOM_WITH_SENDERS = `SELECT
    ${columnsOf(messageTable)
      .filter((column) => column !== Message.keyDisplayName)
      .map((column) => `m.${column}`)
      .join(", ")},
    COALESCE(${phoneBookNameOf(`m.${Message.keySenderId}`)}, sender.${Contact.keyDisplayName}, m.${Message.keyDisplayName}) AS displayName,
    sender.${Contact.keyAvatar} AS senderAvatar, sender.${Contact.keyOriginalAvatarFileName} AS originalSenderAvatar, ${PARENT_FIELDS}
  FROM ${ROOM_MESSAGES} ${PARENT_JOIN}
  LEFT JOIN ${Contact.keyTableName} sender ON sender.${Contact.keySeqId} = m.${Message.keySenderId}`;

const readMessages = <Row = ChatContentBean>(sql: string, values: SqlValue[]): Promise<Row[]> =>
  chatDatabase.all<Row>(sql, values).catch(loggedAs("readMessages", []));

const countMessages = async (where: string, values: SqlValue[]) =>
  (await selectNumber(`SELECT COUNT(*) AS value FROM ${ROOM_MESSAGES} WHERE ${where}`, values).catch(
    loggedAs("countMessages", 0),
  )) ?? 0;

const readPage = (select: string, roomId: string, offset: number, limit: number) =>
  readMessages(
    `${select} WHERE ${ACTIVE_IN_ROOM} AND ${NOT_DELETED} AND m.${Message.keyMessageType} NOT IN (?, ?) ${NEWEST_FIRST} LIMIT ? OFFSET ?`,
    [roomId, ACTIVE, DELETE, Kind.CLEAR, Kind.SECURE, limit, offset],
  );

/** A page of the room, newest first. */
export const getAllChatContentByChatSeqId = (roomId: string, offset: number, limit: number) =>
  readPage(ROOM_WITH_PARENTS, roomId, offset, limit);

/** The same page with each sender's best known name and avatar. */
export const getAllChatContentByChatSeqIdV2 = (roomId: string, offset: number, limit: number) =>
  readPage(ROOM_WITH_SENDERS, roomId, offset, limit);

export async function getChatContentByMessageId(messageId: string): Promise<ChatContentBean | NoChatContent> {
  const row = await firstRow<ChatContentBean>(
    `SELECT m.*, ${PARENT_FIELDS} FROM ${Message.keyTableName} m ${PARENT_JOIN} WHERE m.${Message.keySeqId} = ? AND m.${Message.keyStatus} = ?`,
    [messageId, ACTIVE],
  ).catch(loggedAs("getChatContentByMessageId", undefined));
  return row ?? {};
}

/** A mark in the order of storing: every message stored from now on lies beyond it. */
export const getStoringMark = async () =>
  (await selectNumber(`SELECT MAX(rowid) AS value FROM ${Message.keyTableName}`, []).catch(
    loggedAs("getStoringMark", 0),
  )) ?? 0;

export const wasStoredBy = (mark: number, messageId: string) =>
  rowExists(Message.keyTableName, `${Message.keySeqId} = ? AND rowid <= ?`, [messageId, mark]).catch(
    loggedAs("wasStoredBy", false),
  );

export const checkIfMessageExisted = (messageId: string) =>
  rowExists(Message.keyTableName, `${Message.keySeqId} = ?`, [messageId]).catch(
    loggedAs("checkIfMessageExisted", false),
  );

export const getChatContentCountByChatGroupSeqid = (roomId: string) =>
  countMessages(`${ACTIVE_IN_ROOM} AND ${NOT_DELETED} AND m.${Message.keyMessageType} != ?`, [
    roomId,
    ACTIVE,
    DELETE,
    Kind.SECURE,
  ]);

/** Counts what people wrote, leaving out the room notices. */
export const getNormalMessageCountForRoomId = (roomId: string) =>
  countMessages(
    `${IN_ROOM} AND ${NOT_DELETED} AND m.${Message.keyMessageType} NOT IN (${placeholders(NOTICE_KINDS.length)})`,
    [roomId, DELETE, ...NOTICE_KINDS],
  );

/** At least 0, below which only a talk's founding notices lie. Nothing for an empty room. */
export async function highestSequenceNumber(
  roomId: string,
  database?: Statements,
): Promise<number | undefined> {
  const highest = await selectNumber(
    `SELECT MAX(m.${Message.keyMsgSequenceID}) AS value FROM ${ROOM_MESSAGES} WHERE ${IN_ROOM}`,
    [roomId],
    database,
  );
  return highest && Math.max(0, highest);
}

export const getLastMsgSequenceIdForRoomId = (roomId: string) =>
  highestSequenceNumber(roomId).catch(loggedAs("getLastMsgSequenceIdForRoomId", undefined));

/** What of a message leads to its files. */
export type FileNamingRow = Pick<ChatContentBean, "seqid" | "chatgroupseqid" | "messagetype" | "fileName">;

/** The room's messages that name a file which may still be wanted, first stored first. Rejects when it can't tell. */
export const messagesWithFiles = (roomId: string) =>
  chatDatabase.all<FileNamingRow>(
    `SELECT m.${Message.keySeqId} AS seqid, m.${Message.keyChatGroupSeqId} AS chatgroupseqid, m.${Message.keyMessageType} AS messagetype, m.${Message.keyFileName} AS fileName
     FROM ${ROOM_MESSAGES} WHERE ${IN_ROOM} AND m.${Message.keyFileName} != '' AND m.${Message.keyMessageStatus} NOT IN (?, ?) ORDER BY m.rowid`,
    [roomId, DELETE, RECALL],
  );

/** The pictures for the viewer: neither deleted nor recalled ones. */
export const getAllImageMessageByChatSeqId = (roomId: string) =>
  readMessages(
    `${ROOM_WITH_PARENTS} WHERE ${ACTIVE_IN_ROOM} AND m.${Message.keyMessageType} = ? AND m.${Message.keyMessageStatus} NOT IN (?, ?) ${BY_DATE}`,
    [roomId, ACTIVE, Kind.IMAGE, DELETE, RECALL],
  );

export const getAllBubbleChatMessageWithRoomId = (roomId: string) =>
  readMessages(
    `${ROOM_WITH_PARENTS} WHERE ${ACTIVE_IN_ROOM} AND ${NOT_DELETED} AND m.${Message.keyMessageType} != ? AND m.${Message.keyBubbleChat} = ? ${BY_DATE}`,
    [roomId, ACTIVE, DELETE, Kind.CLEAR, "Y"],
  );

/** The room's messages that may not have gone out. Marketplace cards start as SEEN, as the room's notices do. */
export const unconfirmedIdsIn = async (roomId: string) =>
  (
    await readMessages<{ seqid: string }>(
      `SELECT m.${Message.keySeqId} AS seqid FROM ${Message.keyTableName} m WHERE ${IN_ROOM} AND m.${Message.keyMessageStatus} IN (?, ?)`,
      [roomId, DEFAULT, SEEN],
    )
  ).map(({ seqid }) => seqid);

/**
 * The unconfirmed messages of rooms that still exist, in the order of writing, whatever the clock said. One that
 * was refused waits for its member.
 */
export const searchUnsuccessfulMessageStatus = () =>
  readMessages<UnsentMessage>(
    `SELECT m.*, room.${Room.keyImage}, room.${Room.keyName}, room.${Room.keyType}, room.${Room.keyUnseenMsgCount}
     FROM ${Message.keyTableName} m INDEXED BY ${Message.INDEX_BY_STATE}
     JOIN ${Room.keyTableName} room ON room.${Room.keySeqId} = m.${Message.keyChatGroupSeqId}
     WHERE m.${Message.keyMessageStatus} = ? ORDER BY m.rowid`,
    [DEFAULT],
  );
