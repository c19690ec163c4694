/*
 * Supplies a community's talks from the local database and keeps them in step with the socket. On
 * focus it either reloads what is stored or, if this community's list has not been fetched yet,
 * asks the server and waits. The arriving list is handled by an event listener, which reloads and
 * then notes the community as fetched. Further events reload the list only when they concern this
 * community.
 */
import { useCallback, useMemo } from "react";
import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import { getAllGroupTalkChatByCommunityId } from "@/chat/database/rooms/roomLists";
import { alertRefusalOf, awaitAnswer } from "@/chat/engine/socket/awaitAnswer";
import { sendObjectToSocket } from "@/chat/engine/socket/sendQueue";
import { RoomList } from "@/chat/lists/rooms/RoomList";
import { deleteRoom } from "@/chat/lists/rooms/roomRemoval";
import { useRecalls } from "@/chat/lists/rooms/useRoomList";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { formGroupTalkTopicID } from "@/chat/protocol/roomIds";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { getAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { NavigationService } from "@/navigation/NavigationService";

/**
 * Anything stored that is not an array, including nothing at all, counts as no community fetched.
 */
async function fetchedCommunityIds(): Promise<unknown[]> {
  const stored = await getAsyncStorageData(Constant.CHAT.DONE_CALL_GC_CMNTID_LIST);
  return Array.isArray(stored) ? stored : [];
}

/**
 * Both sides are compared as text, so a stored 12 matches a `cmntId` of "12".
 */
const isAmong = (ids: unknown[], cmntId: unknown) => ids.map(String).includes(String(cmntId));

const showRefusal = alertRefusalOf(SOCKET_RECEIVED_DATA_TYPE.GET_COMMUNITY_TOPIC);

/** One community's talks. The server is asked once per sign-in; from then on the engine keeps them current. */
export function useCommunityTalks(community: CommunityInfoBean) {
  const { cmntId } = community;
  // Kept for as long as the community stays the same. A fresh list on each render would lose its
  // rows and set off the focus effect again, which depends on it.
  const list = useMemo(
    () => new RoomList({ read: () => getAllGroupTalkChatByCommunityId(String(cmntId)) }),
    [cmntId],
  );
  const isThisCommunity = (id: unknown) => String(id) === String(cmntId);
  // Does nothing before the first load, which will read the changed rows anyway.
  const reloadFor = (id: unknown) => list.isLoaded && isThisCommunity(id) && list.reload();

  useOnFocus(
    useCallback(async () => {
      // The mark is set when a list arrives and not when it is asked for, so a request that went
      // unanswered is made again on the next focus.
      if (isAmong(await fetchedCommunityIds(), cmntId)) return list.reload();
      const type = SOCKET_RECEIVED_DATA_TYPE.GET_COMMUNITY_TOPIC;
      // With an answer there is nothing more to do here, because the listener for the same event
      // reloads the list.
      const answer = await awaitAnswer({
        type,
        send: () => sendObjectToSocket({ ProtocolType: type, CommunityID: Number(cmntId) }),
        event: SOCKET_EMIT.ON_RECEIVE_TOPIC_LIST,
      });
      // The talks that this phone knows of are better than a placeholder that never ends.
      if (!answer) await list.reload();
    }, [cmntId, list]),
  );

  useAppEvent(SOCKET_EMIT.ON_RECEIVE_TOPIC_LIST, async ({ CommunityID }) => {
    void list.reload();
    if (!isThisCommunity(CommunityID)) return;
    // Read afresh just before writing, so that communities added since the focus are kept. The
    // check keeps a second answer from adding the same id twice.
    const ids = await fetchedCommunityIds();
    if (!isAmong(ids, cmntId))
      await storeAsyncStorageData(Constant.CHAT.DONE_CALL_GC_CMNTID_LIST, [...ids, cmntId]);
  });
  const onTalkChanged = ({ CommunityID }: SocketPacket) => reloadFor(CommunityID);
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_CREATE_GROUP_TALK, onTalkChanged);
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK, onTalkChanged);
  useAppEvent(SOCKET_EMIT.DID_RECEIVE_MESSAGE, ({ communityid }) => reloadFor(communityid));
  useAppEvent(SOCKET_EMIT.ON_UPDATE_TOPIC_INFO, ({ communityID }) => reloadFor(communityID));
  // Goes by the talk and not by the community: the topic id is turned into the room's id, and that
  // entry is refreshed in place.
  useAppEvent(SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK, ({ TopicID }) => {
    if (TopicID) void list.refreshInPlace(formGroupTalkTopicID(TopicID));
  });
  useRecalls(list);
  useAppEvent(SOCKET_EMIT.SOCKET_HIT_ERROR, showRefusal);

  return {
    list,
    openTalk: useCallback(
      ({ topicId }: RoomListRow) =>
        NavigationService.navigate("GroupTalkChatView", { community, topicId, isGroupTalk: true }),
      [community],
    ),
    deleteTalk: useCallback(({ seqid }: RoomListRow) => deleteRoom(seqid).then(list.reload), [list]),
  };
}
