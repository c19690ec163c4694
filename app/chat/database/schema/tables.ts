/*
 * Describes the chat database as plain data: for each table its name, columns, keys and indexes.
 * DatabaseInitialization joins these strings into CREATE TABLE, CREATE INDEX and ALTER TABLE
 * statements, and insertRows takes its column list from the same objects through columnsOf. A
 * column added here reaches new files only, because tables are created with IF NOT EXISTS; files
 * that exist already need an upgrade step as well. SQLite does not enforce lengths such as
 * CHAR(40), which merely give a column text affinity.
 */
import {
  DrovaAddressBookKey as Book,
  DrovaContactKey as Contact,
  DrovaChatGroupContactKey as Member,
  VlomtChatContentKey as Message,
  DrovaChatGroupKey as Room,
} from "./columnNames";

export interface Table {
  name: string;
  /** Column name to declaration, in stored order. */
  columns: Record<string, string>;
  /**
   * Set where the key is not declared on a column itself. SQLite refuses a table that has both.
   */
  primaryKey?: string[];
  /** Index name to its column. */
  indexes: Record<string, string>;
}

/**
 * Keyed by number, so a user with two numbers has two rows with the same jid, and joins on the jid
 * must expect that. Using `satisfies` checks the shape but keeps the table's own inferred type,
 * from which columnsOf and insertRows take the column names.
 */
export const bookTable = {
  name: Book.keyTableName,
  columns: {
    [Book.keyMsisdn]: "CHAR(40) NOT NULL",
    [Book.keyName]: "CHAR(40) NOT NULL",
    [Book.keyImage]: "CHAR(40) NOT NULL",
    [Book.keyJid]: "CHAR(40) NOT NULL",
    [Book.keyStatus]: "INTEGER NOT NULL",
  },
  primaryKey: [Book.keyMsisdn],
  indexes: {
    [Book.INDEX_NAME_1]: Book.keyMsisdn,
    [Book.INDEX_NAME_2]: Book.keyName,
  },
} satisfies Table;

/**
 * The avatar file name and app name columns are also added by upgrade steps, which reuse these
 * declarations in ALTER TABLE. SQLite accepts a NOT NULL column there only with a default that is
 * not null. In an upgraded file such columns come after the status column, not before it, so
 * statements must name their columns and not rely on position.
 */
export const contactTable = {
  name: Contact.keyTableName,
  columns: {
    [Contact.keySeqId]: "CHAR(200) PRIMARY KEY NOT NULL",
    [Contact.keyUsername]: "CHAR(40)",
    [Contact.keyFirstName]: "CHAR(50)",
    [Contact.keyLastName]: "CHAR(40)",
    [Contact.keyDisplayName]: "CHAR(50)",
    [Contact.keyPhoneNo]: "CHAR(50)",
    [Contact.keyEmail]: "CHAR(50)",
    [Contact.keyLocation]: "number",
    [Contact.keyIsFriend]: "CHAR(40)",
    [Contact.keyAvatar]: "TEXT",
    [Contact.keyBio]: "TEXT",
    [Contact.keyBioTS]: "TEXT",
    [Contact.keyResource]: "CHAR(50)",
    [Contact.keyOsType]: "CHAR(10)",
    [Contact.keyCreatedBy]: "CHAR(200) NOT NULL",
    [Contact.keyCreatedDate]: "TEXT",
    [Contact.keyDESKey]: "CHAR(40)",
    [Contact.keyDESKeyVersion]: "TEXT",
    [Contact.keyOriginalAvatarFileName]: "TEXT DEFAULT ''",
    [Contact.keyAppName]: "TEXT DEFAULT ''",
    [Contact.keyStatus]: "INTEGER NOT NULL",
  },
  indexes: {
    [Contact.INDEX_NAME_1]: Contact.keyDisplayName,
    [Contact.INDEX_NAME_2]: Contact.keyStatus,
    [Contact.INDEX_NAME_3]: Contact.keyPhoneNo,
    [Contact.INDEX_NAME_4]: Contact.keySeqId,
  },
} satisfies Table;

/**
 * The community and topic ids are TEXT, so a community 2 is read back as "2". The type `number` is
 * unknown to SQLite and gives the unseen count numeric affinity.
 */
export const roomTable = {
  name: Room.keyTableName,
  columns: {
    [Room.keySeqId]: "CHAR(200) PRIMARY KEY NOT NULL",
    [Room.keyName]: "CHAR(50)",
    [Room.keyImage]: "TEXT",
    [Room.keyType]: "INTEGER",
    [Room.keyOwnerseqid]: "CHAR(200)",
    [Room.keyUnseenMsgCount]: "number",
    [Room.keyCreatedBy]: "CHAR(200) NOT NULL",
    [Room.keyCreatedDate]: "TEXT NOT NULL",
    [Room.keyStatus]: "INTEGER NOT NULL",
    [Room.keyDESKey]: "CHAR(200)",
    [Room.keyDESKeyVersion]: "TEXT",
    [Room.keySpecialStatus]: "INTEGER",
    [Room.keyCommunityid]: "TEXT",
    [Room.keyTopicid]: "TEXT",
    [Room.keyBreadcrumb]: "TEXT",
  },
  indexes: {
    [Room.INDEX_NAME_1]: Room.keyName,
    [Room.INDEX_NAME_2]: Room.keyType,
    [Room.INDEX_NAME_3]: Room.keySeqId,
  },
} satisfies Table;

/**
 * Indexes listed here are created before the upgrade steps run, so they may not cover a column
 * that a step adds, such as the sequence id; the index on that one is in speedIndexes. Step 5
 * fills the sequence id of older rows from their rowid.
 */
export const messageTable = {
  name: Message.keyTableName,
  columns: {
    [Message.keySeqId]: "CHAR(200) PRIMARY KEY NOT NULL",
    [Message.keyParentId]: "TEXT",
    [Message.keyChatGroupSeqId]: "CHAR(200)",
    [Message.keySenderId]: "CHAR(200)",
    [Message.keyMessageType]: "INTEGER",
    [Message.keyMessage]: "TEXT",
    [Message.keyMessageStatus]: "INTEGER DEFAULT 0",
    [Message.keyCreatedBy]: "CHAR(200) NOT NULL",
    [Message.keyCreatedDate]: "TEXT NOT NULL",
    [Message.keyStatus]: "INTEGER NOT NULL",
    [Message.keyStarredMessage]: "INTEGER",
    [Message.keyBubbleChat]: "TEXT DEFAULT ''",
    [Message.keySenderDate]: "TEXT NOT NULL",
    [Message.keySirentaStatus]: "INTEGER",
    [Message.keyMessageDecrypt]: "TEXT",
    [Message.keyEncryptionKeyVersion]: "TEXT",
    [Message.keyUserContact]: "TEXT",
    [Message.keySirentaEventId]: "TEXT",
    [Message.keySpecialStatus]: "INTEGER",
    [Message.keyOriginaldate]: "TEXT",
    [Message.keyCommunityid]: "TEXT",
    [Message.keyFileName]: "TEXT",
    [Message.keyDisplayName]: "TEXT",
    [Message.keySocketMessageType]: "INTEGER",
    [Message.keyChatbotSuggestionList]: "TEXT DEFAULT ''",
    [Message.keyMsgSequenceID]: "INTEGER",
    [Message.keyCustomValue]: "TEXT DEFAULT ''",
  },
  indexes: {
    [Message.INDEX_NAME_1]: Message.keyChatGroupSeqId,
    [Message.INDEX_NAME_2]: Message.keyMessage,
    [Message.INDEX_NAME_3]: Message.keyStatus,
    [Message.INDEX_NAME_4]: Message.keyBubbleChat,
  },
} satisfies Table;

/**
 * One row for each user in each room. The key starts with the user, so it serves lookups by user
 * or by both, while finding a room's members needs INDEX_BY_ROOM.
 */
export const memberTable = {
  name: Member.keyTableName,
  columns: {
    [Member.keySeqId]: "CHAR(200) NOT NULL",
    [Member.keyChatGroupSeqId]: "CHAR(200) NOT NULL",
    [Member.keyContactSeqId]: "CHAR(200) NOT NULL",
    [Member.keyIsAdmin]: "INTEGER NOT NULL",
    [Member.keyCreatedBy]: "CHAR(200) NOT NULL",
    [Member.keyCreatedDate]: "TEXT NOT NULL",
    [Member.keyStatus]: "INTEGER NOT NULL",
    [Member.keyDisplayName]: "CHAR(200) NOT NULL",
    [Member.keyMuteStatus]: "INTEGER",
    [Member.keyRoleTypeValue]: "INTEGER",
    [Member.keyAvatar]: "TEXT",
  },
  primaryKey: [Member.keyContactSeqId, Member.keyChatGroupSeqId],
  indexes: {
    [Member.INDEX_NAME_1]: Member.keySeqId,
  },
} satisfies Table;

/**
 * Each update run adds a row and the highest version counts. A new file starts at 0, runs the
 * seven steps and records 7. SQLite fills version_id when an insert leaves it out.
 */
export const versionTable = {
  name: "Version",
  columns: { version_id: "INTEGER PRIMARY KEY NOT NULL", version: "INTEGER" },
  indexes: {},
} satisfies Table;

/**
 * Created before the version is read, which needs the Version table to exist.
 */
export const allTables: Table[] = [
  bookTable,
  contactTable,
  roomTable,
  messageTable,
  memberTable,
  versionTable,
];

/** Like the indexes below, it belongs to no schema version. Files of other clients gain it when they are opened. */
export const missingFileTable = {
  name: "MissingFile",
  columns: { seqid: "CHAR(200) PRIMARY KEY NOT NULL", fileName: "TEXT NOT NULL" },
  indexes: {},
} satisfies Table;

/** Phone numbers are matched by this many characters at their end. */
export const NUMBER_SUFFIX_LENGTH = 10;
/**
 * "001234567890" gives "1234567890", and a shorter number is kept whole. SQLite uses the index on
 * this expression only for queries that contain the same expression, so they should be built from
 * this constant.
 */
export const numberSuffix = `substr(${Book.keyMsisdn}, -${NUMBER_SUFFIX_LENGTH})`;

/**
 * Indexes that keep reads flat as history grows. They belong to no schema version: any file gains
 * them when it is opened, after its upgrade has added the columns that they cover.
 */
export const speedIndexes: { name: string; table: string; on: string[] }[] = [
  {
    name: Message.INDEX_BY_ORDER,
    table: Message.keyTableName,
    on: [Message.keyChatGroupSeqId, Message.keyMsgSequenceID],
  },
  {
    name: Message.INDEX_BY_STATE,
    table: Message.keyTableName,
    on: [Message.keyMessageStatus, Message.keyChatGroupSeqId, Message.keyStatus],
  },
  { name: Member.INDEX_BY_ROOM, table: Member.keyTableName, on: [Member.keyChatGroupSeqId] },
  { name: Book.INDEX_BY_USER, table: Book.keyTableName, on: [Book.keyJid] },
  { name: Book.INDEX_BY_SUFFIX, table: Book.keyTableName, on: [numberSuffix] },
];

/**
 * For missingFileTable this gives seqid and fileName, in the order of declaration. The cast
 * restores the column names, which Object.keys types as plain strings.
 */
export function columnsOf<Column extends string>(table: { columns: Record<Column, string> }): Column[] {
  return Object.keys(table.columns) as Column[];
}
