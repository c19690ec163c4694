import { readPacket, type SocketPacket } from "@/chat/protocol/packet";
import { ECHO_REQUEST, SOCKET_RECEIVED_DATA_TYPE, SocketErrorType } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { logFailure, writeLog } from "@/core/debugLog";
import { eventBus } from "@/core/eventBus";
import { asRecord } from "@/core/json";
import { removeAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { dispatchSocketMessage } from "./dispatch";
import { handleReady } from "./handshake";
import { sendHeartBeat, startHeartBeatChecking, stopHeartBeatChecking } from "./heartbeat";
import { SocketClient } from "./SocketClient";
import { sendObjectToSocket } from "./sendQueue";

const RECONNECT_DELAY_MS = 500;

let forcedStop = false;
let reconnectTimer: ReturnType<typeof setTimeout> | undefined;

const trace = (text: string) => eventBus.emit(SOCKET_EMIT.ON_MESSAGE, text);

/** Opens the chat connection, unless one is open or opening, and keeps it up until `closeSocketConnection`. */
export function setupZarnelSocketFromPreLogin(): void {
  forcedStop = false;
  void removeAsyncStorageData(Constant.SOCKET.SOCKET_FORCED_STOP);
  const client = AppSession.getInstance().socketClient;
  if (!client || client.isClosed) setupSocketConnection();
}

/** Closes the connection for good: no reconnect follows, not even one that was pending. */
export function closeSocketConnection(): void {
  const client = AppSession.getInstance().socketClient;
  if (!client) return;
  forcedStop = true;
  void storeAsyncStorageData(Constant.SOCKET.SOCKET_FORCED_STOP, true);
  clearTimeout(reconnectTimer);
  client.closeSocket();
}

function setupSocketConnection(): void {
  clearTimeout(reconnectTimer);
  const session = AppSession.getInstance();
  const client = SocketClient.create((line) => {
    session.setSocketIsConnected(true);
    try {
      handleSocketLine(client, line);
    } catch (error) {
      // One failing listener must not cost the other messages of the same chunk.
      logFailure("handleSocketLine", error);
    }
  }, handleSocketError);
  session.setSocketClient(client);
}

function handleSocketError(reason: string): void {
  AppSession.getInstance().setSocketIsConnected(false);
  writeLog(`SOCKET ERROR:${JSON.stringify(reason)}`);
  // Any other error is followed by a close.
  if (reason === SocketErrorType.SOCKET_DISCONNECT) {
    stopHeartBeatChecking();
    if (!forcedStop) reconnectTimer = setTimeout(setupSocketConnection, RECONNECT_DELAY_MS);
  }
  eventBus.emit(SOCKET_EMIT.SOCKET_HIT_ERROR, reason);
  trace("Socket Disconnect");
}

/** Every close that was not forced is followed by a new connection, so closing is all it takes. */
function reconnectSocket(): void {
  AppSession.getInstance().socketClient?.closeSocket();
}

function handleSocketLine(client: SocketClient, line: string): void {
  const packet = readPacket(line);
  if (!packet) return;
  if (packet.Connected === true) {
    startHeartBeatChecking(() => client.isAccepted, reconnectSocket);
    sendHeartBeat();
    trace("Socket Connected");
  } else if (packet.ProtocolType === SOCKET_RECEIVED_DATA_TYPE.HB) {
    sendHeartBeat();
    trace("HB");
  } else if (packet.ProtocolType === SOCKET_RECEIVED_DATA_TYPE.READY) {
    handleReady(client, packet);
  } else if (packet.ProtocolType === ECHO_REQUEST) {
    echo(packet, line);
  } else {
    dispatchSocketMessage(packet);
  }
}

function echo({ Message }: SocketPacket, line: string): void {
  if (Message === undefined) return;
  trace(`${line.length} ${Message.slice(0, 3)}${Message.slice(-3)}`);
  // From the line, since reading a packet tidies its fields.
  sendObjectToSocket(asRecord(line));
}
