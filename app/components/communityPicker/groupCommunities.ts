/*
 * Turns the flat list of communities into groups for display, without changing its input.
 */
import type { PostCreationCommunity } from "./api";

export interface CmntSelectionGroup {
  categoryTitle: string;
  superParentCmntId?: number;
  categoryList: PostCreationCommunity[];
  isCollapse: boolean;
}

/** One group for each top-level community, groups and members in the order the server gave them. */
export function groupCommunities(
  communities: readonly PostCreationCommunity[],
  collapsed: readonly (number | undefined)[],
): CmntSelectionGroup[] {
  // A map keeps the order of first insertion: top-level ids 1, 2, 1 give group 1 with two members,
  // then group 2. Communities without an id share the key undefined.
  const groups = new Map<number | undefined, CmntSelectionGroup>();
  for (const community of communities) {
    const { superParentCmntId } = community;
    // The first member seen names the group.
    const group = groups.get(superParentCmntId) ?? {
      categoryTitle: community.breadcrumbList?.[0]?.name ?? "",
      superParentCmntId,
      categoryList: [],
      isCollapse: collapsed.includes(superParentCmntId),
    };
    group.categoryList.push(community);
    groups.set(superParentCmntId, group);
  }
  return [...groups.values()];
}
