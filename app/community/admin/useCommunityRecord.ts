import { useCallback, useRef, useState } from "react";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { getCommunityInfo } from "@/community/model/searchCommunities";
import { useOnFocus } from "@/components/hooks/useOnFocus";

/**
 * Loads a community whenever its screen comes to the front. A failed load keeps the last record.
 * `onRecord` and `onRequest` must be memoised: a new one loads again.
 */
export function useCommunityRecord(
  cmntId: number | undefined,
  onRecord?: (record: CommunityItem) => void,
  onRequest?: () => void,
) {
  const [record, setRecord] = useState<CommunityItem>();
  const [isRefreshing, setRefreshing] = useState(false);
  const latestRequest = useRef(0);

  const load = useCallback(async () => {
    const request = ++latestRequest.current;
    onRequest?.();
    const loaded = await getCommunityInfo(cmntId);
    if (request !== latestRequest.current) return;
    setRefreshing(false);
    if (!loaded) return;
    setRecord(loaded);
    onRecord?.(loaded);
  }, [cmntId, onRecord, onRequest]);
  useOnFocus(load);

  function refresh() {
    setRefreshing(true);
    return load();
  }

  return { record, isRefreshing, refresh };
}
