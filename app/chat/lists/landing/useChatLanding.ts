/*
 * Drives the chat landing: it owns the private chat and group talk lists, remembers the chosen tab
 * and keeps both lists current. Each focus catches up on what changed under other screens, and app
 * events refresh single rooms in between. The talks are loaded when their tab is opened or has
 * focus, since that may mean asking the server. The list, refresh and create action handed out
 * always belong to the chosen tab.
 */
import { useCallback, useRef, useState } from "react";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { ChatGroupTypeValue } from "@/chat/database/schema/enums";
import { cancelAllLocalPushNotification } from "@/chat/engine/notifications/localNotifications";
import { later } from "@/chat/engine/signIn";
import { alertRefusalOf } from "@/chat/engine/socket/awaitAnswer";
import { useRecalls } from "@/chat/lists/rooms/useRoomList";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { AppSession } from "@/core/AppSession";
import { showActionSheet } from "@/core/actionSheet";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { createLandingLists } from "./landingLists";

export type ChatTab = "Message" | "Group Talk";

/** Time for an open room to mark the message as read. */
const REFRESH_DELAY_MS = 150;

function openRoom(room: RoomListRow): void {
  // Noted before leaving, so that catchUp refreshes this room's row at the next focus, when its
  // messages may have been read.
  AppSession.getInstance().setRefreshChatLandingDataWithId(room.seqid);
  // A private chat is addressed by its room id, a talk by its community and topic.
  NavigationService.navigate("GroupTalkChatView", {
    ...(room.type === ChatGroupTypeValue.SINGLE
      ? { isPrivateChat: true, roomSeqId: room.seqid }
      : { isGroupTalk: true, community: { cmntId: Number(room.communityId) }, topicId: room.topicId }),
    chatroomName: room.name,
    chatroomBreadcrumb: room.breadcrumb,
    chatroomAvatar: room.image,
  });
}

function offerNewChat(): void {
  showActionSheet({
    options: [
      { text: translate("Create New Chat"), onPress: () => NavigationService.push("ChatContactList") },
    ],
  });
}

const showRefusal = alertRefusalOf(SOCKET_RECEIVED_DATA_TYPE.GET_ALL_GROUP_TALK_LIST);

export function useChatLanding() {
  // Passing the function itself makes React call it only for the first render, so the lists and
  // their loaded rows last as long as the screen.
  const [lists] = useState(createLandingLists);
  const { chats, talks } = lists;
  const [{ tab, tabPresses }, setTab] = useState({ tab: "Message" as ChatTab, tabPresses: 0 });
  // Read on focus, which a change of tab must not set off.
  const showsTalks = useRef(false);

  useOnFocus(
    useCallback(() => {
      cancelAllLocalPushNotification();
      lists.catchUp();
      // Read from the ref, not from the state. With tab as a dependency the callback would change
      // at each switch, and the whole catch-up would run again.
      if (showsTalks.current) void lists.loadTalks();
    }, [lists]),
  );

  // Does nothing without a topic number, as there would be no room id to form.
  const refreshTalk = ({ TopicID }: SocketPacket) =>
    TopicID && talks.refreshRoom(formGroupTalkTopicID(TopicID));
  // loadTalks does not read the list again after the server's answer. That happens here, once the
  // event says that the talks are stored.
  useAppEvent(Constant.GENERAL_EVENT_EMIT.ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM, talks.reload);
  useAppEvent(SOCKET_EMIT.DID_RECEIVE_MESSAGE, ({ chatgroupseqid }) => {
    // Refreshing at once could still count the message as unread in a room that is open.
    if (chatgroupseqid) later(REFRESH_DELAY_MS, () => lists.refreshRoom(chatgroupseqid));
  });
  // This event spells the field topicID, so it is renamed to fit the shared handler.
  useAppEvent(SOCKET_EMIT.ON_UPDATE_TOPIC_INFO, ({ topicID }) => refreshTalk({ TopicID: topicID }));
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK_USER, ([notice]) => {
    if (notice) void lists.refreshRoom(notice.chatgroupseqid);
  });
  // A talk that is new to the member, or only got another picture, comes without those notices.
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_CREATE_GROUP_TALK, refreshTalk);
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK, refreshTalk);
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK, ({ TopicID }) => {
    if (TopicID) void talks.refreshInPlace(formGroupTalkTopicID(TopicID));
  });
  useRecalls(chats);
  useRecalls(talks);
  useAppEvent(SOCKET_EMIT.SOCKET_HIT_ERROR, showRefusal);

  // On the talk tab, a pull reads the database if the talks are stored, and otherwise asks the
  // server for them.
  return {
    chats,
    talks,
    tab,
    tabPresses,
    openRoom,
    deleteEntry: lists.deleteEntry,
    ...(tab === "Message"
      ? { list: chats, refresh: chats.reload, create: offerNewChat }
      : {
          list: talks,
          refresh: lists.pullTalks,
          create: () => NavigationService.navigate("ChatLandingCreateGT"),
        }),

    selectTab(next: ChatTab) {
      // Set along with the state, so that the next focus knows the tab without depending on it.
      showsTalks.current = next === "Group Talk";
      // Counts a press on the current tab as well: a second press on "Message" takes 1 to 2.
      setTab({ tab: next, tabPresses: tabPresses + 1 });
      // Each list is read here only until it is loaded. After that, focus and events keep it
      // current, and a switch of tab costs no read.
      if (next === "Message" && !chats.isLoaded) void chats.reload();
      if (next === "Group Talk" && !talks.isLoaded) void lists.loadTalks();
    },
  };
}
