import { useCallback, useState } from "react";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges } from "@/community/model/communityChanges";
import { getCommunityInfo } from "@/community/model/searchCommunities";
import { useCloseWhenGone } from "@/components/hooks/useCloseWhenGone";
import { useRecord } from "@/components/hooks/useRecord";

/**
 * Loads a community whenever its screen comes to the front, and closes that screen once the community is deleted.
 * `onRefresh` tells of a pull by the member's own hand.
 */
export function useCommunityRecord(
  cmntId: number | undefined,
  onRecord?: (record: CommunityItem) => void,
  onRefresh?: () => void,
) {
  const state = useRecord(
    useCallback(() => getCommunityInfo(cmntId), [cmntId]),
    { onRecord },
  );
  useCloseWhenGone(communityChanges, cmntId);
  const [isRefreshing, setRefreshing] = useState(false);
  return {
    record: state.record,
    /** For the `RecordGate` around what the record fills. */
    state,
    isRefreshing,
    async refresh() {
      onRefresh?.();
      setRefreshing(true);
      await state.reload();
      setRefreshing(false);
    },
  };
}
