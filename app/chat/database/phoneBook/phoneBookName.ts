import { DrovaAddressBookKey as Book, DrovaChatGroupKey as Room } from "@/chat/database/schema/columnNames";
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";

/** SQL for a user's name in the phone book, or NULL. A join would repeat a person with several numbers. */
export const phoneBookNameOf = (userColumn: string) =>
  `(SELECT book.${Book.keyName} FROM ${Book.keyTableName} book WHERE book.${Book.keyJid} = NULLIF(${userColumn}, '') LIMIT 1)`;

/** SQL for the `name` of `room`: a private room goes by the peer's name in the phone book, if any. */
export const ROOM_NAME = `COALESCE(
  CASE WHEN room.${Room.keyType} = ${ChatGroupTypeValue.SINGLE} THEN ${phoneBookNameOf(`room.${Room.keySeqId}`)} END,
  room.${Room.keyName}) AS ${Room.keyName}`;
