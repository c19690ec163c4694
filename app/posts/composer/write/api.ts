/*
 * Sends posts and drafts to the server and answers whether a community has a pinned post. One
 * request shape serves creating, editing and saving a draft, and it is merged into the body types
 * of the neighbouring post calls. After a write is accepted, the shared change trackers are told,
 * so a refused write leaves them untouched.
 */
import { FileUploadServletCateogry, uploadFile } from "@/core/files/upload";
import { asList } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import { callPostLoginWS } from "@/core/webService/commonCalls";
import type { WebServiceResponse } from "@/core/webService/WebServiceResponse";
import type { PostStatus } from "@/posts/model/PostBean";
import { draftChanges, postChanges } from "@/posts/model/postChanges";

/** "1" notifies all followers. */
export type PushFlag = "0" | "1";

/**
 * The texts have two sets of names, and which set is filled depends on whether a stored post is
 * being edited.
 */
export interface PostWriteRequest {
  webUrl: string;
  webUrlCaption: string;
  webUrlType: string;
  webUrlThumbnail?: 0 | 1;
  cmntId?: number;
  additionalText: string;
  pushFlag: PushFlag;
  top: 0 | 1;
  postType?: "SHORT" | "ARTICLE";
  postDescExtra?: string;
  /** A new post or a draft has these two… */
  desc?: string;
  title?: string;
  /** …and an edit these. */
  postDescription?: string;
  postTitle?: string;
  postStatus?: PostStatus;
  postSaveId?: number;
  postId?: number;
}

/**
 * Merged in as optional fields, so other users of this body need not supply them.
 */
declare module "@/posts/model/actions/api" {
  interface SavePostBody extends Partial<PostWriteRequest> {}
}

declare module "@/posts/details/api" {
  interface ModifyPostBody extends Partial<Omit<PostWriteRequest, "postId" | "postStatus">> {}
}

declare module "@/core/webService/operations" {
  interface Operations {
    createNewCmntPost: { body: PostWriteRequest; answer: WebServiceResponse };
  }
}

/**
 * The type is guessed from the path unless the caller passes one: "a.gif" goes up as a GIF,
 * "a.jpg" as a JPEG.
 */
export const uploadPostPicture = (
  path: string,
  type = /\.(gif|GIF)/.test(path) ? "image/gif" : "image/jpeg",
) => uploadFile({ path, type }, FileUploadServletCateogry.POST_ATTACHMENT);

/** Gives nothing when the server refuses, which has then been alerted. Rejects when no answer came. */
export async function sendPost(
  body: PostWriteRequest,
  isDraft: boolean,
): Promise<WebServiceResponse | undefined> {
  // A post id means an edit; without one, or with 0, a new post is created. The choice counts only
  // when this is not a draft, as drafts go to the save address whatever ids they carry.
  const publishing = body.postId ? WebServiceURL.EDIT_POST : WebServiceURL.CREATE_POST;
  const { data } = await callPostLoginWS(isDraft ? WebServiceURL.SAVE_POST : publishing, body);
  // Must come before the trackers below, which would otherwise announce a write that the server
  // refused.
  if (!checkValidResponse(data)) return undefined;
  if (isDraft) draftChanges.noteWritten(body.postSaveId);
  else postChanges.noteWritten(body.postId);
  // Publishing a draft removes it.
  if (!isDraft && body.postSaveId !== undefined) draftChanges.noteGone(body.postSaveId);
  return data;
}

/** Gives nothing when the server could not be asked. */
export async function hasPinnedPost(cmntId: number | undefined): Promise<boolean | undefined> {
  const answer = await requestUnderOverlay(WebServiceURL.LIST_COMMUNITY_POST, { cmntId, top: 1 });
  // Three outcomes: undefined passes through when there was no answer, an empty list gives false,
  // and one or more posts give true. Callers must not read undefined as "no pinned post".
  return answer && asList(answer.listCmntPosts).length > 0;
}
