import { useCallback } from "react";
import { readGroups } from "@/community/discovery/api";
import { isNotPublic, pressFollow } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommunityJoinRequestType } from "@/community/model/standing";
import { useRecord } from "@/components/hooks/useRecord";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestForScreen } from "@/core/webService/requestForScreen";

/** One that needs no request would open its home page, which sign-up cannot reach: it is followed at once. */
const needsRequest = (community: CommunityItem) =>
  isNotPublic(community) && community.myJoinRequest !== CommunityJoinRequestType.NON_MEMBER;

async function loadSuggestions() {
  const answer = await requestForScreen(WebServiceURL.LIST_SUGGESTED_COMMUNITY, { top: true });
  return answer && (readGroups(answer.suggestedCommunities, answer) ?? "unchanged");
}

export function useSuggestedCommunities() {
  const state = useRecord(loadSuggestions, { empty: [] });
  const { reload } = state;
  const follow = useCallback(
    (community: CommunityItem) => pressFollow(community, { isPrivate: needsRequest, onChanged: reload }),
    [reload],
  );
  return { state, follow };
}
