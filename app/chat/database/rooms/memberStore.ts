import { chatDatabase } from "@/chat/database/chatDatabase";
import { DrovaChatGroupContactKey as Member } from "@/chat/database/schema/columnNames";
import { ChatGroupContactIsAdmin, ChatGroupContactMuteStatus } from "@/chat/database/schema/enums";
import { memberTable } from "@/chat/database/schema/tables";
import {
  changesRows,
  eachChunk,
  firstRow,
  insertInChunks,
  insertRows,
  loggedAs,
  rowExists,
  selectNumber,
} from "@/chat/database/statements";
import type { ChatGroupContactBean } from "./ChatGroupBean";

const IN_ROOM = `${Member.keyChatGroupSeqId} = ?`;
const THE_MEMBER = `${IN_ROOM} AND ${Member.keyContactSeqId} = ?`;

/** For the members of a whole topic list. Members stored already keep their rows. */
export const insertChatGroupContactWithList = (members: ChatGroupContactBean[]) =>
  insertInChunks("executeBatchCreateGroupContactList", {
    into: memberTable,
    rows: members,
    onConflict: "IGNORE",
  });

/** True once every member is stored or found stored already. */
export function createChatGroupContact(members: ChatGroupContactBean[]): Promise<boolean> {
  if (members.length === 0) return Promise.resolve(true);
  return chatDatabase
    .transaction(async (transaction) => {
      const results = await eachChunk(members, (rows) =>
        insertRows({ into: memberTable, rows, onConflict: "IGNORE" }, transaction),
      );
      if (results.reduce((sum, result) => sum + result.rowsAffected, 0) === members.length) return true;

      // A skipped row was either stored already or left a required column empty.
      for (const { chatgroupseqid, contactseqid } of members) {
        const sql = `SELECT 1 AS value FROM ${Member.keyTableName} WHERE ${THE_MEMBER}`;
        if (!(await selectNumber(sql, [chatgroupseqid, contactseqid], transaction))) return false;
      }
      return true;
    })
    .catch(loggedAs("createChatGroupContact", false));
}

/** Mind the order: unlike the other questions, this takes the user first. */
export const isChatGroupContactExist = (userId: string, roomId: string) =>
  rowExists(Member.keyTableName, THE_MEMBER, [roomId, userId]);

export const isChatGroupAdmin = (roomId: string, userId: string) =>
  rowExists(Member.keyTableName, `${THE_MEMBER} AND ${Member.keyIsAdmin} = ?`, [
    roomId,
    userId,
    ChatGroupContactIsAdmin.YES,
  ]);

export const isChatGroupMuted = (roomId: string, userId: string) =>
  rowExists(Member.keyTableName, `${THE_MEMBER} AND ${Member.keyMuteStatus} = ?`, [
    roomId,
    userId,
    ChatGroupContactMuteStatus.MUTE,
  ]);

/** The room's members, the latest to join first. */
export const getChatContactByChatSeqId = (roomId: string) =>
  chatDatabase.all<ChatGroupContactBean>(
    `SELECT * FROM ${Member.keyTableName} WHERE ${IN_ROOM} ORDER BY ${Member.keyCreatedDate} DESC, rowid`,
    [roomId],
  );

/** The user's row in any one room: it says nothing about a particular room. */
export const getChatContactByUserSeqId = (userId: string) =>
  firstRow<ChatGroupContactBean>(
    `SELECT * FROM ${Member.keyTableName} WHERE ${Member.keySeqId} = ? LIMIT 1`,
    [userId],
  );

export const updateChatContactMuteStatusForChatSeqId = (roomId: string, userId: string, muteStatus: number) =>
  changesRows(`UPDATE ${Member.keyTableName} SET ${Member.keyMuteStatus} = ? WHERE ${THE_MEMBER}`, [
    muteStatus,
    roomId,
    userId,
  ]);

export const deleteGroupContact = (roomId: string) =>
  changesRows(`DELETE FROM ${Member.keyTableName} WHERE ${IN_ROOM}`, [roomId]);

export const deleteGroupContactBySeqId = (roomId: string, userId: string) =>
  changesRows(`DELETE FROM ${Member.keyTableName} WHERE ${THE_MEMBER}`, [roomId, userId]);
