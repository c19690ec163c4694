/*
 * Ties the chat list screens to the app's navigation through tables that share their route names:
 * the parameters of a route, the ids that tell its records apart, and a function that loads its
 * screen. The two routes without parameters have no entry among the records.
 */
import type { ChatGroupBean, ChatGroupContactBean } from "@/chat/database/rooms/ChatGroupBean";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import type { ScreenTable } from "@/navigation/routeParams";
import { type SameRecords, sameIds } from "@/navigation/sameRecord";

/**
 * `chatroomInfo` is the room being edited. With a `seqid` of "7" the form's record id is "7";
 * without a room it is "new".
 */
interface EditedTalkParams {
  isEditInfo?: boolean;
  chatroomInfo?: ChatGroupBean;
  existingParticipantList?: ChatGroupContactBean[];
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    ChatLanding: undefined;
    ChatContactList: undefined;
    PrivateChatRoomInfo: { roomSeqId: string };
    CreateGroupTalk: EditedTalkParams & { cmnt?: CommunityInfoBean };
    /**
     * `topicId` alone identifies the record; a different `cmnt` or `chatroomInfo` does not make
     * another one.
     */
    GroupTalkRoomInfo: { cmnt?: CommunityInfoBean; topicId: number | string; chatroomInfo?: ChatGroupBean };
    ChatLandingCreateGT: EditedTalkParams | undefined;
  }
}

/** What one record is for each route. */
export const chatListRecords = {
  PrivateChatRoomInfo: sameIds(({ roomSeqId }) => [roomSeqId]),
  CreateGroupTalk: sameIds(({ cmnt, chatroomInfo }) => [chatroomInfo?.seqid ?? "new", cmnt?.cmntId]),
  GroupTalkRoomInfo: sameIds(({ topicId }) => [topicId]),
  ChatLandingCreateGT: sameIds(({ chatroomInfo }) => [chatroomInfo?.seqid ?? "new"]),
} satisfies Partial<SameRecords>;

/**
 * Each `require` sits inside a function, so importing this table does not load the screens. The
 * cast gives the required module its type; the compiler does not compare the two paths, so change
 * them together.
 */
export const chatListScreens = {
  ChatLanding: () => (require("./landing/ChatLanding") as typeof import("./landing/ChatLanding")).ChatLanding,
  ChatContactList: () =>
    (require("./contacts/ChatContactList") as typeof import("./contacts/ChatContactList")).ChatContactList,
  PrivateChatRoomInfo: () =>
    (require("./info/PrivateChatRoomInfo") as typeof import("./info/PrivateChatRoomInfo"))
      .PrivateChatRoomInfo,
  CreateGroupTalk: () =>
    (require("./form/CreateGroupTalk") as typeof import("./form/CreateGroupTalk")).CreateGroupTalk,
  GroupTalkRoomInfo: () =>
    (require("./info/GroupTalkRoomInfo") as typeof import("./info/GroupTalkRoomInfo")).GroupTalkRoomInfo,
  ChatLandingCreateGT: () =>
    (require("./form/ChatLandingCreateGT") as typeof import("./form/ChatLandingCreateGT"))
      .ChatLandingCreateGT,
} satisfies ScreenTable;

/** What a community's own tabs show of this feature. */
export const communityChatTabs = {
  GROUPTALK: () =>
    (require("./community/CommunityGroupTalkList") as typeof import("./community/CommunityGroupTalkList"))
      .CommunityGroupTalkList,
} satisfies ScreenTable;
