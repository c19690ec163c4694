import { numberedPage } from "@/components/pagedList/Page";
import { usePagedList } from "@/components/pagedList/usePagedList";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest, requestUnderOverlay } from "@/core/webService/checkedRequest";
import { mapShownPost, type ShownPost, withLike } from "@/posts/details/ShownPost";
import { callLikeUnlikePostAPI } from "@/posts/model/actions/api";

/** The member's favourite posts that mention the tag. */
export function useHashtagPosts(tag: string) {
  const list = usePagedList<ShownPost>(
    async (startIdx) => {
      const fetchPage = startIdx === 0 ? requestUnderOverlay : checkedRequest;
      const answer = await fetchPage(WebServiceURL.GET_FAVOURITE_POST, { startIdx }, { silent: true });
      if (!answer) return undefined;
      const posts = answer.listCmntPosts ?? [];
      // Asking for page 0 gives page 1. Paging goes by all the posts: a later page may hold the only match.
      const { next } = numberedPage(posts, Math.max(startIdx, 1), answer.totalPages ?? 1);
      return {
        rows: posts.map(mapShownPost).filter(({ postDesc }) => postDesc?.toLowerCase().includes(tag)),
        next,
      };
    },
    { keyOf: ({ postId }) => postId, query: tag },
  );

  async function setLiked(post: ShownPost, isLiked: boolean) {
    const answered = await callLikeUnlikePostAPI(post, isLiked);
    if (answered) list.setRows((rows) => rows.map((row) => withLike(row, answered)));
  }
  return { list, setLiked };
}
