/*
 * Gives a paged list of favourite posts whose text contains the tag. The filter runs here, after a
 * page has arrived, so a page can lose all its rows. The loader then moves on by itself until a
 * page has a match or none is left.
 */
import { type LoadPage, numberedPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";
import { asList } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest, requestUnderOverlay } from "@/core/webService/checkedRequest";
import { mapShownPost, type ShownPost } from "@/posts/details/ShownPost";

/** The member's favourite posts that mention the tag. */
export function useHashtagPosts(tag: string) {
  const loadPage: LoadPage<ShownPost> = async (startIdx) => {
    const fetchPage = startIdx === 0 ? requestUnderOverlay : checkedRequest;
    const answer = await fetchPage(WebServiceURL.GET_FAVOURITE_POST, { startIdx }, { silent: true });
    // Undefined reports a missing answer, as opposed to a page with no rows.
    if (!answer) return undefined;
    const posts = asList(answer.listCmntPosts);
    // Asking for page 0 gives page 1.
    const { next } = numberedPage(posts, Math.max(startIdx, 1), answer.totalPages ?? 1);
    // Only the post's text is lowercased, so `tag` has to arrive in lower case. Posts without text
    // drop out.
    const rows = posts.map(mapShownPost).filter(({ postDesc }) => postDesc?.toLowerCase().includes(tag));
    // A later page may hold the only match.
    return rows.length === 0 && next !== undefined ? loadPage(next) : { rows, next };
  };
  return usePagedList(loadPage, { keyOf: ({ postId }) => postId, query: tag });
}
