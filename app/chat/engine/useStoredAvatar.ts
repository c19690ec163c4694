import { useEffect, useState } from "react";
import { fetchMissingAvatar } from "@/chat/database/contacts/contactAvatar";
import { inBackground } from "@/core/debugLog";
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
      await fetchMissingAvatar(email, serverName);
      setCheckedPath(path);
    });
  }, [path, email, serverName]);
  // Not before the check: an image view that has failed on an address does not try it again.
  return path && (email === undefined || path === checkedPath) ? files.displayUri(path) : undefined;
}
