/*
 * Supplies the info screen of a group talk with its room, its members and the actions the user may
 * take. The database is the single source: load reads room and members together, at every focus
 * and whenever an event reports a change. Muting only sends a packet, and the row changes when a
 * later event leads to another load. The user's own row among the members decides whether they are
 * an admin, and so whether the mute sheet is offered.
 */
import { useCallback, useState } from "react";
import type { ChatGroupBean, ChatGroupContactBean } from "@/chat/database/rooms/ChatGroupBean";
import { getChatContactByChatSeqId } from "@/chat/database/rooms/memberStore";
import { getChatGroupBySeqId } from "@/chat/database/rooms/roomStore";
import {
  ChatGroupContactIsAdmin,
  ChatGroupContactMuteStatus,
  ChatGroupStatus,
} from "@/chat/database/schema/enums";
import { getContactDisplayNameFromList } from "@/chat/engine/records/displayNames";
import { alertRefusalOf } from "@/chat/engine/socket/awaitAnswer";
import { sendObjectToSocket } from "@/chat/engine/socket/sendQueue";
import { showGroupTalkSheet } from "@/chat/lists/talks/groupTalkSheet";
import { memberEmailOf } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { showActionSheet } from "@/core/actionSheet";
import { inBackground } from "@/core/debugLog";
import { useAppEvent } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";

const showRefusal = alertRefusalOf(SOCKET_RECEIVED_DATA_TYPE.COMMUNITY_TOPIC_MUTE_UNMUTE);

const { MUTE, UNMUTE } = ChatGroupContactMuteStatus;

export interface TalkMember {
  seqid: string;
  displayName: string;
  /** The picture's name on the server. */
  avatar: string;
  isMe: boolean;
  isAdmin: boolean;
  isMuted: boolean;
}

/**
 * Turns a stored row into what the list shows. The user's own entry carries both names: if the
 * lookup gives "Me" and the row holds "Ann", it reads "Me (Ann)".
 */
async function toMember(row: ChatGroupContactBean): Promise<TalkMember> {
  const isMe = row.seqid === getMyEmailAddress();
  const name = await getContactDisplayNameFromList(row.seqid, row.displayName);
  return {
    seqid: row.seqid,
    displayName: isMe ? `${name} (${row.displayName})` : name,
    avatar: row.avatar,
    isMe,
    isAdmin: row.isadmin === ChatGroupContactIsAdmin.YES,
    isMuted: row.muteStatus === MUTE,
  };
}

export function useGroupTalkInfo({ cmnt, topicId }: RouteParams["GroupTalkRoomInfo"]) {
  // Room and members share one state, so that a reload replaces both in the same render.
  const [{ room, members }, setTalk] = useState<{ room?: ChatGroupBean; members: TalkMember[] }>({
    members: [],
  });
  const isInFront = useScreenInFront();
  // False until the members are loaded, so no row can be tapped before the user's role is known.
  const isAdmin = members.some((member) => member.isMe && member.isAdmin);
  const communityId = Number(cmnt?.cmntId ?? 0);

  const load = useCallback(() => {
    // The database knows the talk by this composed id, while the packets carry the plain topic
    // number.
    const roomId = formGroupTalkTopicID(topicId);
    inBackground("group talk info", async () => {
      const [room, rows] = await Promise.all([
        getChatGroupBySeqId(roomId),
        getChatContactByChatSeqId(roomId),
      ]);
      setTalk({ room, members: await Promise.all(rows.map(toMember)) });
    });
  }, [topicId]);
  useOnFocus(load);

  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK, load);
  // A talk that is new to this phone is stored only once its details have come.
  useAppEvent(SOCKET_EMIT.ON_UPDATE_TOPIC_INFO, load);
  useAppEvent(SOCKET_EMIT.ON_UPDATE_MUTE_UNMUTE_STATUS, (hasChanged) => hasChanged && load());
  // A screen that lies under another stays mounted and still hears events. Without this check it
  // would raise its alert over the screen in front.
  useAppEvent(SOCKET_EMIT.SOCKET_HIT_ERROR, (error) => isInFront && showRefusal(error));
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK, (exit) => {
    // Exits from other talks are ignored. While another screen is in front, goBack would close
    // that one instead, and a missed reload is made up for at the next focus.
    if (!isInFront || exit.TopicID !== Number(topicId)) return;
    // If the user is the one who left, the screen closes. If it was someone else, only the member
    // list is read again.
    if (memberEmailOf(exit) === getMyEmailAddress()) NavigationService.goBack();
    else load();
  });

  const showMemberSheet = useCallback(
    ({ seqid, isMuted }: TalkMember) => {
      // Asks for the opposite of the state the row had when the sheet was opened. Nothing is
      // changed locally, so a refusal leaves nothing to undo.
      const flip = () =>
        sendObjectToSocket({
          ProtocolType: SOCKET_RECEIVED_DATA_TYPE.COMMUNITY_TOPIC_MUTE_UNMUTE,
          CommunityID: communityId,
          TopicID: Number(topicId),
          Participant: seqid,
          Mute: isMuted ? UNMUTE : MUTE,
        });
      showActionSheet({
        title: translate("Please select an action"),
        options: [{ text: translate(isMuted ? "Unmute" : "Mute"), onPress: flip }],
      });
    },
    [communityId, topicId],
  );

  // The menu stays hidden until members are loaded, and for an inactive talk. A room that isn't
  // stored does not hide it, since its undefined status differs from INACTIVE.
  return {
    room,
    members,
    hasMenu: members.length > 0 && room?.status !== ChatGroupStatus.INACTIVE,
    onPressMember: isAdmin ? showMemberSheet : undefined,
    showRoomSheet: () =>
      showGroupTalkSheet({
        talk: { communityId, topicId, name: room?.name ?? "" },
        isAdmin,
        cmnt,
      }),
  };
}
