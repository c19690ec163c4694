import type { PostBean } from "@/posts/model/PostBean";

/**
 * Every post arrives with a copy of its community's record, which outweighs the post. Here it takes the
 * record that the feed holds already, where that is the same.
 */
export function sharingCommunities(page: readonly PostBean[], earlier: readonly PostBean[]): PostBean[] {
  const held = new Map(earlier.map(({ communityInfo }) => [communityInfo?.cmntId, communityInfo]));
  return page.map((post) => {
    const { communityInfo } = post;
    if (!communityInfo) return post;
    const known = held.get(communityInfo.cmntId);
    if (JSON.stringify(known) === JSON.stringify(communityInfo)) return { ...post, communityInfo: known };
    held.set(communityInfo.cmntId, communityInfo);
    return post;
  });
}
