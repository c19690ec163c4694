/*
 * Builds and runs the SQL for one table of contacts, keyed by the user's e-mail. Writers pass a
 * ContactBean through toRow and then differ in what a stored id leads to: an update, no change or
 * a whole replacement. Readers return rows under the column names, and the friend list also draws
 * names from the phone book. The friend flag is text in the table, so it is written as a string
 * and compared as a rounded number. Lookups that catch a failure give the same answer as for a
 * missing contact.
 */
import { chatDatabase } from "@/chat/database/chatDatabase";
import { DrovaAddressBookKey as Book, DrovaContactKey as Contact } from "@/chat/database/schema/columnNames";
import { ContactIsFriend, ContactStatus } from "@/chat/database/schema/enums";
import { columnsOf, contactTable } from "@/chat/database/schema/tables";
import {
  changesRows,
  firstRow,
  insertInChunks,
  insertRows,
  loggedAs,
  rowExists,
} from "@/chat/database/statements";
import type { GroupTalkParticipant } from "@/chat/protocol/packet";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { retrieveUserAvatarLocalFilePath } from "@/core/files/localFiles";
import { getMyEmailAddress } from "@/core/user/currentUser";
import type { ContactBean, ContactRow, FriendRow } from "./ContactBean";

/**
 * Both conditions are pasted into larger statements, so callers must bind their values in the
 * order in which the placeholders appear.
 */
const BY_ID = `${Contact.keySeqId} = ?`;
/**
 * ROUND turns the texts "1" and "1.0" alike into 1, which equals the bound number. A NULL flag
 * stays NULL and matches neither YES nor NO.
 */
const HAS_FRIEND_FLAG = `ROUND(${Contact.keyIsFriend}) = ?`;

/**
 * A field missing from the bean ends up as NULL, so a bean that overwrites a stored contact has to
 * be complete, or it erases what was there.
 */
const toRow = (contact: ContactBean) => ({
  [Contact.keySeqId]: contact.seqId,
  [Contact.keyUsername]: contact.username,
  [Contact.keyFirstName]: contact.firstName,
  [Contact.keyLastName]: contact.lastName,
  [Contact.keyDisplayName]: contact.displayName,
  [Contact.keyPhoneNo]: contact.phoneNo,
  [Contact.keyEmail]: contact.email,
  [Contact.keyLocation]: contact.location,
  // Bound as a number, the flag would be stored as "1.0".
  [Contact.keyIsFriend]: String(contact.isFriend),
  [Contact.keyAvatar]: contact.avatar,
  [Contact.keyBio]: contact.bio,
  [Contact.keyBioTS]: contact.bioTS,
  [Contact.keyResource]: contact.resource,
  [Contact.keyOsType]: contact.ostype,
  [Contact.keyCreatedBy]: contact.createdBy,
  [Contact.keyCreatedDate]: contact.createdDate,
  [Contact.keyStatus]: contact.status,
  [Contact.keyDESKey]: contact.desKey,
  [Contact.keyDESKeyVersion]: contact.desKeyVersion,
  [Contact.keyOriginalAvatarFileName]: contact.originalAvatarFileName,
  [Contact.keyAppName]: contact.appName,
});

/** The contact for a user whom the app meets for the first time, who is no friend yet. */
export const newContactOf = (
  user: GroupTalkParticipant,
  status: ContactStatus = ContactStatus.INACTIVE,
): ContactBean => ({
  seqId: user.Email,
  username: user.DisplayName,
  displayName: user.DisplayName,
  phoneNo: user.MobileNumber,
  isFriend: ContactIsFriend.NO,
  avatar: user.Avatar,
  originalAvatarFileName: user.Avatar,
  bio: "",
  resource: "",
  appName: "",
  createdBy: getMyEmailAddress(),
  createdDate: getCurrentUTCDateString(),
  status,
});

export function createUpdateContact(contact: ContactBean) {
  // The key is what conflicted, so it is equal already. The other columns are all overwritten, the
  // creator and creation date included.
  const update = columnsOf(contactTable).filter((column) => column !== Contact.keySeqId);
  return insertRows({
    into: contactTable,
    rows: [toRow(contact)],
    onConflict: { key: Contact.keySeqId, update },
  });
}

/** Leaves a stored contact alone: a sync may have made it a friend since the caller found it missing. */
export async function addContactIntoDB(contact: ContactBean): Promise<true> {
  await insertRows({ into: contactTable, rows: [toRow(contact)], onConflict: "IGNORE" });
  // True says only that nothing failed; it is the same whether the row was inserted or ignored.
  return true;
}

/** A contact that is stored already is replaced whole. */
export const newAddContactIntoDBWithContactList = (contacts: ContactBean[]) =>
  insertInChunks("executeAddContactQuery", {
    into: contactTable,
    rows: contacts.map(toRow),
    onConflict: "REPLACE",
  });

/** Users who are contacts already stay as they are. Pictures are fetched when they are first shown. */
export function newCreateContactWithGroupTalkParticipantList(participants: GroupTalkParticipant[]) {
  // The local path is set before the file exists and has to come after the spread to override the
  // server's name. That name survives in originalAvatarFileName, from which fetchMissingAvatar
  // later downloads the picture.
  const rows = participants.map((user) =>
    toRow({ ...newContactOf(user), avatar: retrieveUserAvatarLocalFilePath(user.Email) }),
  );
  return insertInChunks("executeBatchCreateContact", { into: contactTable, rows, onConflict: "IGNORE" });
}

/** Fails with the store, since a wrong "no" would have the caller overwrite a friend. */
export const checkUserContactIsExist = (userId: string) => rowExists(Contact.keyTableName, BY_ID, [userId]);

/**
 * Undefined means either no such contact or a failed read, and callers cannot tell which. Use
 * checkUserContactIsExist where the difference matters.
 */
export const getContactByJID = (userId: string) =>
  firstRow<ContactRow>(`SELECT * FROM ${Contact.keyTableName} WHERE ${BY_ID}`, [userId]).catch(
    loggedAs("getContactByJID", undefined),
  );

export const checkContactIsFriend = (userId: string) =>
  rowExists(Contact.keyTableName, `${BY_ID} AND ${HAS_FRIEND_FLAG}`, [userId, ContactIsFriend.YES]).catch(
    loggedAs("checkContactIsFriend", false),
  );

/** The friends by name, Latin names first; nothing, not an empty list, when there are none. */
export async function getContactV2([leftOutId]: string[] = []): Promise<FriendRow[] | undefined> {
  // A phone book entry under the friend's id wins over one under their number, and msisdn and jid
  // come from the first kind only. An entry with two numbers joins twice, which GROUP BY folds
  // into one friend. IS NOT matters when nobody is left out: compared with NULL it keeps each id,
  // where <> would drop them all. For sorting, " bea" becomes "bea" while "7 Eleven" becomes "~7
  // Eleven", and "~" comes after the letters.
  const friends = await chatDatabase
    .all<FriendRow>(
      `SELECT contact.*, byUser.${Book.keyMsisdn}, byUser.${Book.keyJid},
         COALESCE(byUser.${Book.keyName}, byNumber.${Book.keyName}, contact.${Contact.keyDisplayName}) AS contactName
       FROM ${Contact.keyTableName} contact
       LEFT JOIN ${Book.keyTableName} byUser ON byUser.${Book.keyJid} = contact.${Contact.keySeqId}
       LEFT JOIN ${Book.keyTableName} byNumber ON byNumber.${Book.keyMsisdn} = contact.${Contact.keyPhoneNo}
       WHERE ${HAS_FRIEND_FLAG} AND contact.${Contact.keySeqId} IS NOT ?
       GROUP BY contact.${Contact.keySeqId}
       ORDER BY (CASE WHEN TRIM(contactName) GLOB '[A-Za-z]*' THEN '' ELSE '~' END || TRIM(contactName)) COLLATE NOCASE`,
      [ContactIsFriend.YES, leftOutId ?? null],
    )
    .catch(loggedAs("getContactV2", []));
  // A failed query was turned into an empty list above, so it too comes out as undefined.
  return friends.length > 0 ? friends : undefined;
}

/**
 * An unknown user matches no row and is not created. A failure reaches the caller, so
 * storeUserContactIntoDrovaContactDB stops before it fetches the picture.
 */
export const changeContactStatus = (userId: string, status: ContactStatus, isFriend: ContactIsFriend) =>
  changesRows(
    `UPDATE ${Contact.keyTableName} SET ${Contact.keyStatus} = ?, ${Contact.keyIsFriend} = ? WHERE ${BY_ID}`,
    [status, String(isFriend), userId],
  );

/**
 * The server's name for the picture is left as it was. A failure is only logged, so the picture's
 * transfer still ends normally.
 */
export const updateAvatarByJID = (userId: string, avatarPath: string) =>
  changesRows(`UPDATE ${Contact.keyTableName} SET ${Contact.keyAvatar} = ? WHERE ${BY_ID}`, [
    avatarPath,
    userId,
  ]).catch(loggedAs("updateAvatarByJID", false));
