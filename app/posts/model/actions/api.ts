import { type Breadcrumb, type CommunityItem, readCommunity } from "@/community/model/CommunityInfoBean";
import { asList, type ServerList, type ServerNumber } from "@/core/json";
import { number } from "@/core/readFields";
import { WebServiceURL } from "@/core/WebServiceURL";
import { changeInTurn } from "@/core/webService/changeInTurn";
import {
  type CheckedRequestOptions,
  checkedRequest,
  requestUnderOverlay,
} from "@/core/webService/checkedRequest";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import {
  CommunityListPostMode,
  CommunityPostStatusType,
  mapPostBean,
  type PostBean,
  type PostStatus,
  type ServerPost,
} from "@/posts/model/PostBean";
import { draftChanges, postChanges } from "@/posts/model/postChanges";

/** Asks for a page of posts, or for one by `postId`, `postSaveId` or `uuid`. */
export interface PostListBody {
  cmntId?: number | string;
  postStatus?: PostStatus;
  startIdx?: number;
  createBy?: "me";
  top?: 1;
  postId?: number | string;
  postSaveId?: number;
  uuid?: string;
  mode?: (typeof CommunityListPostMode)[keyof typeof CommunityListPostMode];
}

export interface ListedPost extends ServerPost {
  isFavourite?: boolean | null;
  breadcrumbList?: ServerList<Breadcrumb>;
}

/** The list is absent past the last page. */
export interface PostListAnswer {
  listCmntPosts?: ServerList<ListedPost>;
  listCmntSavePosts?: ServerList<ListedPost>;
  cmntInfo?: CommunityItem | null;
  totalPages?: ServerNumber;
}

/** The composer merges a draft's content in. */
export interface SavePostBody {
  postId?: number;
  postSaveId?: number;
  postStatus?: PostStatus;
}

type LikeState = Pick<ServerPost, "likes" | "likeFlag">;
type OnePost = { postId: number | undefined };
type LikeOperation = { body: OnePost; answer: LikeState & { data?: LikeState | null } };

declare module "@/core/webService/operations" {
  interface Operations {
    listCommunityPost: { body: PostListBody; answer: PostListAnswer };
    listCommunitySavePost: { body: PostListBody; answer: PostListAnswer };
    likePost: LikeOperation;
    unLikePostCommunity: LikeOperation;
    setFavouritePost: { body: OnePost; answer: WebServiceResponse };
    removeFavouritePost: { body: OnePost; answer: WebServiceResponse };
    deleteCmntPost: { body: OnePost & { remark: string }; answer: WebServiceResponse };
    savePost: { body: SavePostBody; answer: WebServiceResponse };
  }
}

export const isDraft = (post: PostBean) => post.postStatus === CommunityPostStatusType.SAVE;

/** A new record with the server's count and mark. Gives nothing unless it was accepted. */
export async function callLikeUnlikePostAPI<Post extends PostBean>(
  post: Post,
  isLiked: boolean,
): Promise<Post | undefined> {
  const operation = isLiked ? WebServiceURL.LIKE_POST : WebServiceURL.UNLIKE_POST;
  const answer = await changeInTurn(
    `like of post ${post.postId}`,
    operation,
    { postId: post.postId },
    { silent: true },
  );
  if (!answer) return undefined;
  const taken = answer.data ?? answer;
  const like = { likes: number(taken.likes) ?? post.likes, likeFlag: taken.likeFlag ?? isLiked };
  postChanges.note(post.postId, () => like);
  return { ...post, ...like };
}

/** True when the bookmark was set or removed; a refusal has been alerted. */
export async function setPostFavourite({ postId }: PostBean, isFavourite: boolean): Promise<boolean> {
  const operation = isFavourite ? WebServiceURL.SET_FAVOURITE_POST : WebServiceURL.REMOVE_FAVOURITE_POST;
  if (!(await checkedRequest(operation, { postId }))) return false;
  postChanges.note(postId, () => ({ isFavourite }));
  return true;
}

export interface StoredPostOptions extends CheckedRequestOptions {
  /** From the list of drafts: a draft whatever its status says, and deleted by both its ids. */
  isListedDraft?: boolean;
}

/** The post or draft with all its stored content, and its community. */
export async function fetchPostForEditing(
  post: PostBean,
  { isListedDraft = false, ...options }: StoredPostOptions = {},
) {
  const { cmntId, postStatus, postId, postSaveId } = post;
  const body = { cmntId, postStatus, postId, mode: CommunityListPostMode.EDIT };
  const isSaved = isListedDraft || isDraft(post);
  const answer = await (isSaved
    ? requestUnderOverlay(WebServiceURL.LIST_COMMUNITY_SAVE_POST, { ...body, postSaveId }, options)
    : requestUnderOverlay(WebServiceURL.LIST_COMMUNITY_POST, body, options));
  const stored = asList(isSaved ? answer?.listCmntSavePosts : answer?.listCmntPosts)[0];
  // Some servers don't repeat what was asked for, without which it would be saved as a new post.
  return (
    stored && {
      postInfo: { cmntId, postStatus, postId, postSaveId, ...mapPostBean(stored) },
      cmnt: readCommunity(answer?.cmntInfo),
    }
  );
}

/** True when the server deleted the post or draft. */
export async function deletePost(
  post: PostBean,
  remark: string,
  { isListedDraft = false, ...options }: StoredPostOptions = {},
): Promise<boolean> {
  const isSaved = isListedDraft || isDraft(post);
  const answer = await (isSaved
    ? requestUnderOverlay(
        WebServiceURL.SAVE_POST,
        {
          postId: isListedDraft ? post.postId : undefined,
          postSaveId: post.postSaveId,
          postStatus: CommunityPostStatusType.DELETE,
        },
        options,
      )
    : requestUnderOverlay(WebServiceURL.DELETE_POST, { postId: post.postId, remark }, options));
  if (!answer) return false;
  if (isSaved) draftChanges.noteGone(post.postSaveId);
  else postChanges.noteGone(post.postId);
  return true;
}
