/*
 * Routes a tapped notification by its category to a screen, an alert or a community lookup. Cases
 * that break reach the shared read mark at the end, while those that return skip it. An
 * announcement has its own marking call, whose answer brings the text to show.
 */
import { type NotificationBean, NotificationCategory } from "@/chat/engine/notifications/NotificationBean";
import { openCommunityForm } from "@/community/admin/openCommunityForm";
import { readCommunityAskedFor } from "@/community/model/searchCommunities";
import { inBackground } from "@/core/debugLog";
import { asRecord, asText } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { NavigationService } from "@/navigation/NavigationService";
import { CommunityPostStatusType } from "@/posts/model/PostBean";
import { markGeneralNotificationRead, markNotificationRead } from "./api";

/** The notification centre, or a community's own list. */
export type NotificationListName = "Notifications" | "CommunityNotification";

async function openCommunityFromNotification({ cmntId, cmntStatus }: NotificationBean) {
  // Taken before the request, so that a late answer does not open a screen over one the user has
  // gone to since.
  const isStillHere = NavigationService.whileHere();
  const body = { cmntId, cmntStatus, startIdx: 0 };
  const answer = await requestUnderOverlay(WebServiceURL.SEARCH_OTHER_COMMUNITY, body);
  const [cmntInfo] = readCommunityAskedFor(cmntId, answer);
  if (!cmntInfo || !isStillHere()) return;
  // The status in the notification decides, not the one in the community just fetched: "P" leads
  // to the approval form, anything else to the home page.
  if (cmntStatus === "P") openCommunityForm("approve", cmntInfo);
  else NavigationService.push("CommunityHome", { cmntInfo, logo: cmntInfo.logo });
}

function openPostFromNotification(record: NotificationBean, from: NotificationListName) {
  const isCentre = from === "Notifications";
  // The custom message counts only in the notification centre; a community's own list goes by the
  // record's fields.
  const custom = asRecord(isCentre ? record.customMsg : undefined);
  // An empty custom status also falls back to the record's.
  const status = asText(custom.postStatus) || record.postStatus;
  // Lets through only known statuses. An unknown one becomes undefined, which also makes isAdmin
  // false.
  const postStatus = Object.values(CommunityPostStatusType).find((known) => known === status);
  // A custom post_id of "7" wins as the number 7. A missing or unreadable one gives NaN and a zero
  // is falsy too, so both fall back to the record's id, and then to undefined.
  NavigationService[isCentre ? "navigate" : "push"]("PostDetails", {
    postID: Number(custom.post_id) || record.postId || undefined,
    cmntID: Number(custom.community_id) || record.cmntId || undefined,
    postStatus,
    isAdmin: postStatus === CommunityPostStatusType.PENDING,
    from,
  });
}

/** Opens what a tapped record is about, and marks it read on the server where its category asks for that. */
export function openNotification(record: NotificationBean, from: NotificationListName): void {
  const { cmntId, postId, topicId } = record;
  switch (record.category) {
    case NotificationCategory.GENERAL:
      inBackground("read mark", () => markGeneralNotificationRead(record.id));
      return;
    case NotificationCategory.COMMUNITY:
      void openCommunityFromNotification(record);
      return;
    case NotificationCategory.COMMUNITY_JOIN_APPROVAL:
      // Returns instead of breaking, so opening the request list does not mark the record read.
      NavigationService.navigate("CommunityJoinRequestList", { cmntId });
      return;
    case NotificationCategory.POST:
    case NotificationCategory.LIKE:
    case NotificationCategory.DELETE:
    case NotificationCategory.APPROVED:
    case NotificationCategory.REJECTED:
    case NotificationCategory.POST_COMMENT:
      openPostFromNotification(record, from);
      break;
    case NotificationCategory.GROUPTALK:
      // A chat needs both ids. Without them nothing opens, but the record is still marked read, as
      // with items and events that lack a postId.
      if (cmntId && topicId)
        NavigationService.navigate("GroupTalkChatView", {
          community: { cmntId },
          topicId,
          isGroupTalk: true,
        });
      break;
    case NotificationCategory.MKTPLC_ITEM:
      if (postId) NavigationService.push("MarketPlaceItemDetails", { itemId: postId });
      break;
    case NotificationCategory.EVENT:
    case NotificationCategory.EVENT_COMMENT:
      if (postId) NavigationService.navigate("EventDetails", { eventId: postId, cmnt: cmntId || undefined });
      break;
    // A category without a case here is neither opened nor marked.
    default:
      return;
  }
  inBackground("read mark", () => markNotificationRead(record));
}
