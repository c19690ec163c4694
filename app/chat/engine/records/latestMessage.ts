import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatMessageStatus, ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { translate } from "@/core/i18n/translate";
import { getContactDisplayNameFromList } from "./displayNames";

type LatestMessage = Pick<
  RoomListRow,
  | "senderid"
  | "messagetype"
  | "message"
  | "messagestatus"
  | "bubbleChat"
  | "chatContentCreatedBy"
  | "chatContentDisplayName"
>;

/** The one-line preview of a room's last message in the chat lists. */
export async function getSystemLatestMessage(room: LatestMessage): Promise<string> {
  const actor = () => getContactDisplayNameFromList(room.senderid, room.chatContentCreatedBy);
  const member = async () =>
    (await getContactDisplayNameFromList(room.message, room.chatContentDisplayName)).toLowerCase();
  switch (room.messagetype) {
    case Kind.ADDED:
      return (await actor()) + translate(" have added ") + (await member());
    case Kind.REMOVED:
      return (await actor()) + translate(" removed ") + (await member());
    case Kind.LEAVE:
      return (await actor()) + translate(" leave the group");
    case Kind.UPDATE_SUBJECT:
      return `${await actor()} ${translate("changed the subject to")} "${room.message}"`;
    default:
      if (room.messagestatus === ChatMessageStatus.RECALL)
        return `🚫 ${await actor()} ${translate("deleted this message")}`;
      return room.bubbleChat === "Y" ? "" : room.message;
  }
}
