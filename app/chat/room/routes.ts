/*
 * Tells the navigation about the chat room's route: which params it takes, which room they stand
 * for and which component draws it.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import type { MarketItem } from "@/marketplace/MarketItem";
import type { ScreenTable } from "@/navigation/routeParams";
import { type SameRecords, sameIds } from "@/navigation/sameRecord";
import { identifyRoom } from "./identifyRoom";

declare module "@/navigation/routeParams" {
  // Merges into the shared interface, so the route's params are typed wherever RouteParams is
  // used.
  interface RouteParams {
    GroupTalkChatView: {
      chatroomName?: string;
      chatroomBreadcrumb?: string;
      chatroomAvatar?: string;
      isGroupTalk?: boolean;
      community?: CommunityInfoBean;
      /**
       * Ids may come as number or text, so compare them in one form.
       */
      topicId?: number | string;
      isPrivateChat?: boolean;
      roomSeqId?: number | string;
      isChatbot?: boolean;
      chatbotId?: number | string;
      marketPlaceItem?: MarketItem;
      fromCreateGroup?: boolean;
      isFromAddContact?: boolean;
      isFromQRScan?: boolean;
      fromChatLanding?: boolean;
      fromOnTapNotification?: boolean;
    };
  }
}

/** What one record is for each route. */
export const chatRoomRecords = {
  GroupTalkChatView: sameIds((room) => [identifyRoom(room).topicSeqId]),
} satisfies Partial<SameRecords>;

/**
 * The require sits inside the function, so the screen's module is loaded on the first call and not
 * with this table.
 */
export const chatRoomScreens = {
  GroupTalkChatView: () =>
    (require("./GroupTalkChatView") as typeof import("./GroupTalkChatView")).GroupTalkChatView,
} satisfies ScreenTable;
