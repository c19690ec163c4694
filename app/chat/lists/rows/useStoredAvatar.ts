import { useEffect, useState } from "react";
import { downloadUserAvatar } from "@/chat/database/contacts/contactAvatar";
import { inBackground } from "@/core/debugLog";
import {
  checkIsFilePathExist,
  getAbsoluePathForFilePath,
  retrieveUserAvatarLocalFilePath,
} from "@/core/files/localFiles";
import { files } from "@/platform/files";

/**
 * What an image view shows for a picture's address or app path. Given the owner and the picture's name on
 * the server, a file that is not on the phone yet is fetched and shown when it has arrived.
 */
export function useStoredAvatar(path: string | null | undefined, email?: string, serverName?: string | null) {
  const [awaited, setAwaited] = useState<string>();
  useEffect(() => {
    if (!path || email === undefined) return;
    inBackground("avatar", async () => {
      if (await checkIsFilePathExist(getAbsoluePathForFilePath(retrieveUserAvatarLocalFilePath(email))))
        return;
      setAwaited(path);
      await downloadUserAvatar(email, serverName);
      setAwaited((current) => (current === path ? undefined : current));
    });
  }, [path, email, serverName]);
  return path && path !== awaited ? files.displayUri(path) : undefined;
}
