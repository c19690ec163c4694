import { fetchMemberships, type Membership } from "@/community/discovery/api";
import { usePagedList } from "@/components/pagedList/usePagedList";

export function useMemberships() {
  return usePagedList<Membership>(
    async () => {
      const rows = await fetchMemberships();
      return rows && { rows };
    },
    { keyOf: ({ community }) => community.cmntId, reloadOnFocus: true },
  );
}

export const communitiesWithRole = (memberships: readonly Membership[], ...roles: string[]) =>
  memberships.filter(({ role }) => roles.includes(role)).map(({ community }) => community);
