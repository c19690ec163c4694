import { fetchMemberships, type Membership } from "@/community/discovery/api";
import { usePagedList } from "@/components/lists/usePagedList";

export const useMemberships = () =>
  usePagedList(fetchMemberships, { keyOf: ({ community }) => community.cmntId, reloadOnFocus: true });

export const communitiesWithRole = (memberships: readonly Membership[], ...roles: string[]) =>
  memberships.filter(({ role }) => roles.includes(role)).map(({ community }) => community);
