import { usePendingChoice } from "@/components/hooks/usePendingChoice";
import { useShown } from "@/core/recordChanges";
import { callLikeUnlikePostAPI } from "@/posts/model/actions/api";
import type { PostBean } from "@/posts/model/PostBean";
import { postChanges } from "@/posts/model/postChanges";

/** A post's like mark and counts, wherever it is shown: the record's, and what the member has done since. */
export function usePostReactions(record: PostBean) {
  const post = useShown(postChanges, record);
  const [liked, , toggleLike] = usePendingChoice(Boolean(post.likeFlag), (choice) =>
    callLikeUnlikePostAPI(post, choice),
  );
  return {
    liked,
    likeCount: post.likes ?? 0,
    /** 1 or -1 while the mark runs ahead of the server's answer. */
    likesAhead: Number(liked) - Number(Boolean(post.likeFlag)),
    commentCount: post.commentsCount ?? 0,
    toggleLike,
  };
}
