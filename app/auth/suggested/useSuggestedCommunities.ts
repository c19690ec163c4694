import { useCallback, useState } from "react";
import type { SuggestedCommunityGroup } from "@/community/discovery/api";
import { isNotPublic, pressFollow } from "@/community/home/CommunityFollowFlow";
import type { CommunityItem } from "@/community/home/CommunityInfoBean";
import { useOnFocus } from "@/components/useOnFocus";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";

export function useSuggestedCommunities() {
  const [groups, setGroups] = useState<SuggestedCommunityGroup[]>([]);

  const load = useCallback(async () => {
    const answer = await checkedRequest(WebServiceURL.LIST_SUGGESTED_COMMUNITY, { top: true });
    if (answer?.suggestedCommunities) setGroups(answer.suggestedCommunities);
  }, []);
  useOnFocus(load);

  const follow = useCallback(
    (community: CommunityItem) => pressFollow(community, { isPrivate: isNotPublic, onChanged: load }),
    [load],
  );
  return { groups, follow };
}
