/*
 * Turns a tapped notification into a navigation or an event. A push with a category goes through a
 * switch on that category; one with only a socket type and a message leads to the chat room of its
 * packet. Ids and texts are read through `asText`, and a branch that lacks the id it needs either
 * does nothing or falls back to the notification page. The room, post and page helpers at the end
 * are shared by these two paths, so that one kind of target gets the same parameters from both.
 */
import { NotificationCategory as Category } from "@/chat/engine/notifications/NotificationBean";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { asRecord, asText } from "@/core/json";
import type { PushPayload, TapRecord } from "@/core/notifications/tapRecord";
import { hasAttendanceTheme } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";

type PostReference = Pick<RouteParams["PostDetails"], "postID" | "cmntID" | "postStatus">;

/** A push's data as the notification centre gets it. A general push names the record that it stands for. */
export type PushNotificationData = PushPayload & { pushCategory?: string; notificationId?: string | number };

declare module "@/core/eventBus" {
  interface AppEvents {
    /** Asks the tab host to open the notification centre for this push. */
    NAVIGATE_TO_NOTIFICATION_PAGE: PushNotificationData;
    "RELOAD POST DETAILS PAGE": PostReference;
  }
}

/** Opens what a tapped notification is about. */
export function onTapNotification(tap: Partial<TapRecord> | undefined): void {
  const data = tap?.data;
  // The category decides even when the push also carries a packet. A tap with neither is ignored.
  if (data?.category) openByCategory(data);
  else if (data?.socketType && data.msg) openRoomOfPacket(data);
}

function openByCategory(data: PushPayload): void {
  const [itemId, eventId] = [asText(data.item_id), asText(data.event_id)];
  switch (data.category) {
    case Category.POST:
    case Category.POST_COMMENT:
      openPost(data);
      break;
    case Category.GENERAL:
      openNotificationPage({ ...data, pushCategory: Category.GENERAL });
      break;
    // Listed so that they open nothing: without these cases they would reach the default and open
    // the notification page.
    case Category.LIFESTYLE:
    case Category.GREETING:
      break;
    case Category.MKTPLC_ITEM:
      if (itemId) NavigationService.push("MarketPlaceItemDetails", { itemId });
      break;
    case Category.MKTPLC_SEARCH:
      openMarketSearch(asText(data.search_key));
      break;
    case Category.GROUPTALK:
      openGroupTalk(data);
      break;
    case Category.SOCIAL_CHAT:
      openPrivateRoom(asText(data.From));
      break;
    case Category.EVENT:
    case Category.EVENT_COMMENT:
      if (eventId) NavigationService.navigate("EventDetails", { eventId });
      else openNotificationPage(data);
      break;
    default:
      openNotificationPage(data);
  }
}

/**
 * For a private chat, the sender in the push's own data goes before the one inside the packet. Any
 * other socket type is tried as a group talk, which opens only if the packet has both ids.
 */
function openRoomOfPacket(data: PushPayload): void {
  const packet = asRecord(data.msg);
  const type = Number(asText(data.socketType));
  if (type === Type.PRIVATE_CHAT_SEND || type === Type.PRIVATE_CHAT_RECEIVED)
    openPrivateRoom(asText(data.From) || asText(packet.From));
  else openGroupTalk(packet);
}

/**
 * "42" gives 42. An empty text and "0" give 0 and "abc" gives NaN, and all of these become
 * undefined, so 0 cannot be used as an id.
 */
const idOf = (value: unknown) => Number(asText(value)) || undefined;

/**
 * Only emits: the listener in `useStartTasks` does the navigating and takes `pushCategory` as the
 * page's category.
 */
const openNotificationPage = (data: PushNotificationData) =>
  eventBus.emit(Constant.NAVIGATE_TO_NOTIFICATION_PAGE, data);

function openPost(data: PushPayload): void {
  const post: PostReference = {
    postID: idOf(data.post_id),
    cmntID: idOf(data.community_id),
    postStatus: (asText(data.postStatus) || undefined) as PostReference["postStatus"],
  };
  // For a details screen that shows this post already, to which navigating only returns.
  eventBus.emit(Constant.RELOAD_POST_DETAILS_PAGE, post);
  // Without an id it would be taken for the post that is open.
  const open = post.postID === undefined ? NavigationService.push : NavigationService.navigate;
  // `open` is called apart from `NavigationService`, so neither function may come to rely on
  // `this`.
  open("PostDetails", { ...post, from: "TapNotification" });
}

/**
 * With the attendance theme the market is pushed as a screen with a back button; otherwise its tab
 * is opened.
 */
function openMarketSearch(searchKeyword: string): void {
  if (!searchKeyword) return;
  if (hasAttendanceTheme()) NavigationService.push("MarketPlace", { backButton: true, searchKeyword });
  else NavigationService.navigate(Constant.TAB_NAME_MARKETPLACE, { searchKeyword });
}

function openGroupTalk({ CommunityID, TopicID }: PushPayload): void {
  const [cmntId, topicId] = [idOf(CommunityID), idOf(TopicID)];
  if (cmntId && topicId) openRoom({ community: { cmntId }, topicId, isGroupTalk: true });
}

function openPrivateRoom(roomSeqId: string): void {
  if (roomSeqId) openRoom({ isPrivateChat: true, roomSeqId });
}

const openRoom = (room: RouteParams["GroupTalkChatView"]) =>
  NavigationService.navigate("GroupTalkChatView", { ...room, fromOnTapNotification: true });
