/*
 * Lists the member's favourites of one community, and drops a post as soon as its favourite mark
 * is taken off. The same cmntInfo also reaches every row, where it shapes the menu and the card.
 */
import { memo } from "react";
import type { CommunityParams } from "@/community/model/CommunityParams";
import { PostCard } from "@/posts/model/PostCard";
import { getCommunityFavourites } from "./api";
import { cardPresses, type RowProps } from "./cardPresses";
import { favouriteActions } from "./listMenus";
import { PostList } from "./PostList";
import { isStillFavourite, usePostList } from "./usePostList";

/** The member's favourites in one community. */
export function MyFavPostList({ cmntInfo, cmntId }: CommunityParams) {
  // When cmntInfo is there, its id alone is used; the separate cmntId counts only when cmntInfo is
  // missing.
  const posts = usePostList(
    "MYFAVPOSTLIST",
    (page) => getCommunityFavourites((cmntInfo ? cmntInfo.cmntId : cmntId) ?? "", page),
    isStillFavourite,
  );
  return (
    <PostList
      posts={posts}
      renderPost={(post) => <Row post={post} actions={posts.actions} community={cmntInfo} />}
      showsProgress
    />
  );
}

const Row = memo((row: RowProps) => {
  const { post, community } = row;
  // This stays a function because cardPresses calls it when the menu opens, so the actions are
  // worked out then and not on each draw.
  const menu = () => ({ actions: favouriteActions(post, community), editorCommunity: community });
  return <PostCard {...cardPresses(row, menu)} postInfo={post} communityInfo={community} />;
});
