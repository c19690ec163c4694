/*
 * Puts a post's texts into the author frame with a footer of reaction buttons, either of which the
 * caller can leave out. It hands the frame no children, so nothing is drawn between texts and
 * footer.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { CommentButton, LikeButton } from "@/posts/model/card/ReactionButtons";
import { usePostReactions } from "@/posts/model/card/usePostReactions";
import { AuthorCard, type AuthorCardProps, type ReactionPresses } from "./AuthorCard";

interface PostListCardProps extends AuthorCardProps, ReactionPresses {
  cmntInfo?: CommunityInfoBean;
  hideLikeButton?: boolean;
  hideCommentButton?: boolean;
}

/**
 * A missing or empty flag counts as on, so without `cmntInfo` both buttons work, while "N"
 * disables its button.
 */
const isSwitchedOff = (flag?: string) => Boolean(flag) && flag !== "Y";

/** The compact card of a post: its texts, and none of its media. */
export function PostListCard({ cmntInfo, hideLikeButton, hideCommentButton, ...props }: PostListCardProps) {
  const { liked, likeCount, commentCount, toggleLike } = usePostReactions(props.postInfo);

  const footer = (
    <>
      {!hideLikeButton && (
        <LikeButton
          liked={liked}
          count={likeCount}
          disabled={isSwitchedOff(cmntInfo?.allowLike)}
          onPress={toggleLike}
        />
      )}
      {!hideCommentButton && (
        <CommentButton
          count={commentCount}
          disabled={isSwitchedOff(cmntInfo?.allowComment)}
          onPress={props.onPressActionComment}
        />
      )}
    </>
  );
  return <AuthorCard {...props} footer={footer} />;
}
