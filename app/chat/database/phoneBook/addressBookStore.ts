import { chatDatabase } from "@/chat/database/chatDatabase";
import type { Statements } from "@/chat/database/connection";
import { DrovaAddressBookKey as Book, DrovaContactKey as Contact } from "@/chat/database/schema/columnNames";
import { AddressBookStatus } from "@/chat/database/schema/enums";
import { bookTable, NUMBER_SUFFIX_LENGTH, numberSuffix } from "@/chat/database/schema/tables";
import { changesRows, firstRow, insertInChunks, insertRows } from "@/chat/database/statements";
import { writeLog } from "@/core/debugLog";
import type { AddressBookBean, AddressBookRow } from "./AddressBookBean";

const SELECT_ROWS = `SELECT * FROM ${Book.keyTableName}`;
const BY_NUMBER = `ORDER BY ${Book.keyMsisdn} DESC`;

const toRow = ({ name, imageString, jid, status }: AddressBookBean, msisdn: string): AddressBookRow => ({
  msisdn,
  name,
  image: imageString,
  jid,
  status,
});

/** One row per number, without its spaces. A number that is stored already is replaced whole. */
export function newCreateAddressBookWithContactList(persons: AddressBookBean[]) {
  const rows = persons.flatMap((person) =>
    (person.msisdnArr ?? [person.msisdn]).flatMap((number) =>
      number ? toRow(person, number.replaceAll(" ", "")) : [],
    ),
  );
  return insertInChunks("executeCreateAddressBookQuery", { into: bookTable, rows, onConflict: "REPLACE" });
}

/** Stores persons whose user is known, so each number is ADDED. */
export async function createAddressBookWithContactList(persons: AddressBookBean[]): Promise<true> {
  await Promise.all(persons.map(createAddressBook));
  return true;
}

export async function createAddressBook(person: AddressBookBean): Promise<void> {
  await Promise.all((person.msisdnArr ?? []).map((number) => createUpdateAddressBook(person, number)));
}

export function createUpdateAddressBook(person: AddressBookBean, number: string) {
  const row = { ...toRow(person, number), status: AddressBookStatus.ADDED };
  return insertRows({ into: bookTable, rows: [row], onConflict: "REPLACE" }).catch((error: unknown) =>
    writeLog(`[DB] ADDRESSBOOK - 2:${error}`),
  );
}

export async function getAddressBookByJID(email: string | undefined): Promise<AddressBookRow | undefined> {
  return email ? firstRow(`${SELECT_ROWS} WHERE ${Book.keyJid} = ? LIMIT 1`, [email]) : undefined;
}

/** (-1, -1) gives every number. */
export async function getAddressBook(offset: number, limit: number): Promise<AddressBookBean[]> {
  const rows = await chatDatabase.all<AddressBookRow>(`${SELECT_ROWS} ${BY_NUMBER} LIMIT ? OFFSET ?`, [
    limit,
    offset,
  ]);
  return rows.map(({ image, ...row }) => ({ ...row, imageString: image }));
}

/** The numbers that no stored contact covers. */
export const getNonZarnelAddressBook = () =>
  chatDatabase.all<AddressBookRow>(
    `${SELECT_ROWS} WHERE ${Book.keyJid} = ? OR ${Book.keyJid} NOT IN (SELECT ${Contact.keySeqId} FROM ${Contact.keyTableName}) ${BY_NUMBER}`,
    [""],
  );

/** Matches every stored number that ends like the given one, whatever country code either carries. */
export function updateJID(
  number: string,
  email: string,
  status: AddressBookStatus,
  database?: Statements,
): Promise<boolean> {
  const suffix = number.slice(-NUMBER_SUFFIX_LENGTH);
  const update = `UPDATE ${Book.keyTableName} SET ${Book.keyJid} = ?, ${Book.keyStatus} = ?`;
  // Only a suffix of full length can use the index.
  return suffix.length === NUMBER_SUFFIX_LENGTH
    ? changesRows(`${update} WHERE ${numberSuffix} = ?`, [email, status, suffix], database)
    : changesRows(
        `${update} WHERE substr(${Book.keyMsisdn}, ?) = ?`,
        [email, status, -suffix.length, suffix],
        database,
      );
}

export const deleteAddressBookByPhoneNumber = (number: string, database?: Statements) =>
  changesRows(`DELETE FROM ${Book.keyTableName} WHERE ${Book.keyMsisdn} = ?`, [number], database);
