import { announceBadgeChange } from "@/chat/database/events";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { deleteChatGroup } from "@/chat/database/rooms/roomStore";
import { ChatGroupStatus, ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { deleteMessagesOf } from "@/chat/engine/outbound/deletions";
import { leaveGroupTalk } from "@/chat/lists/talks/leaveGroupTalk";
import { showMultiOptionAlert } from "@/core/alerts";
import { logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";

export const isGroupTalk = (room: RoomListRow) => room.type === ChatGroupTypeValue.GROUPTALK;

/** A talk has to be left before it can be deleted. */
export const mustBeLeft = (room: RoomListRow) =>
  isGroupTalk(room) && room.status !== ChatGroupStatus.INACTIVE;

/** Deletes the room and its messages. Its member rows and media files stay. */
export async function deleteRoom(roomId: string): Promise<boolean> {
  try {
    const [, isDeleted] = await Promise.all([deleteMessagesOf(roomId), deleteChatGroup(roomId)]);
    if (isDeleted) announceBadgeChange();
    return isDeleted;
  } catch (error) {
    logFailure("deleteRoom", error);
    return false;
  }
}

/** What a row's swipe button does. `onDone` follows a "Yes", however it went. */
export function askToRemoveRoom(
  room: RoomListRow,
  onDelete: (room: RoomListRow) => Promise<void>,
  onDone: () => void,
): void {
  const question = translate(mustBeLeft(room) ? "Are you sure to leave" : "Are you sure to delete");
  const remove = mustBeLeft(room) ? leaveGroupTalk : onDelete;
  showMultiOptionAlert({
    message: isGroupTalk(room) ? `${question} ${room.name}?` : translate("Are you sure to delete chat?"),
    optionsList: [
      { text: translate("Cancel"), style: "cancel" },
      { text: translate("Yes"), onPress: () => void remove(room).then(onDone) },
    ],
  });
}
