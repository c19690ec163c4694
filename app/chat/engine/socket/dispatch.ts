/*
 * Routes each parsed packet from the chat socket to the code that stores it, announces it or
 * reports its failure. The queue of unanswered requests is settled first, then `handlerFor` picks
 * one handler from four tables, keyed by packet type and chosen by the form of the packet and its
 * status. Handlers are built from a few small factories: some only put an event on the bus, some
 * store first and announce after a delay, and some acknowledge once storing has succeeded. The
 * chosen handler runs in the background, so the caller never waits for it.
 */
import { confirmChatMessage } from "@/chat/database/messages/messageUpdates";
import { processReceivedChatbotMessage } from "@/chat/engine/chatbot/chatbotMessages";
import { processCreateGroupResponse } from "@/chat/engine/groupTalk/createAnswer";
import { updateChatGroupWithResponse } from "@/chat/engine/groupTalk/editAnswer";
import { processReceivedChatMessageResponse } from "@/chat/engine/groupTalk/groupTalkMessages";
import { mapExitCommunityTopicResponse, processMuteUnmuteResponse } from "@/chat/engine/groupTalk/membership";
import { handleTopicInfoAnswer } from "@/chat/engine/groupTalk/topicInfo";
import { mapAllGroupTalkListData, newMapCommunityGroupTalkData } from "@/chat/engine/groupTalk/topicLists";
import { applyRecallAnswer, refuseRecall } from "@/chat/engine/outbound/recallRequests";
import { refuseMessage } from "@/chat/engine/outbound/refusals";
import { processPrivateChatMessageResponse } from "@/chat/engine/privateChat/privateMessages";
import { currentSignIn, later } from "@/chat/engine/signIn";
import type { SocketPacket } from "@/chat/protocol/packet";
import {
  ACK_TYPE,
  type AckType,
  PacketStatus,
  SOCKET_RECEIVED_DATA_TYPE as Type,
} from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { inBackground } from "@/core/debugLog";
import { type AppEventName, type AppEvents, eventBus } from "@/core/eventBus";
import { NavigationService } from "@/navigation/NavigationService";
import { processSocketTaskList, sendMessageReceivedAck, sendObjectToSocketWithPrototype } from "./sendQueue";

/**
 * The result may be a promise or nothing at all. It is only passed on to `inBackground`, so a
 * handler should return its promise and not leave it floating.
 */
type Handler = (packet: SocketPacket) => unknown;
/**
 * Keeps the names of those events whose payload type accepts a whole `SocketPacket`; the others
 * become `never` and drop out of the union. Wiring a packet to an event with a different payload
 * thus fails at compile time.
 */
type PacketEvent = {
  [Name in AppEventName]: SocketPacket extends AppEvents[Name] ? Name : never;
}[keyof typeof SOCKET_EMIT];

/**
 * Used between a packet's arrival and the event or reply that follows from it.
 */
const SHORT_DELAY_MS = 200;
/** Time for a created or edited talk to be stored before its form hears of it. */
const TALK_STORED_DELAY_MS = 1_500;

const emits =
  (event: PacketEvent): Handler =>
  (packet) =>
    eventBus.emit(event, packet);

/**
 * Starts the delay and runs the optional handler straight away, without making the event wait for
 * it. With 1500 ms, the event is due 1.5 s after the packet came, even if `handleFirst` is still
 * busy then. Listeners that read what the handler stores depend on the delay being long enough.
 */
const emitsLater =
  (event: PacketEvent, delayMs: number, handleFirst?: Handler): Handler =>
  (packet) => {
    // Scheduled before the handler runs, so that an exception thrown there does not take the event
    // with it.
    later(delayMs, () => eventBus.emit(event, packet));
    // Returned so that a rejection reaches `inBackground`.
    return handleFirst?.(packet);
  };

// The server resends until it sees our acknowledgement, so that waits until the row is safe.
const acknowledged =
  (ackType: AckType, receive: (packet: SocketPacket) => Promise<boolean>): Handler =>
  async (packet) => {
    // Read before the wait. The check below must concern the sign-in under which the packet came,
    // not one that began while the row was being stored.
    const signIn = currentSignIn();
    // Without a sender a private message can never be stored, however often it comes.
    const isSettled = (await receive(packet)) || (ackType === ACK_TYPE.SOCIALCHAT && !packet.From);
    // When `receive` gives false or rejects, nothing is sent, and the server's next resend is
    // another chance to store the message. The one exception is the private message without a
    // sender, which is acknowledged to end the resending.
    if (isSettled && !signIn.ended) sendMessageReceivedAck(packet, ackType);
  };

/**
 * Listeners hear of the answer only after the stored message has been confirmed, so a reload on
 * this event finds the new state. If confirming rejects, no event goes out.
 */
async function confirmDelivery(answer: SocketPacket): Promise<void> {
  await confirmChatMessage(answer.MessageID ?? "", answer.SequenceID);
  eventBus.emit(SOCKET_EMIT.ON_RECEIVE_MESSAGE, answer);
}

/**
 * The event depends on the screen in front when the packet arrives, and not on the one shown 200
 * ms later. No current screen counts as being outside a room.
 */
function showWebOverlay(packet: SocketPacket): void {
  const inRoom = NavigationService.currentScreen()?.name === "GroupTalkChatView";
  const event = inRoom
    ? SOCKET_EMIT.ON_RECEIVE_TRANSPARENT_WEBVIEW_CHAT
    : SOCKET_EMIT.ON_RECEIVE_TRANSPARENT_WEBVIEW_GENERAL;
  emitsLater(event, SHORT_DELAY_MS)(packet);
}

/**
 * The name is taken at the moment of the request, and is empty when there is no current screen.
 * The reply goes through the send queue, so it is repeated after a handshake until the next packet
 * of this type takes it off.
 */
function reportScreenName(): void {
  const ScreenName = NavigationService.currentScreen()?.name ?? "";
  later(SHORT_DELAY_MS, () => sendObjectToSocketWithPrototype(Type.REQUEST_SCREEN_NAME, { ScreenName }));
}

/** Answers in the web service's form, which carry a `responseCode`. */
const webServiceAnswers: Record<number, Handler> = {
  [Type.SEARCH_OTHER_COMMUNITY]: emitsLater(
    SOCKET_EMIT.ON_RECEIVE_SEARCH_OTHER_CMNT_RESPONSE,
    SHORT_DELAY_MS,
  ),
};

/** What the server sends by itself, whatever its `Status`. */
const messages: Record<number, Handler> = {
  [Type.COMMUNITY_TOPIC_RECEIVED]: acknowledged(ACK_TYPE.GROUPTALK, processReceivedChatMessageResponse),
  [Type.CHATBOT_RECEIVED]: acknowledged(ACK_TYPE.CHATBOT, processReceivedChatbotMessage),
  [Type.PRIVATE_CHAT_RECEIVED]: acknowledged(ACK_TYPE.SOCIALCHAT, processPrivateChatMessageResponse),
  [Type.RECEIVED_TRANSPARENT_WEBVIEW]: showWebOverlay,
  [Type.CLOSE_TRANSPARENT_WEBVIEW]: emits(SOCKET_EMIT.ON_CLOSE_TRANSPARENT_WEBVIEW_CHAT),
  [Type.REQUEST_SCREEN_NAME]: reportScreenName,
};

/** Answers that report success. */
const answers: Record<number, Handler> = {
  [Type.COMMUNITY_TOPIC_SEND]: confirmDelivery,
  [Type.CHATBOT_SEND]: confirmDelivery,
  [Type.PRIVATE_CHAT_SEND]: confirmDelivery,
  [Type.COMMUNITY_TOPIC_RECALL]: applyRecallAnswer,
  [Type.PRIVATE_CHAT_RECALL]: applyRecallAnswer,
  [Type.ADD_COMMUNITY_TOPIC]: emitsLater(
    SOCKET_EMIT.ON_RECEIVE_CREATE_GROUP_TALK,
    TALK_STORED_DELAY_MS,
    processCreateGroupResponse,
  ),
  [Type.EDIT_COMMUNITY_TOPIC]: emitsLater(
    SOCKET_EMIT.ON_RECEIVE_EDIT_GROUP_TALK,
    TALK_STORED_DELAY_MS,
    updateChatGroupWithResponse,
  ),
  [Type.EXIT_COMMUNITY_TOPIC]: mapExitCommunityTopicResponse,
  [Type.COMMUNITY_TOPIC_MUTE_UNMUTE]: processMuteUnmuteResponse,
  [Type.GET_COMMUNITY_TOPIC]: newMapCommunityGroupTalkData,
  [Type.GET_ALL_GROUP_TALK_LIST]: emitsLater(
    SOCKET_EMIT.ON_RECEIVE_ALL_GROUP_TALK_LIST,
    SHORT_DELAY_MS,
    mapAllGroupTalkListData,
  ),
  [Type.GET_COMMUNITY_TOPIC_INFO]: handleTopicInfoAnswer,
  [Type.GET_GROUP_TALK_FOLLOWER_LIST]: emits(SOCKET_EMIT.ON_RECEIVE_GROUP_TALK_FOLLOWER_LIST),
  [Type.REQUEST_USER_INFO]: emits(SOCKET_EMIT.ON_RECEIVE_USER_INFO),
  [Type.SYNC_CONTACT]: emits(SOCKET_EMIT.ON_RECEIVE_SYNC_CONTACT_RESPONSE),
  [Type.CHATBOT_DEFAULT_SUGGESTION_TAG]: emits(SOCKET_EMIT.ON_RECEIVE_DEFAULT_CHATBOT_SEARCH_TAG),
  [Type.MARKETPLACE_MSG_SHORTCUT_TAG]: emits(SOCKET_EMIT.ON_RECEIVE_MARKETPLACE_SHORTCUT_TAG),
  [Type.WEBVIEW]: emits(SOCKET_EMIT.ON_RECEIVE_WEBVIEW_SOCKET_DATA),
};

/** Refusals of what the member has just done, whichever screen is in front. Each is told of once. */
const refusals: Record<number, Handler> = {
  [Type.COMMUNITY_TOPIC_SEND]: refuseMessage,
  [Type.CHATBOT_SEND]: refuseMessage,
  [Type.PRIVATE_CHAT_SEND]: refuseMessage,
  [Type.COMMUNITY_TOPIC_RECALL]: refuseRecall,
  [Type.PRIVATE_CHAT_RECALL]: refuseRecall,
};

/**
 * Every failure is broadcast, but only a refusal of a known type gets a handler of its own on top.
 * A packet without a type ends after the broadcast, as there is nothing to look up.
 */
function reportError(packet: SocketPacket) {
  eventBus.emit(SOCKET_EMIT.SOCKET_HIT_ERROR, packet);
  if (packet.ProtocolType && packet.Status === PacketStatus.REFUSED)
    return refusals[packet.ProtocolType]?.(packet);
}

/**
 * The order of the tests matters. A `responseCode` is looked at before the status, and `messages`
 * before `answers`, so an incoming chat message is stored even when its `Status` is not SUCCESS. A
 * successful packet of an unlisted type gives undefined and is passed over without an error.
 */
function handlerFor({ ProtocolType: type, Status, responseCode }: SocketPacket): Handler | undefined {
  if (!type) return reportError;
  // Compared with undefined and null, not by truthiness, so a code of 0 still marks the web
  // service's form.
  if (responseCode !== undefined && responseCode !== null) return webServiceAnswers[type];
  return messages[type] ?? (Status === PacketStatus.SUCCESS ? answers[type] : reportError);
}

/** Hands every packet but heartbeat, handshake and echo to the code that deals with it. */
export function dispatchSocketMessage(packet: SocketPacket): void {
  // Runs before the handler and for refusals too: any typed answer settles its request. Done
  // later, it could also take off a new line of the same type that the handler had just queued.
  if (packet.ProtocolType) processSocketTaskList(packet);
  inBackground(`socket type ${packet.ProtocolType}`, () => handlerFor(packet)?.(packet));
}
