import { type CommunityItem, readCommunity } from "@/community/model/CommunityInfoBean";
import type { Person } from "@/community/model/usePeopleSheet";
import type { Page } from "@/components/lists/Page";
import { logFailure } from "@/core/debugLog";
import { asList, type ServerList } from "@/core/json";
import { askedAtOf, markAsked } from "@/core/recordChanges";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { request } from "@/core/webService/request";
import { requestForScreen } from "@/core/webService/requestForScreen";
import {
  checkResponseCodeIsSuccess,
  getResponseMessage,
  type WebServiceResponse,
} from "@/core/webService/WebServiceResponse";
import { CommunityListPostMode, CommunityPostStatusType, type PostStatus } from "@/posts/model/PostBean";
import { postChanges } from "@/posts/model/postChanges";
import { mapShownPost, type ShownPost } from "./ShownPost";

export type Verdict = typeof CommunityPostStatusType.APPROVED | typeof CommunityPostStatusType.REJECT;

/** The composer merges an edited post's content in. */
export interface ModifyPostBody {
  postId: number | "";
  postStatus?: PostStatus;
  remark?: string;
}

declare module "@/core/webService/operations" {
  interface Operations {
    listUsersLikePost: {
      body: { postId: number | undefined };
      answer: { listUsersLikePost?: ServerList<Person> };
    };
    modifyCmntPost: { body: ModifyPostBody; answer: WebServiceResponse };
  }
}

export interface PostReference {
  postID?: number;
  cmntID?: number;
  postStatus?: PostStatus;
  uuid?: string;
}

export interface LoadedPost {
  post?: ShownPost;
  community?: CommunityItem;
  /** What the server says in place of a post, or with one that asks its reader to join. */
  refusal?: string;
  /** Only members of the community may read the post. Some servers send it all the same. */
  isMembersOnly: boolean;
}

const MEMBERS_ONLY = "E0186";

/** Gives a refusal to the screen, as its alert also leads somewhere. */
export async function getPostDetails(
  { postID, cmntID, postStatus, uuid }: PostReference,
  postSaveId?: number,
): Promise<LoadedPost | undefined> {
  const isDraft = postStatus === CommunityPostStatusType.SAVE;
  const operation = isDraft ? WebServiceURL.LIST_COMMUNITY_SAVE_POST : WebServiceURL.LIST_COMMUNITY_POST;
  const body = {
    postId: postID,
    // Once its id is known, a share link's post is asked for by that.
    uuid: (postID === undefined && uuid) || undefined,
    cmntId: cmntID || undefined,
    postStatus: postStatus || CommunityPostStatusType.APPROVED,
    mode: CommunityListPostMode.VIEW,
    postSaveId,
  };
  const answer = await requestForScreen(operation, body, { anyCode: true });
  if (!answer) return undefined;

  const isMembersOnly = answer.errorCode === MEMBERS_ONLY;
  const stored = asList(isDraft ? answer.listCmntSavePosts : answer.listCmntPosts)[0];
  return {
    // Some servers don't repeat the id that was asked for.
    post:
      stored &&
      markAsked(askedAtOf(answer), {
        ...(postID !== undefined && { postId: postID }),
        ...mapShownPost(stored),
      }),
    community: readCommunity(answer.cmntInfo),
    refusal:
      isMembersOnly || !(stored || checkResponseCodeIsSuccess(answer))
        ? getResponseMessage({ responseMsg: answer.responseMsg ?? answer.responseMessage })
        : undefined,
    isMembersOnly,
  };
}

/** All at once. */
export async function listLikers(postId: number | undefined): Promise<Page<Person> | undefined> {
  const answer = await requestUnderOverlay(WebServiceURL.GET_POST_LIKE, { postId });
  return answer && { rows: asList(answer.listUsersLikePost) };
}

/** The answer, not yet judged, or nothing when none came. */
export async function sendVerdict(postId: number | undefined, postStatus: Verdict, remark: string) {
  const body: ModifyPostBody = { postId: postId ?? "", postStatus, remark };
  const answer = await request(WebServiceURL.EDIT_POST, body).catch((error) => logFailure("verdict", error));
  if (answer && checkResponseCodeIsSuccess(answer)) postChanges.noteWritten(postId);
  return answer;
}
