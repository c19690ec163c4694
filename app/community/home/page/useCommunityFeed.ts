import { useCallback, useMemo, useState } from "react";
import { openEndedPage } from "@/components/pagedList/Page";
import { usePagedList } from "@/components/pagedList/usePagedList";
import { logFailure } from "@/core/debugLog";
import { getUserProfileConfigListValueWith } from "@/core/user/currentUser";
import { WebServiceURL } from "@/core/WebServiceURL";
import { request } from "@/core/webService/request";
import type { ServerBanner } from "@/landing/banners/HomeBanner";
import { placeBanners } from "@/landing/banners/placeBanners";
import { callLikeUnlikePostAPI } from "@/posts/model/actions/api";
import { authorOf } from "@/posts/model/actions/postRights";
import { readBlockList } from "@/posts/model/comments/blockList";
import { processPostListMedia } from "@/posts/model/mediaSplit";
import { CommunityPostStatusType, mapPostBean, type PostBean } from "@/posts/model/PostBean";

/** Not judged: a refusal is an answer without a list, and the community's own load has alerted any. */
async function fetchPosts(cmntId: number | "", startIdx: number) {
  const body = { cmntId, startIdx, postStatus: CommunityPostStatusType.APPROVED };
  const answer = await request(WebServiceURL.LIST_COMMUNITY_POST, body).catch((error) =>
    logFailure("community posts", error),
  );
  if (!answer) return undefined;
  const blocked = getUserProfileConfigListValueWith("showReportButton") ? await readBlockList() : [];
  const posts = answer.listCmntPosts?.map(mapPostBean).filter((post) => !blocked.includes(authorOf(post)));
  return { list: posts && processPostListMedia(posts), totalPages: answer.totalPages };
}

/** A community's approved posts. Nothing is loaded until the owner calls `list.reload`. */
export function useCommunityFeed(cmntId: number | "", bannerList: readonly ServerBanner[] | undefined) {
  const [totalPages, setTotalPages] = useState<number | null>();
  const list = usePagedList<PostBean>(
    async (page) => {
      const answer = await fetchPosts(cmntId, page);
      if (answer?.list) setTotalPages(answer.totalPages);
      return openEndedPage(answer, page);
    },
    { keyOf: ({ postId }) => `COMMUNITYHOME_${postId}`, firstPage: 1, enabled: false },
  );

  const { rows: posts, setRows } = list;
  const rows = useMemo(() => placeBanners(posts, bannerList ?? []), [posts, bannerList]);

  const setLiked = useCallback(
    async (post: PostBean, isLiked: boolean) => {
      const answered = await callLikeUnlikePostAPI(post, isLiked);
      if (!answered) return;
      const { postId, likes, likeFlag } = answered;
      setRows((current) => current.map((row) => (row.postId === postId ? { ...row, likes, likeFlag } : row)));
    },
    [setRows],
  );

  return { list: { ...list, rows }, posts, totalPages, setLiked };
}
