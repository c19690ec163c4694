import { markMessageStatusAsReadByChatGroupSeqiId } from "@/chat/database/messages/messageUpdates";
import { cancelAllLocalPushNotification } from "@/chat/engine/notifications/localNotifications";
import { retrieveChatroomDraftMessage, storeChatroomDraftMessage } from "@/chat/engine/records/drafts";
import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import type { ChatRoom, RoomParams } from "./ChatRoom";
import { clearBubbleChatMessages, clearSentBubbleMessages } from "./history/bubbleChat";
import { loadChatroomInfo } from "./roomInfo";
import { wakeChatbot } from "./sending/chatbot";
import { prepareMarketplaceCard } from "./sending/marketplaceCard";

export const resetUnseenMsgCount = (room: ChatRoom) =>
  inBackground("marking read", () => markMessageStatusAsReadByChatGroupSeqiId(room.topicSeqId));

/** Reads what is stored afresh, and leaves the composer alone. */
export function reloadRoom(room: ChatRoom): void {
  void room.history.retrieveChatContent();
  loadChatroomInfo(room);
  resetUnseenMsgCount(room);
}

/** A logout closes the room too, and the next member must not find this one's draft. */
const keepsDraft = ({ chatSenderEmail }: ChatRoom) =>
  getMyEmailAddress() === chatSenderEmail && Boolean(AppSession.getInstance().sessionId);

/** Runs whenever the screen comes to the front. */
export function setupPage(room: ChatRoom): void {
  inBackground("sent bubble messages", () => clearSentBubbleMessages(room));
  askLandingToCatchUp(room.params);
  reloadRoom(room);
  // The same room may have been opened further up, and the draft sent from there.
  if (keepsDraft(room)) room.update({ draftText: retrieveChatroomDraftMessage(room.topicSeqId) });
  inBackground("marketplace card", () => prepareMarketplaceCard(room));
  if (room.isChatbot) inBackground("chatbot", () => wakeChatbot(room));
  cancelAllLocalPushNotification();
}

/** Runs whenever the screen is covered or closed. */
export function leavePage(room: ChatRoom): void {
  room.history.leave();
  void clearBubbleChatMessages(room);
  if (keepsDraft(room)) storeChatroomDraftMessage(room.topicSeqId, room.state.get().draftText);
}

/** Asked on entering, so that it also holds when the room is left by the system's back key or swipe. */
export function askLandingToCatchUp(params: RoomParams): void {
  const session = AppSession.getInstance();
  const isOverLanding = NavigationService.getPreviousScreenName()?.name === "ChatLanding";
  if (params.fromChatLanding || (params.fromOnTapNotification && isOverLanding))
    session.setReloadChatLandingAllChat(true);
  else if (params.isFromAddContact && !params.isFromQRScan) session.setReloadChatLandingSocialChat(true);
}

/** How many screens "Back" closes: also the picker or scanner that led here. A new talk has taken its form's place. */
export const screensToLeave = ({ isFromQRScan, isFromAddContact }: RoomParams) =>
  isFromQRScan || isFromAddContact ? 2 : 1;
