/*
 * Lists the member's drafts, loaded by page through usePostList and drawn as MyPostCard rows.
 * Without cmntInfo the request names no community.
 */
import { memo } from "react";
import type { CommunityParams } from "@/community/model/CommunityParams";
import { MyPostCard } from "@/posts/details/cards/MyPostCard";
import { getDraftPostList } from "./api";
import { cardPresses, type RowProps } from "./cardPresses";
import { AUTHOR_ACTIONS } from "./listMenus";
import { PostList } from "./PostList";
import { usePostList } from "./usePostList";

/** The member's drafts, in one community or in all. */
export function MyDraftPostList({ cmntInfo }: CommunityParams) {
  const posts = usePostList("MYDRAFTPOSTLIST", (page) => getDraftPostList(cmntInfo, page));
  return (
    <PostList
      showsProgress
      posts={posts}
      renderPost={(post) => <Row post={post} actions={posts.actions} />}
    />
  );
}

/**
 * The row has no community to pass on, and its menu options mark the post as a listed draft.
 */
const Row = memo((row: RowProps) => {
  const presses = cardPresses(row, () => ({ actions: AUTHOR_ACTIONS, isListedDraft: true }));
  // onPressMedia comes after the spread and so replaces the one from cardPresses: a press on a
  // draft's video acts like a press on the post instead of opening the video.
  return <MyPostCard {...presses} postInfo={row.post} onPressMedia={presses.onPressPost} />;
});
