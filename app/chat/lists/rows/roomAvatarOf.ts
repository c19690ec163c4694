import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { checkImageIsFromAsset } from "@/chat/engine/roomFiles";
import { getAbsoluePathForFilePath, getFileMainDirectoryPath } from "@/core/files/localFiles";

/** A private chat's picture is a downloaded file; any other is a name on the server. */
export function roomAvatarOf({ type, image }: RoomListRow) {
  const isFile = type === ChatGroupTypeValue.SINGLE && checkImageIsFromAsset(image);
  const isRelative = isFile && !image.includes(getFileMainDirectoryPath());
  return {
    groupAvatar: isRelative ? getAbsoluePathForFilePath(image) : image,
    groupAvatarWithFilePath: isFile,
  };
}
