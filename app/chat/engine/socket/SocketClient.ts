import { logPacket } from "@/chat/engine/logPacket";
import { SocketErrorType } from "@/chat/protocol/packetTypes";
import { SOCKET_EMIT } from "@/chat/protocol/socketEvents";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { removeAsyncStorageData, storeAsyncStorageData } from "@/core/storage";
import { tcpSocket } from "@/platform/tcpSocket";
import type { TcpConnection } from "@/platform/tcpSocket/types";
import { MessageCutter } from "./MessageCutter";
import { armReplyTimer, disarmReplyTimer } from "./replyTimer";

const CONNECT_TIMEOUT_MS = 45_000;
const CONNECT_NOTICE = JSON.stringify({ Connected: true });

/** One TCP connection to the chat server. It is never opened again once it has closed. */
export class SocketClient {
  /** Whether the server has accepted the handshake, so that queued lines may be written. */
  isAccepted = false;
  isClosed = false;
  private readonly client: TcpConnection;

  /** Starts connecting. `onLine` gets every whole message, and first of all the connect notice. */
  static create(onLine: (text: string) => void, onError: (reason: string) => void): SocketClient {
    return new SocketClient(onLine, onError);
  }

  private constructor(
    onLine: (text: string) => void,
    private readonly onError: (reason: string) => void,
  ) {
    const cutter = new MessageCutter();
    this.client = tcpSocket.connect({
      host: Constant.SOCKET.SOCKET_HOST,
      port: Constant.SOCKET.SOCKET_PORT,
      timeoutMs: CONNECT_TIMEOUT_MS,
      onConnect: () => {
        void storeAsyncStorageData(Constant.SOCKET.SOCKET_IS_CONNECTED, true);
        onLine(CONNECT_NOTICE);
      },
      onData: (chunk) => {
        disarmReplyTimer();
        for (const text of cutter.push(chunk)) if (!this.isClosed) onLine(text);
      },
      onError: (error) => {
        if (!this.isClosed) this.report(error.message);
      },
      onClose: () => this.closeSocket(),
    });
  }

  /** Writes a line of the send queue and starts the reply timer. False when it could not be written. */
  sendSocketLine(text: string): boolean {
    logPacket("SOCKET request", text);
    const written = this.client.write(`${text}\r`);
    if (written) armReplyTimer();
    else eventBus.emit(SOCKET_EMIT.SOCKET_HIT_ERROR, "Socket is closed");
    return written;
  }

  /** Writes a heartbeat, handshake or acknowledgement, for which no reply is awaited. */
  sendSocketLineForConnection(text: string): void {
    logPacket("SOCKET requestForConnection", text);
    this.client.write(`${text}\r`);
  }

  /** Reports the close at once and nothing after it, so that no late event can disturb a successor. */
  closeSocket(): void {
    if (this.isClosed) return;
    this.isClosed = true;
    this.client.destroy();
    try {
      eventBus.emit(SOCKET_EMIT.SOCKET_HIT_ERROR, "Socket Disconnect");
    } finally {
      this.report(SocketErrorType.SOCKET_DISCONNECT);
    }
  }

  private report(reason: string): void {
    void removeAsyncStorageData(Constant.SOCKET.SOCKET_IS_CONNECTED);
    this.onError(reason);
  }
}
