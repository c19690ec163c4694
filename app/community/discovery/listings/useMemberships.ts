import { fetchMemberships } from "@/community/discovery/api";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { usePagedList } from "@/components/lists/usePagedList";

export const useMemberships = () =>
  usePagedList(fetchMemberships, { keyOf: ({ cmntId }) => cmntId, reloadOnFocus: true });

export const communitiesWithRole = (communities: readonly CommunityItem[], ...roles: string[]) =>
  communities.filter(({ role = "" }) => roles.includes(role));
