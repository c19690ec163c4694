import { memo, useEffect, useState } from "react";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupTypeValue, ChatMessageStatus } from "@/chat/database/schema/enums";
import { getSystemLatestMessage } from "@/chat/engine/records/latestMessage";
import { checkImageIsFromAsset, getAvatarAbsoluteFilePath } from "@/chat/engine/roomFiles";
import { inBackground } from "@/core/debugLog";
import { getFileMainDirectoryPath } from "@/core/files/localFiles";
import { ChatRoomRowView } from "./ChatRoomRowView";
import { mediaLabelOf } from "./mediaLabel";

interface ChatGroupRowProps {
  /** The room with its latest message. `isAdv` marks an entry whose picture is one of the app's own. */
  chatGroupBean: RoomListRow & { isAdv?: boolean };
  onPressItem?(): void;
  onSelectItem?(): void;
}

/** A private chat's picture is a downloaded file; any other is a name on the server. */
function avatarOf({ type, image }: RoomListRow) {
  const isFile = type === ChatGroupTypeValue.SINGLE && checkImageIsFromAsset(image);
  const isRelative = isFile && !image.includes(getFileMainDirectoryPath());
  return {
    groupAvatar: isRelative ? getAvatarAbsoluteFilePath(image) : image,
    groupAvatarWithFilePath: isFile,
  };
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
      if (isCurrent) setPreview(text ?? "");
    });
    return () => {
      isCurrent = false;
    };
  }, [room]);

  const isRecalled = room.messagestatus === ChatMessageStatus.RECALL;
  // A recalled or bubble message must not show even for the moment until its preview is ready.
  const storedText = isRecalled || room.bubbleChat === "Y" ? "" : room.message;
  return (
    <ChatRoomRowView
      {...presses}
      {...avatarOf(room)}
      groupAvatarFromAsset={room.isAdv}
      groupName={room.name}
      groupInfo={room.breadcrumb}
      badgeCount={room.unseenMsgCount}
      timeStamp={room.createdDate}
      latestMessage={preview ?? storedText}
      isMediaMessage={!isRecalled && mediaLabelOf(room.messagetype) !== undefined}
      mediaMessageType={room.messagetype}
    />
  );
});
