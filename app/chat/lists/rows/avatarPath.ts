import { checkImageIsFromAsset } from "@/chat/engine/roomFiles";
import { getAbsoluePathForFilePath, retrieveUserAvatarLocalFilePath } from "@/core/files/localFiles";

/** Where a user's picture lies, or will lie: until it has been fetched, `avatar` is its name on the server. */
export const avatarPathOf = ({ avatar, seqid }: { avatar: string | null; seqid: string }) =>
  avatar &&
  getAbsoluePathForFilePath(checkImageIsFromAsset(avatar) ? avatar : retrieveUserAvatarLocalFilePath(seqid));
