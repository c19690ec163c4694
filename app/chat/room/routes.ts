import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import type { MarketItem } from "@/marketplace/MarketItem";
import type { ScreenTable } from "@/navigation/routeParams";

declare module "@/navigation/routeParams" {
  interface RouteParams {
    GroupTalkChatView: {
      chatroomName?: string;
      chatroomBreadcrumb?: string;
      chatroomAvatar?: string;
      isGroupTalk?: boolean;
      community?: CommunityInfoBean;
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

export const chatRoomScreens = {
  GroupTalkChatView: () =>
    (require("./GroupTalkChatView") as typeof import("./GroupTalkChatView")).GroupTalkChatView,
} satisfies ScreenTable;
