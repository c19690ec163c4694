import { useMemo, useState } from "react";
import { type CommunityInfoBean, mapCommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { openEndedPage } from "@/components/lists/Page";
import { usePagedList } from "@/components/lists/usePagedList";
import { useTakenOut } from "@/components/lists/useTakenOut";
import { readList } from "@/core/json";
import { mapShownPost, type ShownPost } from "@/posts/details/ShownPost";
import type { PostListAnswer } from "@/posts/model/actions/api";
import { postChanges } from "@/posts/model/postChanges";

export type PostListState = ReturnType<typeof usePostList>;
export type PostListActions = PostListState["actions"];

/** Drafts of one post share its id. */
const idOf = ({ postId, postSaveId }: ShownPost) =>
  postSaveId === undefined ? postId : `${postId ?? ""}_${postSaveId}`;

const isListed = () => true;

/** By what the member did since the post was asked for, as some lists of favourites don't mark them. */
export const isStillFavourite = (post: ShownPost) =>
  postChanges.shown({ ...post, isFavourite: undefined }).isFavourite !== false;

/**
 * A list of posts, paged by number and reloaded whenever its screen comes into focus. The server's
 * page count is only shown: the list ends at the first further page that brings no list. A post leaves it as soon as
 * it is not `stillListed`.
 */
export function usePostList(
  keyPrefix: string,
  getPage: (page: number) => Promise<PostListAnswer | undefined>,
  stillListed: (post: ShownPost) => boolean = isListed,
) {
  const [community, setCommunity] = useState<CommunityInfoBean>();
  const [progress, setProgress] = useState<string>();

  const list = usePagedList<ShownPost>(
    async (page) => {
      const answer = await getPage(page);
      if (answer?.cmntInfo) setCommunity(mapCommunityInfoBean(answer.cmntInfo));
      const posts = readList(answer?.listCmntPosts) ?? readList(answer?.listCmntSavePosts);
      if (posts) setProgress(`${page + 1} / ${answer?.totalPages ?? page}`);
      return openEndedPage(answer && { list: posts?.map(mapShownPost) }, page);
    },
    { firstPage: 1, reloadOnFocus: true, keyOf: (post) => `${keyPrefix}${idOf(post)}` },
  );

  useTakenOut(list, postChanges, stillListed);

  const { refresh, reloadCovered } = list;
  // Stable, so that a change to one post draws only its own row again.
  const actions = useMemo(() => ({ refresh, reloadCovered }), [refresh, reloadCovered]);

  return {
    list,
    /** As the server last described it. */
    community,
    /** The next page and the page count, such as "3 / 5". */
    progress,
    actions,
  };
}
