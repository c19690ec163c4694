/*
 * Builds the requests behind the post lists. Each getter takes a page number that starts at 1 and
 * resolves to one page's answer, or to undefined when a judged request fails, and usePostList
 * reads the result. Requests for posts share listPosts, while favourites have an operation of
 * their own.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { managesCommunity } from "@/community/model/standing";
import { WebServiceURL } from "@/core/WebServiceURL";
import type { CheckedRequestOptions } from "@/core/webService/checkedRequest";
import { requestForScreen } from "@/core/webService/requestForScreen";
import type { RouteParams } from "@/navigation/routeParams";
import type { PostListAnswer, PostListBody } from "@/posts/model/actions/api";
import { CommunityListPostMode, CommunityPostStatusType, type PostStatus } from "@/posts/model/PostBean";

/**
 * Declaration merging adds the operation to the shared map, which gives requests for favourites a
 * typed body and answer. A missing cmntId asks for favourites everywhere.
 */
declare module "@/core/webService/operations" {
  interface Operations {
    getFavouritePost: { body: { cmntId?: number | string; startIdx: number }; answer: PostListAnswer };
  }
}

const { APPROVED, SAVE } = CommunityPostStatusType;
const { VIEW } = CommunityListPostMode;

/**
 * Saved posts have their own address, chosen by the status in the body, so callers only need to
 * set postStatus.
 */
const listPosts = (body: PostListBody, options?: CheckedRequestOptions) =>
  requestForScreen(
    body.postStatus === SAVE ? WebServiceURL.LIST_COMMUNITY_SAVE_POST : WebServiceURL.LIST_COMMUNITY_POST,
    body,
    options,
  );

export const getMyPostList = (community: CommunityInfoBean | undefined, startIdx: number) =>
  listPosts({ cmntId: community?.cmntId, startIdx, postStatus: APPROVED, createBy: "me" });

/** Only the answer's saved posts count. */
export async function getDraftPostList(community: CommunityInfoBean | undefined, startIdx: number) {
  const body = { cmntId: community?.cmntId, startIdx, postStatus: SAVE, mode: VIEW, createBy: "me" } as const;
  const answer = await listPosts(body);
  // usePostList prefers listCmntPosts over listCmntSavePosts, so it is blanked here to let the
  // saved posts through. An undefined answer stays undefined and still counts as a failure.
  return answer && { ...answer, listCmntPosts: undefined };
}

/**
 * A missing status falls back to approved posts.
 */
export const getMyPostsByStatus = (postStatus: PostStatus | undefined, startIdx: number) =>
  listPosts({ startIdx, mode: VIEW, postStatus: postStatus || APPROVED, createBy: "me" });

export const getCommunityFavourites = (cmntId: number | string, startIdx: number) =>
  requestForScreen(WebServiceURL.GET_FAVOURITE_POST, { cmntId, startIdx });

/**
 * With anyCode a refused answer is returned as it is and raises no alert, unlike the favourites of
 * one community.
 */
export const getAllFavourites = (startIdx: number) =>
  requestForScreen(WebServiceURL.GET_FAVOURITE_POST, { startIdx }, { anyCode: true });

/** Owners and admins list everyone's posts, others their own. Only the first page's answer is judged. */
export function getPostListing(
  { community, postStatus, isDraftPost }: RouteParams["PostListing"],
  startIdx: number,
) {
  const isFirst = startIdx === 1;
  // For a manager, page 2 of a pending listing has no mode, no createBy and an unjudged answer;
  // page 1 has VIEW and is judged. Saved posts keep VIEW on every page. A draft listing is limited
  // to "me" even for a manager.
  return listPosts(
    {
      cmntId: community?.cmntId,
      startIdx,
      postStatus,
      mode: isFirst || postStatus === SAVE ? VIEW : undefined,
      createBy: !isDraftPost && managesCommunity(community) ? undefined : "me",
    },
    { anyCode: !isFirst },
  );
}
