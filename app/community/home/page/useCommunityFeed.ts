/*
 * Loads a community's posts page by page, leaves out those of blocked members and places banners
 * among the rest. The paged list asks for a page, the community itself is loaded first where that
 * page is the first, and the posts are then fetched and filtered. Pages emptied by the filter are
 * skipped, so that the list does not stop at a blank one.
 */
import { useMemo, useState } from "react";
import type { ServerBanner } from "@/community/model/HomeBanner";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import { type LoadPage, openEndedPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";
import { readList } from "@/core/json";
import { number } from "@/core/readFields";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { WebServiceURL } from "@/core/WebServiceURL";
import { checkedRequest } from "@/core/webService/checkedRequest";
import { placeBanners } from "@/posts/feed/banners/placeBanners";
import { authorOf } from "@/posts/model/actions/postRights";
import { readBlockList } from "@/posts/model/comments/blockList";
import { processPostListMedia } from "@/posts/model/mediaSplit";
import { CommunityPostStatusType, mapPostBean, type PostBean } from "@/posts/model/PostBean";

const FIRST_PAGE = 1;

/** A refusal is not alerted, as the community's own load has said why. */
async function fetchPosts(cmntId: number | "", startIdx: number) {
  const body = { cmntId, startIdx, postStatus: CommunityPostStatusType.APPROVED };
  const answer = await checkedRequest(WebServiceURL.LIST_COMMUNITY_POST, body, { silent: true });
  if (!answer) return undefined;
  // Where the setting is off, no block list is read and nobody's posts are hidden.
  const blocked = getUserProfileConfigListValueWith("showReportButton") ? await readBlockList() : [];
  // A missing list stays `undefined` through the whole chain, which keeps it apart from a page
  // that is merely empty.
  const posts = readList(answer.listCmntPosts)?.map(mapPostBean);
  const shown = posts?.filter((post) => !blocked.includes(authorOf(post)));
  return {
    list: shown && processPostListMedia(shown),
    /** The ids of a page that holds nothing but posts of blocked members. */
    blockedPage: posts?.length && shown?.length === 0 ? posts.map(({ postId }) => postId).join() : undefined,
    totalPages: number(answer.totalPages),
  };
}

/** A community's approved posts. `loadCommunity` comes before each first page, and says whether to go on. */
export function useCommunityFeed(
  cmntId: number | "",
  bannerList: readonly ServerBanner[] | undefined,
  loadCommunity: () => Promise<boolean>,
) {
  const [totalPages, setTotalPages] = useState<number>();

  const isMounted = useIsMounted();
  // Skips on while a page holds only blocked posts. If page 1 gives "9", page 2 is asked for; if
  // that gives "9" again it equals `pageBefore`, so the skipping ends with an empty page.
  async function loadPosts(page: number, pageBefore?: string): ReturnType<LoadPage<PostBean>> {
    const answer = await fetchPosts(cmntId, page);
    const blockedPage = answer?.blockedPage;
    // Some servers repeat their last page for ever.
    if (blockedPage && blockedPage !== pageBefore && isMounted()) return loadPosts(page + 1, blockedPage);
    if (answer?.list) setTotalPages(answer.totalPages);
    // `page` is the one reached after any skipping, which may lie beyond the one the list asked
    // for.
    return openEndedPage(answer, page);
  }
  // `undefined` stands for a failed page, so no posts are requested when the community's load says
  // to stop.
  const list = usePagedList<PostBean>(
    async (page) => (page > FIRST_PAGE || (await loadCommunity()) ? loadPosts(page) : undefined),
    { keyOf: ({ postId }) => `COMMUNITYHOME_${postId}`, firstPage: FIRST_PAGE, reloadOnFocus: true },
  );

  const { rows: posts } = list;
  // Banners are placed over all loaded posts at once, because a further page can move a banner
  // that was waiting at the end.
  const rows = useMemo(() => placeBanners(posts, bannerList ?? []), [posts, bannerList]);

  return { list: { ...list, rows }, posts, totalPages };
}
