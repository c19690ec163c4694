/*
 * Pages through the communities of one category and handles the follow button on its rows. The
 * list loads by offset and reloads on focus, and the same reload serves the presses that change a
 * membership.
 */
import { useCallback } from "react";
import { fetchCommunityPage } from "@/community/discovery/api";
import { isNotPublic, pressFollow, tellOfFollowing } from "@/community/model/CommunityFollowFlow";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { usePagedList } from "@/components/lists/usePagedList";

export function useCategoryCommunities(categoryId: number) {
  const list = usePagedList<CommunityItem>(
    async (offset) => {
      const page = await fetchCommunityPage({ categoryIds: [categoryId] }, offset);
      // A reload that brings no communities keeps those on screen.
      return offset === 0 && page && page !== "unchanged" && page.rows.length === 0 ? "unchanged" : page;
    },
    { keyOf: ({ cmntId }) => cmntId, reloadOnFocus: true },
  );

  const { reload } = list;
  const follow = useCallback(
    (community: CommunityItem) =>
      pressFollow(community, {
        isPrivate: isNotPublic,
        // A plain follow only tells of the change and leaves the list alone; every other outcome
        // fetches it again.
        onChanged: (outcome) => (outcome === "followed" ? tellOfFollowing(community) : void reload()),
      }),
    [reload],
  );
  return { list, follow };
}
