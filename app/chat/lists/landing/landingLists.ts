import type { RoomListRow } from "@/chat/database/rooms/ChatGroupBean";
import {
  getAllGroupTalkChat,
  getAllPrivateChatroom,
  getTotalCountOfGroupTalkChat,
  getTotalUnseenMessageCountOfGroupTalkChat,
  getTotalUnseenMessageCountOfPrivateChat,
} from "@/chat/database/rooms/roomLists";
import { awaitAnswer } from "@/chat/engine/socket/awaitAnswer";
import { sendObjectToSocket } from "@/chat/engine/socket/sendQueue";
import { RoomList } from "@/chat/lists/rooms/RoomList";
import { deleteRoom, isGroupTalk } from "@/chat/lists/rooms/roomRemoval";
import { SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { checkIsGroupTalkRoomID } from "@/chat/protocol/roomIds";
import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { writeLog } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { getAsyncStorageData } from "@/core/storage";

const { GET_ALL_GROUP_TALK_LIST } = SOCKET_RECEIVED_DATA_TYPE;

const areTalksStored = async () =>
  (await getAsyncStorageData(Constant.CHAT.DONE_GET_ALL_GROUP_TALK_LIST)) === "A";
const askForTalks = () => sendObjectToSocket({ ProtocolType: GET_ALL_GROUP_TALK_LIST });

/** The landing's two lists, and what keeps them current. */
export function createLandingLists() {
  const chats = new RoomList({
    read: getAllPrivateChatroom,
    countUnread: getTotalUnseenMessageCountOfPrivateChat,
  });
  const talks = new RoomList({
    async read(limit) {
      const page = await getAllGroupTalkChat(0, limit);
      // Ids only: the rows hold message text.
      writeLog(`CHAT_LANDING_GT-4:${JSON.stringify(page.map(({ seqid }) => seqid))}`);
      return page;
    },
    count: getTotalCountOfGroupTalkChat,
    countUnread: getTotalUnseenMessageCountOfGroupTalkChat,
  });
  let isLoadingTalks = false;

  /** Before the server has been asked, an empty list would say that there are none. */
  const hasTalksToShow = async () =>
    (await areTalksStored()) || (await getAllGroupTalkChat(0, 1).catch(() => [])).length > 0;

  /**
   * The server is asked once per sign-in, and after a restored backup. The list is read again when the engine says
   * that it has stored the answer.
   */
  async function loadTalks() {
    if (isLoadingTalks) return;
    isLoadingTalks = true;
    if (await hasTalksToShow()) {
      writeLog("CHAT_LANDING_GT-2");
      await talks.reload();
    }
    // Also when that very read found the database damaged, and a new one began.
    if (!(await areTalksStored())) {
      writeLog("CHAT_LANDING_GT-3");
      await awaitAnswer({
        type: GET_ALL_GROUP_TALK_LIST,
        send: askForTalks,
        event: Constant.GENERAL_EVENT_EMIT.ON_DONE_RETRIEVE_ALL_GROUPTALK_ROOM,
      });
    }
    isLoadingTalks = false;
  }

  function refreshRoom(roomId: string) {
    if (checkIsGroupTalkRoomID(roomId)) return talks.refreshRoom(roomId);
    // Any other room may be a chatbot's, which only the list's own query leaves out.
    return chats.has(roomId) ? chats.refreshRoom(roomId) : chats.reload();
  }

  return {
    chats,
    talks,
    loadTalks,
    refreshRoom,

    pullTalks: async () => ((await areTalksStored()) ? talks.reload() : askForTalks()),

    /** Takes up what changed while other screens were on top. */
    catchUp() {
      const session = AppSession.getInstance();
      const roomId = session.refreshChatLandingDataWithId;
      void chats.reload();
      // A list that was never read waits for its tab, which may have to ask the server first.
      void (session.reloadChatLandingAllChat && talks.isLoaded ? talks.reload() : talks.readUnread());
      if (roomId) void refreshRoom(roomId);
      session.setRefreshChatLandingDataWithId("");
      session.setReloadChatLandingSocialChat(false);
      session.setReloadChatLandingAllChat(false);
    },

    async deleteEntry(room: RoomListRow) {
      const [list, failure] = isGroupTalk(room)
        ? [talks, "Delete group talk unsuccessful."]
        : [chats, "Delete chat unsuccessful."];
      if (await withLoadingOverlay(() => deleteRoom(room.seqid))) await list.remove(room.seqid);
      else showAlert(translate(failure));
    },
  };
}
