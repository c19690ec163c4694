import { useCallback, useRef, useState } from "react";
import type { SuggestedCommunityGroup } from "@/community/discovery/api";
import { isNotPublic, pressFollow } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityJoinRequestType } from "@/community/model/standing";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";

/** One that needs no request would open its home page, which sign-up cannot reach: it is followed at once. */
const needsRequest = (community: CommunityItem) =>
  isNotPublic(community) && community.myJoinRequest !== CommunityJoinRequestType.NON_MEMBER;

export function useSuggestedCommunities() {
  const [groups, setGroups] = useState<SuggestedCommunityGroup[]>([]);

  // Of two follows in a row, the older list can come last.
  const latestRequest = useRef(0);
  const load = useCallback(async () => {
    const request = ++latestRequest.current;
    const answer = await checkedRequest(WebServiceURL.LIST_SUGGESTED_COMMUNITY, { top: true });
    if (request === latestRequest.current && answer?.suggestedCommunities)
      setGroups(answer.suggestedCommunities);
  }, []);
  useOnFocus(load);

  const follow = useCallback(
    (community: CommunityItem) => pressFollow(community, { isPrivate: needsRequest, onChanged: load }),
    [load],
  );
  return { groups, follow };
}
