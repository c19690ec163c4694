/*
 * Carries out the client's side of the READY exchange that opens a chat connection. A READY
 * without a status is answered with the device, the session and the screen measurements; one with
 * SUCCESS releases the queued lines, starts the fetch of missing files, keeps the location
 * settings and announces the connection. Until that success, ordinary requests wait in the send
 * queue, while the handshake itself bypasses it.
 */
import { fetchMissingFiles } from "@/chat/engine/inbound/media";
import type { SocketPacket } from "@/chat/protocol/packet";
import { PacketStatus, SOCKET_RECEIVED_DATA_TYPE } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { getDeviceType, getDeviceUniqueId } from "@/core/deviceFacts";
import { eventBus } from "@/core/eventBus";
import { ScreenMetrics } from "@/core/look/metrics";
import { getStoredText, storeAsyncStorageData } from "@/core/storage";
import { getMyEmailAddress } from "@/core/user/currentUser";
import type { SocketClient } from "./SocketClient";
import { resendSocketTask, sendConnectionObjectToSocket } from "./sendQueue";

declare module "@/core/SessionState" {
  interface SessionTypes {
    gpsPermissionData: string;
  }
}

/** The server sends READY twice: without a status to ask who we are, then with its verdict. */
export function handleReady(client: SocketClient, ready: SocketPacket): void {
  if (!ready.Status) inBackground("chat handshake", () => sendReadyPacket(client));
  // Stops both the opening question, which has no verdict yet, and a verdict other than success.
  if (ready.Status !== PacketStatus.SUCCESS) return;

  // Comes before the event below, so that whatever a listener sends on hearing it follows the
  // older lines.
  resendSocketTask(client);
  inBackground("missing chat files", fetchMissingFiles);
  const { LocationTrackingPermission: request, LocationTrackingInterval: interval } = ready;
  // An empty value leaves the session's earlier setting alone, whereas an interval of 0 is still
  // stored.
  if (request) AppSession.getInstance().setGPSPermissionData(request);
  if (interval !== undefined) void storeAsyncStorageData(Constant.GPS_PERMISSION_INTERVAL, interval);
  eventBus.emit(SOCKET_EMIT.SOCKET_CONNECTED);
}

async function sendReadyPacket(client: SocketClient): Promise<void> {
  const session = AppSession.getInstance();
  // The session's own id wins; the stored one serves only when that is empty.
  const [deviceId, sessionId, skipWelcome] = await Promise.all([
    getDeviceUniqueId(),
    session.sessionId || getStoredText(Constant.ZR_SESSION_ID),
    getStoredText(Constant.SKIP_WELCOME_SCREEN_FLAG),
  ]);
  // Gathering the facts takes time, and the send below goes to the session's current client, not
  // to this one. Without this check, a late handshake for a closed connection could go out on its
  // successor.
  if (client.isClosed) return;

  sendConnectionObjectToSocket({
    ProtocolType: SOCKET_RECEIVED_DATA_TYPE.READY,
    DeviceID: deviceId,
    SessionID: sessionId,
    UserID: getMyEmailAddress(),
    DeviceType: getDeviceType(),
    AppName: Constant.ZARNEL_APPNAME,
    ScreenWidth: Math.round(ScreenMetrics.screenWidth),
    ScreenHeight: Math.round(ScreenMetrics.screenHeight),
    TitleBarHeight: Math.round((ScreenMetrics.statusBarHeight ?? 0) + ScreenMetrics.navBarHeight),
    TabBarHeight: Math.round(ScreenMetrics.tabBarHeight),
    InitialConnection: session.isSocketInitialConnection ? "Y" : "N",
    SkipWelcome: skipWelcome || "N",
  });
  // Cleared only once the handshake has been handed over. A connection that closed earlier leaves
  // the flag standing for the next attempt.
  session.setIsSocketInitialConnection(false);
}
