/*
 * Fills the author frame with a post's media and with a footer of like and comment buttons. One
 * post object feeds both: `readMainContent` takes the media out of it, and `usePostReactions`
 * gives the counts and the like toggle. The remaining props travel on to `AuthorCard` as they
 * came.
 */
import { useMemo } from "react";
import { ArticleBar } from "@/posts/model/card/ArticleBar";
import { CommentButton, LikeButton } from "@/posts/model/card/ReactionButtons";
import { usePostReactions } from "@/posts/model/card/usePostReactions";
import { readMainContent } from "@/posts/model/content/postContent";
import type { OnTapMedia } from "@/posts/model/items/MediaTap";
import { PostMainContentView } from "@/posts/model/PostMainContentView";
import { AuthorCard, type AuthorCardProps, type ReactionPresses } from "./AuthorCard";

interface MyPostCardProps extends AuthorCardProps, ReactionPresses {
  onPressMedia?: OnTapMedia;
}

/** One of the member's own posts or drafts, with its media. */
export function MyPostCard(props: MyPostCardProps) {
  const { postInfo } = props;
  const mainContent = useMemo(() => readMainContent(postInfo), [postInfo]);
  const { liked, likeCount, commentCount, toggleLike } = usePostReactions(postInfo);
  // Without community details both reactions stay open. With them only an exact "Y" opens one, so
  // a flag that is missing there disables its button.
  const { allowLike, allowComment } = postInfo.communityInfo ?? { allowLike: "Y", allowComment: "Y" };

  const footer = (
    <>
      <LikeButton liked={liked} count={likeCount} disabled={allowLike !== "Y"} onPress={toggleLike} />
      <CommentButton
        count={commentCount}
        disabled={allowComment !== "Y"}
        onPress={props.onPressActionComment}
      />
    </>
  );
  return (
    <AuthorCard {...props} pinned={postInfo.top === 1} footer={footer}>
      <PostMainContentView mainContent={mainContent} onTapMedia={props.onPressMedia} />
      {postInfo.additionalTextFlag ? <ArticleBar /> : null}
    </AuthorCard>
  );
}
