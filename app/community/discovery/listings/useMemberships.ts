/*
 * Keeps the paged list of memberships, from which communityChanges takes out rows that
 * isStillMember rejects, and picks communities by role.
 */
import { fetchMemberships } from "@/community/discovery/api";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityChanges, isStillMember } from "@/community/model/communityChanges";
import { usePagedList } from "@/components/lists/usePagedList";
import { useTakenOut } from "@/components/lists/useTakenOut";

export function useMemberships() {
  const list = usePagedList(fetchMemberships, { keyOf: ({ cmntId }) => cmntId, reloadOnFocus: true });
  useTakenOut(list, communityChanges, isStillMember);
  return list;
}

/**
 * A community without a role counts as "", so it matches none of the named roles.
 */
export const communitiesWithRole = (communities: readonly CommunityItem[], ...roles: string[]) =>
  communities.filter(({ role = "" }) => roles.includes(role));
