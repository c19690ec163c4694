import { useCallback, useRef, useState } from "react";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { getCommunityInfo } from "@/community/model/searchCommunities";
import { useOnFocus } from "@/components/hooks/useOnFocus";

/**
 * Loads a community whenever its screen comes to the front. A failed load keeps the last record.
 * `onRecord` must be memoised: a new one loads again. `onRefresh` tells of a pull by the member's own hand.
 */
export function useCommunityRecord(
  cmntId: number | undefined,
  onRecord?: (record: CommunityItem) => void,
  onRefresh?: () => void,
) {
  const [record, setRecord] = useState<CommunityItem>();
  const [isRefreshing, setRefreshing] = useState(false);
  const latestRequest = useRef(0);

  const load = useCallback(async () => {
    const request = ++latestRequest.current;
    const loaded = await getCommunityInfo(cmntId);
    if (request !== latestRequest.current) return;
    setRefreshing(false);
    if (!loaded) return;
    setRecord(loaded);
    onRecord?.(loaded);
  }, [cmntId, onRecord]);
  useOnFocus(load);

  function refresh() {
    onRefresh?.();
    setRefreshing(true);
    return load();
  }

  return { record, isRefreshing, refresh };
}
