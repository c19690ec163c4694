import { useCallback, useEffect, useState } from "react";
import { fetchMissingAvatar } from "@/chat/database/contacts/contactAvatar";
import { useNetworkReturn } from "@/components/hooks/useNetworkReturn";
import { inBackground } from "@/core/debugLog";
import { files } from "@/platform/files";

/**
 * What an image view shows for a picture's address or app path. Given the owner and the picture's name on
 * the server, a file that is not on the phone yet is fetched and shown when it has arrived, after an outage too. Without
 * a name, the owner's contact gives it.
 */
export function useStoredAvatar(path: string | null | undefined, email?: string, serverName?: string | null) {
  const [checked, setChecked] = useState<{ path: string; isThere: boolean }>();
  const look = useCallback(() => {
    if (!path || email === undefined) return;
    inBackground("avatar", async () => {
      await fetchMissingAvatar(email, serverName);
      setChecked({ path, isThere: !files.isAppPath(path) || (await files.exists(path)) });
    });
  }, [path, email, serverName]);
  useEffect(look, [look]);
  useNetworkReturn(look, checked?.isThere === false);
  // Not before it is there: an image view that has failed on an address does not try it again.
  const isShown = email === undefined || (path === checked?.path && checked?.isThere);
  return path && isShown ? files.displayUri(path) : undefined;
}
