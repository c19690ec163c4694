import { useEffect, useState } from "react";
import { downloadUserAvatar } from "@/chat/database/contacts/contactAvatar";
import { getContactByJID } from "@/chat/database/contacts/contactStore";
import { inBackground } from "@/core/debugLog";
import {
  checkIsFilePathExist,
  getAbsoluePathForFilePath,
  retrieveUserAvatarLocalFilePath,
} from "@/core/files/localFiles";
import { files } from "@/platform/files";

/**
 * What an image view shows for a picture's address or app path. Given the owner and the picture's name on
 * the server, a file that is not on the phone yet is fetched and shown when it has arrived. Without a name, the
 * owner's contact gives it.
 */
export function useStoredAvatar(path: string | null | undefined, email?: string, serverName?: string | null) {
  const [checkedPath, setCheckedPath] = useState<string>();
  useEffect(() => {
    if (!path || email === undefined) return;
    inBackground("avatar", async () => {
      if (!(await checkIsFilePathExist(getAbsoluePathForFilePath(retrieveUserAvatarLocalFilePath(email)))))
        await downloadUserAvatar(email, serverName ?? (await getContactByJID(email))?.originalAvatarFileName);
      setCheckedPath(path);
    });
  }, [path, email, serverName]);
  // Not before the check: an image view that has failed on an address does not try it again.
  return path && (email === undefined || path === checkedPath) ? files.displayUri(path) : undefined;
}
