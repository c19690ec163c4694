/*
 * Turns a stored room and its latest message into the props of `ChatRoomRowView`. The row is first
 * drawn with a preview that is ready at once; an effect then looks up the full text and puts it in
 * its place. Another `room` object starts the lookup again.
 */
import { memo, useEffect, useState } from "react";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupTypeValue, ChatMessageStatus } from "@/chat/database/schema/enums";
import { mediaLabelOf } from "@/chat/engine/messageKinds";
import { getSystemLatestMessage, previewWithoutNames } from "@/chat/engine/records/latestMessage";
import { inBackground } from "@/core/debugLog";
import { ChatRoomRowView } from "./ChatRoomRowView";
import { roomAvatarOf } from "./roomAvatarOf";

interface ChatGroupRowProps {
  /** The room with its latest message. `isAdv` marks an entry whose picture is one of the app's own. */
  chatGroupBean: RoomListRow & { isAdv?: boolean };
  onPressItem?(): void;
  onSelectItem?(): void;
}

export const ChatGroupRow = memo(function ChatGroupRow({
  chatGroupBean: room,
  ...presses
}: ChatGroupRowProps) {
  const [preview, setPreview] = useState<string>();
  useEffect(() => {
    let isCurrent = true;
    inBackground("latest message", async () => {
      const text = await getSystemLatestMessage(room);
      // The empty string marks a lookup that ended without text; undefined would bring
      // `previewWithoutNames` back. The flag drops an answer that arrives after the room has
      // changed or the row is gone.
      if (isCurrent) setPreview(text ?? "");
    });
    return () => {
      isCurrent = false;
    };
  }, [room]);

  // A recalled message can still carry its media type. Without this check the row would show the
  // media label in place of the preview text.
  const isRecalled = room.messagestatus === ChatMessageStatus.RECALL;
  return (
    <ChatRoomRowView
      {...presses}
      {...roomAvatarOf(room)}
      avatarOwner={room.type === ChatGroupTypeValue.SINGLE ? room.seqid : undefined}
      groupAvatarFromAsset={room.isAdv}
      groupName={room.name}
      groupInfo={room.breadcrumb}
      badgeCount={room.unseenMsgCount}
      timeStamp={room.createdDate}
      latestMessage={preview ?? previewWithoutNames(room) ?? ""}
      isMediaMessage={!isRecalled && mediaLabelOf(room.messagetype) !== undefined}
      mediaMessageType={room.messagetype}
    />
  );
});
