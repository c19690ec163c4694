import { type CommunityInfoBean, readCommunity } from "@/community/model/CommunityInfoBean";
import type { Nullable } from "@/core/pickFields";
import { flag, id, number, type Readers, readFields, text } from "@/core/readFields";

export const CommunityPostStatusType = {
  APPROVED: "A",
  PENDING: "P",
  REJECT: "R",
  /** A draft. */
  SAVE: "V",
  DELETE: "X",
  EDIT: "E",
} as const;

export type PostStatus = (typeof CommunityPostStatusType)[keyof typeof CommunityPostStatusType];

/** Why `listCommunityPost` is asked: to read posts, or to edit one. */
export const CommunityListPostMode = { VIEW: "V", EDIT: "E" } as const;

interface PostFields {
  additionalText: string;
  /** Set when the post has additional sections. */
  additionalTextFlag: boolean;
  avatar: string;
  cmntId: number;
  communityInfo: CommunityInfoBean;
  /** The author's e-mail address. */
  createBy: string;
  createDate: string;
  modifyDt: string;
  createDt: string;
  displayName: string;
  likeFlag: boolean;
  likes: number;
  /** On the wire the media prefix and the text; after the media split the text alone. */
  postDesc: string;
  postId: number;
  /** A draft's id. */
  postSaveId: number;
  postStatus: PostStatus;
  postTitle: string;
  /** 1 when pinned to the top of its community. */
  top: number;
  /** The moderator's remark on a rejected post. */
  remark: string;
  uuid: string;
  webUrl: string;
  webUrlCaption: string;
  webUrlType: string;
  shareableCode: string;
  cmntTitle: string;
  postApproval: string;
  postApprovalAdmin: string;
  /** The signed-in user's role in the community. */
  role: string;
  includeSubCommunity: string;
  commentsCount: number;
  breadcrumb: string;
  postType: "SHORT" | "ARTICLE";
  postDescExtra: string;
}

/** What the media split takes off the description. At most one is set, and none goes back to the server. */
export interface PostMedia {
  mediaImage?: string[];
  /** "latitude,longitude", as stored. */
  coordinate?: string;
  mediaVideo?: string;
}

export interface PostBean extends Partial<PostFields>, PostMedia {}

export type ServerPost = Nullable<PostFields>;

// biome-ignore format: a table reads better in rows
const postFields: Readers<PostFields> = {
  additionalText: text, additionalTextFlag: flag, avatar: text, cmntId: id, communityInfo: readCommunity,
  createBy: text, createDate: text, modifyDt: text, createDt: text, displayName: text, likeFlag: flag, likes: number,
  postDesc: text, postId: id, postSaveId: id, postStatus: text, postTitle: text, top: number, remark: text,
  uuid: text, webUrl: text, webUrlCaption: text, webUrlType: text, shareableCode: text, cmntTitle: text,
  postApproval: text, postApprovalAdmin: text, role: text, includeSubCommunity: text, commentsCount: number,
  breadcrumb: text, postType: text, postDescExtra: text,
};

export const mapPostBean = (post: ServerPost): PostBean => readFields(post, postFields);
