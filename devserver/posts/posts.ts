import { canModerate, getCommunity, roleOf } from "../community/communities";
import type { Member } from "../core/members";
import { found } from "../core/Refusal";
import type { State } from "../core/state";

/** The fields that hold a post's content, exactly as the app writes them. */
export interface PostContent {
  /** The one-step form sends none. */
  postType?: "SHORT" | "ARTICLE";
  postTitle: string;
  postDesc: string;
  postDescExtra: string;
  additionalText: string;
  additionalTextFlag: boolean;
  webUrl: string;
  webUrlCaption: string;
  webUrlType: string;
}

export interface Post extends PostContent {
  /** A draft goes to the app under `postSaveId` instead. */
  postId: number;
  uuid: string;
  /** 0 for a draft that has no community yet. */
  cmntId: number;
  /** Approved, pending, rejected or a draft. */
  postStatus: "A" | "P" | "R" | "V";
  createBy: string;
  createDt: string;
  modifyDt?: string;
  /** 1 when pinned to the top of its community. */
  top: number;
  /** "1" when its author asked to notify the followers. */
  pushFlag?: "0" | "1";
  remark: string;
  likedBy: string[];
  viewedBy: string[];
}

export interface PostComment {
  id: number;
  postId: number;
  createBy: string;
  createDt: string;
  text: string;
  /** The name that the writer's app sent. Demo comments have none. */
  userId?: string;
  /** A stored file name, or "". */
  attachment?: string;
  attachmentType?: string;
  attachmentFileName?: string;
  edited?: boolean;
}

declare module "../core/state" {
  interface State {
    posts: Post[];
    postComments: PostComment[];
  }
}

export function getPost(state: State, postId: number): Post {
  return found(
    state.posts.find((post) => post.postId === postId),
    "post",
  );
}

/** Authors see all their posts, moderators all but drafts, others the approved ones of open or joined communities. */
export function canRead(state: State, post: Post, member: Member): boolean {
  if (post.createBy === member.email) return true;
  if (post.postStatus === "V") return false;
  if (canModerate(state, post.cmntId, member)) return true;
  const isOpen = getCommunity(state, post.cmntId).privacy === "PUBLIC";
  return post.postStatus === "A" && (isOpen || roleOf(state, post.cmntId, member.email) !== undefined);
}

export function newestFirst<T extends { createDt: string }>(records: T[]): T[] {
  return records.toSorted((a, b) => b.createDt.localeCompare(a.createDt));
}
