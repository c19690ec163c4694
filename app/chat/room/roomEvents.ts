/*
 * Turns events from the socket and the app's state into changes of one room. Handlers pick out
 * what concerns them by room id, topic id or message id, then pass it to the room's history or
 * state. Two timers are shared between them: one gathers read marks, the other closes the overlay.
 * The returned function has to run when the room is done with, as it removes the listeners and
 * settles both timers.
 */
import type { ChatContentBean } from "@/chat/database/messages/ChatContentBean";
import { ChatMessageTypeValue as Kind } from "@/chat/database/schema/enums";
import { parseChips } from "@/chat/protocol/messageTexts";
import type { SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { writeLog } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { appState } from "@/platform/appState";
import type { ChatRoom } from "./ChatRoom";
import { clearBubbleChatMessages } from "./history/bubbleChat";
import { loadChatroomInfo } from "./roomInfo";
import { reloadRoom, resetUnseenMsgCount } from "./roomLifecycle";

const MARK_READ_DELAY_MS = 150;

/** Keeps the room in step with the engine, also while another screen covers it. Returns the remover. */
export function listenToRoomEvents(room: ChatRoom): () => void {
  const { history, topicSeqId } = room;
  // The topic id may be a number on one side and text on the other, so 42 and "42" have to match.
  const isOpenTalk = (topicId: number | undefined) =>
    room.isGroupTalk && String(topicId) === String(room.params.topicId);
  let readTimer: ReturnType<typeof setTimeout> | undefined;
  let overlayTimer: ReturnType<typeof setTimeout> | undefined;

  // Emptying readTimer is what lets the next message start a new wait, and it tells the remover
  // that nothing is outstanding.
  function markRead() {
    clearTimeout(readTimer);
    readTimer = undefined;
    resetUnseenMsgCount(room);
  }

  function applyChatbotSuggestions(tags: string | null | undefined) {
    if (room.isChatbot) room.update({ chatbotSuggestions: parseChips(tags) });
  }

  function didReceiveMessage(row: ChatContentBean) {
    writeLog(`[CHATROOM] didReceiveMessage: ${row.seqid}`);
    if (row.chatgroupseqid !== topicSeqId) return;
    // The first message of a burst starts the wait and later ones join it. Messages at 0, 50 and
    // 120 ms are marked together at 150 ms, and one at 160 ms starts another wait.
    readTimer ??= setTimeout(markRead, MARK_READ_DELAY_MS);
    applyChatbotSuggestions(row.chatbotSuggestionList);
    void history.add(row);
    // A chatbot's room can be open before its information is there, so an arriving message tries
    // again until it is.
    if (room.isChatbot && !room.state.get().chatroomInfo) loadChatroomInfo(room);
  }

  function didReceiveUpdateForDoneDownloadMedia({ seqid, messagetype, fileName }: ChatContentBean) {
    const filename = fileName ?? undefined;
    // Spreading false adds nothing, so a document's change carries neither an image nor a video
    // field.
    void history.change(seqid, () => ({
      filename,
      loadingError: false,
      missing: false,
      ...(messagetype === Kind.IMAGE && { image: filename }),
      ...(messagetype === Kind.VIDEO && { video: filename }),
    }));
  }

  function didReceiveRecallMessage({ MessageID }: SocketPacket) {
    const { replyTarget, menu } = room.state.get();
    // A reply would carry the message's text to everybody once more.
    if (replyTarget?._id === MessageID) room.update({ replyTarget: undefined });
    if (menu?.message._id === MessageID) room.update({ menu: undefined });
    void history.change(MessageID, () => ({
      recall: true,
      sent: false,
      received: false,
      pending: false,
      refused: false,
    }));
    // Replies hold their own copy of what they quote. Each is cut down to the parent's id, or the
    // recalled text would stay readable there.
    void history.changeAll(
      ({ replyMsgContent }) => replyMsgContent?.rplParentId === MessageID,
      () => ({ replyMsgContent: { rplParentId: MessageID ?? "", rplSenderId: "" } }),
    );
  }

  function closeOverlay() {
    clearTimeout(overlayTimer);
    room.update({ webOverlay: false });
  }

  function openOverlay({ URL = "", Width, Height, Top, Left, AutoDismiss }: SocketPacket) {
    // Without this, the timer of an earlier page would close the new one. With 5000 ms for the
    // first and a second page opened after 3000, the second would go after 2000.
    clearTimeout(overlayTimer);
    const overlayViewStyles = { width: Width, height: Height, top: Top, left: Left };
    room.update({ webOverlay: true, overlayUrl: URL, overlayViewStyles });
    // Taken as milliseconds. Zero or no value leaves the page up until a closing event arrives.
    if (AutoDismiss) overlayTimer = setTimeout(closeOverlay, AutoDismiss);
  }

  // Only the step out of "active" clears bubble messages. Going from "active" to "inactive" and on
  // to "background" therefore clears once, not twice.
  let lastState = "active";
  const removers = [
    eventBus.on(SOCKET_EMIT.DID_RECEIVE_MESSAGE, didReceiveMessage),
    eventBus.on(SOCKET_EMIT.UPDATE_DONE_DOWNLOAD_MEDIA, didReceiveUpdateForDoneDownloadMedia),
    eventBus.on(SOCKET_EMIT.ON_RECEIVE_MESSAGE, ({ MessageID }) => {
      // An acknowledgement can arrive after the recall, and must not show the message as sent
      // again.
      void history.change(MessageID, ({ recall }) => ({ sent: !recall, received: false, pending: false }));
    }),
    eventBus.on(SOCKET_EMIT.ON_MESSAGE_REFUSED, ({ MessageID, isRefused }) => {
      // The event works both ways: isRefused false puts the message back to pending.
      void history.change(MessageID, () => ({ refused: isRefused, pending: !isRefused, received: false }));
    }),
    eventBus.on(SOCKET_EMIT.ON_RECEIVE_RECALL_MESSAGE_RESPONSE, didReceiveRecallMessage),
    eventBus.on(SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK_USER, (notices) => {
      for (const notice of notices) if (notice.chatgroupseqid === topicSeqId) void history.add(notice);
    }),
    eventBus.on(SOCKET_EMIT.ON_RECEIVE_EXIT_GROUP_TALK, ({ TopicID }) => {
      // A covered room reloads when it comes back.
      if (isOpenTalk(TopicID) && !history.screenLeft) reloadRoom(room);
    }),
    eventBus.on(SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK, ({ TopicID }) => {
      if (isOpenTalk(TopicID)) loadChatroomInfo(room);
    }),
    eventBus.on(SOCKET_EMIT.ON_UPDATE_TOPIC_INFO, ({ topicID, roomSeqId }) => {
      // Either id is enough, which also covers rooms that aren't group talks.
      if (isOpenTalk(topicID) || roomSeqId === topicSeqId) loadChatroomInfo(room);
    }),
    eventBus.on(SOCKET_EMIT.ON_RECEIVE_DEFAULT_CHATBOT_SEARCH_TAG, ({ SearchTag }) =>
      applyChatbotSuggestions(SearchTag),
    ),
    eventBus.on(SOCKET_EMIT.ON_RECEIVE_MARKETPLACE_SHORTCUT_TAG, ({ ShortcutTag }) => {
      if (room.params.marketPlaceItem) room.update({ marketplaceShortcuts: parseChips(ShortcutTag) });
    }),
    eventBus.on(SOCKET_EMIT.ON_RECEIVE_TRANSPARENT_WEBVIEW_CHAT, openOverlay),
    eventBus.on(SOCKET_EMIT.ON_CLOSE_TRANSPARENT_WEBVIEW_CHAT, closeOverlay),
    appState.onChange((state) => {
      // What was there has gone with the member's leaving. What has come since is yet to be read.
      if (state === "active") room.update({ bubbleMode: false });
      else if (lastState === "active") void clearBubbleChatMessages(room);
      lastState = state;
    }),
  ];

  // The listeners go first, so that no event can start another timer. A read mark still waiting is
  // carried out at once, not dropped, or the last messages seen would stay unread.
  return () => {
    for (const remove of removers) remove();
    clearTimeout(overlayTimer);
    if (readTimer) markRead();
  };
}
