import { allFieldsOf, type Nullable, pickFields } from "@/core/pickFields";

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

const notificationFields = allFieldsOf<NotificationBean>()([
  "category",
  "cmntId",
  "cmntStatus",
  "cmntTitle",
  "createDt",
  "customMsg",
  "displayName",
  "id",
  "logo",
  "message",
  "msgId",
  "postId",
  "postStatus",
  "read",
  "sender",
  "topicId",
]);

export const mapNotificationBean = (entry: Nullable<NotificationBean>): NotificationBean =>
  pickFields<NotificationBean>(entry, notificationFields);
