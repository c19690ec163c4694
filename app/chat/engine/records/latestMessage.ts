/*
 * Turns a room row's last message into one line of text. `previewWithoutNames` answers at once for
 * rows that need no name, and `getSystemLatestMessage` falls back on it, so the two agree on those
 * rows.
 */
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatMessageStatus, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { translate } from "@/core/i18n/translate";
import { getContactDisplayNameFromList } from "./displayNames";

type LatestMessage = Pick<
  RoomListRow,
  | "senderid"
  | "messagetype"
  | "messagestatus"
  | "bubbleChat"
  | "chatContentCreatedBy"
  | "chatContentDisplayName"
> & {
  /** Another client's row can lack it. */
  message: string | null;
};

const KINDS_WITH_NAMES: LatestMessage["messagetype"][] = [
  Kind.ADDED,
  Kind.REMOVED,
  Kind.LEAVE,
  Kind.UPDATE_SUBJECT,
];

/** The preview, if it can be had at once. Nothing where names have to be looked up. */
export function previewWithoutNames(room: LatestMessage): string | undefined {
  // A recall counts too, since its line names who deleted the message. It is tested before
  // `bubbleChat`, so a recalled bubble row reads as deleted and not as empty.
  if (KINDS_WITH_NAMES.includes(room.messagetype) || room.messagestatus === ChatMessageStatus.RECALL)
    return undefined;
  return room.bubbleChat === "Y" ? "" : (room.message ?? "");
}

/** The one-line preview of a room's last message in the chat lists. */
export async function getSystemLatestMessage(room: LatestMessage): Promise<string> {
  // A function, so that a name is looked up only in the cases that use it.
  const actor = () => getContactDisplayNameFromList(room.senderid, room.chatContentCreatedBy);
  const member = async () =>
    (await getContactDisplayNameFromList(room.message ?? "", room.chatContentDisplayName)).toLowerCase();
  switch (room.messagetype) {
    case Kind.ADDED:
      return (await actor()) + translate(" have added ") + (await member());
    case Kind.REMOVED:
      return (await actor()) + translate(" removed ") + (await member());
    case Kind.LEAVE:
      return (await actor()) + translate(" leave the group");
    case Kind.UPDATE_SUBJECT:
      return `${await actor()} ${translate("changed the subject to")} "${room.message ?? ""}"`;
    default:
      // Undefined can only mean a recall here, as the kinds with names are handled above. An empty
      // preview passes `??` unchanged.
      return previewWithoutNames(room) ?? `🚫 ${await actor()} ${translate("deleted this message")}`;
  }
}
