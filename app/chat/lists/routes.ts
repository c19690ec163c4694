import type { ChatGroupBean } from "@/chat/database/rooms/ChatGroupBean";
import type { CommunityInfoBean } from "@/community/home/CommunityInfoBean";
import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";

interface GroupTalkFormParams {
  isEditInfo?: boolean;
  chatroomInfo?: object;
  existingParticipantList?: object[];
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    ChatLanding: undefined;
    ChatContactList: undefined;
    PrivateChatRoomInfo: { roomSeqId: number | string };
    CreateGroupTalk: GroupTalkFormParams & { cmnt?: CommunityInfoBean };
    GroupTalkRoomInfo: { cmnt?: CommunityInfoBean; chatroomInfo?: ChatGroupBean; topicId: number | string };
    ChatLandingCreateGT: GroupTalkFormParams | undefined;
  }
}

export const chatListScreens = {
  ChatLanding: () => PendingScreen,
  ChatContactList: () => PendingScreen,
  PrivateChatRoomInfo: () => PendingScreen,
  CreateGroupTalk: () => PendingScreen,
  GroupTalkRoomInfo: () => PendingScreen,
  ChatLandingCreateGT: () => PendingScreen,
} satisfies ScreenTable;

/** What a community's own tabs show of this feature. */
export const communityChatTabs = {
  GROUPTALK: () => PendingScreen,
} satisfies ScreenTable;
