import { processCreateGroupResponse } from "@/chat/engine/groupTalk/createAnswer";
import { updateChatGroupWithResponse } from "@/chat/engine/groupTalk/editAnswer";
import { processReceivedChatMessageResponse } from "@/chat/engine/groupTalk/groupTalkMessages";
import { handleRecallMessageResponse } from "@/chat/engine/inbound/recalls";
import { logPacket } from "@/chat/engine/logPacket";
import { processPrivateChatMessageResponse } from "@/chat/engine/privateChat/privateMessages";
import { currentSignIn } from "@/chat/engine/signIn";
import { readPacket, type SocketPacket } from "@/chat/protocol/packet";
import { SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { logFailure, writeLog } from "@/core/debugLog";
import { delay } from "@/core/delay";
import { asText, isRecord, parseJSON } from "@/core/json";
import { NativeBridge } from "@/core/NativeBridge";
import type { PushPayload } from "@/core/notifications/tapRecord";
import { isLoggedIn } from "@/core/storage";
import { fillInitiator } from "@/core/text/initiatorPlaceholder";
import type { PushMessage } from "@/platform/push/types";
import { createLocalPushNotification } from "./localNotifications";

const HAND_OVER_DELAY_MS = 100;

/** The packets that a push can carry. Such a copy is never acknowledged: the socket's will be. */
const engines = new Map<number, (packet: SocketPacket) => Promise<unknown>>([
  [Type.ADD_COMMUNITY_TOPIC, processCreateGroupResponse],
  [Type.EDIT_COMMUNITY_TOPIC, updateChatGroupWithResponse],
  [Type.COMMUNITY_TOPIC_RECEIVED, processReceivedChatMessageResponse],
  [Type.PRIVATE_CHAT_RECEIVED, processPrivateChatMessageResponse],
  [Type.COMMUNITY_TOPIC_RECALL, handleRecallMessageResponse],
  [Type.PRIVATE_CHAT_RECALL, handleRecallMessageResponse],
]);

/** A push that arrives while the app is in front, for which the system shows nothing. */
export async function didReceiveInAppNotification(message: PushMessage): Promise<void> {
  logPacket("NOTIFICATION didReceiveInAppNotification:", message);
  if (!(await isLoggedIn())) return;

  const { notification } = message;
  // The push service gives a record, if an empty one, for a push without data too.
  const data = Object.keys(message.data ?? {}).length > 0 ? message.data : undefined;
  const title = asText(data ? data.title : notification?.title);
  if (notification && !asText(data?.body)) createLocalPushNotification(title, asText(notification.body));
  else if (data)
    createLocalPushNotification(title, fillInitiator(asText(data.body), asText(data.displayName)), data);

  if (data?.socketType) void processSocketMessage(data, asText(data.socketType));
}

/**
 * Hands the chat packet inside a push to its engine, as if it had come over the socket. Completes once
 * that is applied, since Android stops a background script's timers when its push handler ends. Never rejects.
 */
export async function processSocketMessage(data: PushPayload, socketType: string): Promise<void> {
  const signIn = currentSignIn();
  await delay(HAND_OVER_DELAY_MS);
  const packet = readPacket(data.msg);
  const engine = engines.get(Number(socketType));
  if (signIn.ended || !packet || !engine) return;
  writeLog(`process type ${socketType} data from notification`);
  try {
    await engine(packet);
  } catch (error) {
    logFailure("push copy", error);
  }
}

/** Replays the pushes that were kept while the app was away. */
export async function processNativePushNotificationList(): Promise<void> {
  const payloads = parseJSON(await NativeBridge.retrievePushNotificationListWithResolver());
  if (!Array.isArray(payloads)) return;
  logPacket("NOTIFICATION_processNativePushNotificationList:", payloads);
  for (const payload of payloads.filter(isRecord)) {
    if (!payload.socketType) continue;
    writeLog("[NOTIFICATION] processSocketMessage");
    void processSocketMessage(payload, asText(payload.socketType));
  }
  // Only what was read: more may have come in since.
  await NativeBridge.clearPushNotificationList(payloads.length);
}
