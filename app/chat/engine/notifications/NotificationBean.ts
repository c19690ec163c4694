import type { Nullable } from "@/core/pickFields";
import { id, type Readers, readFields, text } from "@/core/readFields";

/** The kinds of push, and of record in the notification centre. */
export const NotificationCategory = {
  LIKE: "LIKE",
  DELETE: "DELETE",
  APPROVED: "APPROVED",
  REJECTED: "REJECTED",
  COMMUNITY: "COMMUNITY",
  COMMUNITY_JOIN_APPROVAL: "COMMUNITY_JOIN_APPROVAL",
  POST: "POST",
  GENERAL: "GENERAL",
  GROUPTALK: "GROUPTALK",
  GREETING: "GREETING",
  LIFESTYLE: "LIFESTYLE",
  POST_COMMENT: "POST_COMMENT",
  SOCIAL_CHAT: "SOCIALCHAT",
  MKTPLC_ITEM: "MKTPLC_ITEM",
  MKTPLC_SEARCH: "MKTPLC_SEARCH",
  EVENT: "EVENT",
  EVENT_COMMENT: "EVENT_COMMENT",
} as const;

/** One record of the notification centre. */
export interface NotificationBean {
  /** A `NotificationCategory` value. */
  category?: string;
  cmntId?: number;
  cmntStatus?: string;
  cmntTitle?: string;
  createDt?: string;
  /** JSON text whose `post_id`, `community_id` and `postStatus` win over this record's when a post is opened. */
  customMsg?: string;
  /** Fills the name placeholder of `message`. */
  displayName?: string;
  id?: number;
  logo?: string;
  message?: string;
  msgId?: string;
  /** For marketplace records the item id, for event records the event id. */
  postId?: number;
  postStatus?: string;
  /** "1" once the record has been read. */
  read?: string;
  sender?: string;
  topicId?: number;
}

// biome-ignore format: a table reads better in rows
const notificationFields: Readers<NotificationBean> = {
  category: text, cmntId: id, cmntStatus: text, cmntTitle: text, createDt: text, customMsg: text,
  displayName: text, id, logo: text, message: text, msgId: text, postId: id, postStatus: text,
  read: text, sender: text, topicId: id,
};

export const mapNotificationBean = (entry: Nullable<NotificationBean>): NotificationBean =>
  readFields(entry, notificationFields);
