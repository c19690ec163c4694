/*
 * Lists the member's approved posts, by page through usePostList, as MyPostCard rows with their
 * breadcrumb. The community, if there is one, narrows the request and decides whether the menu
 * offers sharing.
 */
import { memo } from "react";
import type { CommunityParams } from "@/community/model/CommunityParams";
import { MyPostCard } from "@/posts/details/cards/MyPostCard";
import { getMyPostList } from "./api";
import { cardPresses, type RowProps } from "./cardPresses";
import { myPostActions } from "./listMenus";
import { PostList } from "./PostList";
import { usePostList } from "./usePostList";

/** The member's approved posts, in one community or in all. */
export function MyPostList({ cmntInfo }: CommunityParams) {
  const posts = usePostList("MYPOSTLIST", (page) => getMyPostList(cmntInfo, page));
  return (
    <PostList
      showsProgress
      posts={posts}
      renderPost={(post) => <Row post={post} actions={posts.actions} community={cmntInfo} />}
    />
  );
}

/**
 * The community goes to the menu only. cardPresses is given just the post and the actions, so
 * openPost runs without a community here.
 */
const Row = memo(({ post, actions, community }: RowProps) => {
  const menu = () => ({ actions: myPostActions(community), editorCommunity: community });
  return (
    <MyPostCard {...cardPresses({ post, actions }, menu)} postInfo={post} breadcrumb={post.breadcrumb} />
  );
});
