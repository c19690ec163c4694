import { logPacket } from "@/chat/engine/logPacket";
import type { SocketPacket } from "@/chat/protocol/packet";
import { type AckType, SOCKET_RECEIVED_DATA_TYPE as Type } from "@/chat/protocol/packetTypes";
import { AppSession } from "@/core/AppSession";
import { armReplyTimer } from "./replyTimer";
import type { SocketClient } from "./SocketClient";

interface QueuedLine {
  text: string;
  type: unknown;
  /** Only for the types whose answers each settle one line. */
  messageId: unknown;
}

declare module "@/core/SessionState" {
  interface SessionTypes {
    socketClient: SocketClient;
    socketTaskList: QueuedLine;
  }
}

const MESSAGES: unknown[] = [Type.COMMUNITY_TOPIC_SEND, Type.CHATBOT_SEND, Type.PRIVATE_CHAT_SEND];
const ANSWERED_BY_ID = new Set([...MESSAGES, Type.COMMUNITY_TOPIC_RECALL, Type.PRIVATE_CHAT_RECALL]);

const session = () => AppSession.getInstance();

const idOf = (packet: Record<string, unknown>) =>
  (ANSWERED_BY_ID.has(packet.ProtocolType) && packet.MessageID) || undefined;

/** Sends the fields as a packet of this type. It is sent again after each handshake until it is answered. */
export function sendObjectToSocketWithPrototype(type: number, fields: object): void {
  const packet = { ...fields, ProtocolType: type };
  logPacket("[SOCKET] sendDataToSocketWithPrototype:", packet);
  sendObjectToSocket(packet);
}

/** The same for a packet that carries its own `ProtocolType`. */
export function sendObjectToSocket(packet: Record<string, unknown>): void {
  queueSocketLine({ text: JSON.stringify(packet), type: packet.ProtocolType, messageId: idOf(packet) });
}

/** For heartbeats, the handshake and acknowledgements, which mean nothing on a later connection. */
export function sendConnectionObjectToSocket(packet: object): void {
  session().socketClient?.sendSocketLineForConnection(JSON.stringify(packet));
}

export function sendMessageReceivedAck({ MessageID = "" }: SocketPacket, ackType: AckType): void {
  sendConnectionObjectToSocket({ ProtocolType: Type.ACK_RECEIVED_MESSAGE, MessageID, Type: ackType });
}

function queueSocketLine(line: QueuedLine): void {
  const { socketTaskList: queue, socketClient: client } = session();
  // A message that is sent again keeps the place of its first attempt.
  const earlier = line.messageId
    ? queue.findIndex(({ type, messageId }) => messageId === line.messageId && type === line.type)
    : -1;
  queue[earlier < 0 ? queue.length : earlier] = line;

  if (!client) return;
  // Written before the handshake, the line would overtake older ones and then be written again.
  if (client.isAccepted || client.isClosed) write(client, line);
  else armReplyTimer();
}

/** Releases the queue, oldest line first, once the server has accepted the handshake. */
export function resendSocketTask(client: SocketClient): void {
  client.isAccepted = true;
  for (const line of [...session().socketTaskList]) write(client, line);
}

function write(client: SocketClient, line: QueuedLine): void {
  // No answer ever comes to take a location report off the queue.
  if (client.sendSocketLine(line.text) && line.type === Type.GPS_LOCATION_DATA)
    drop((queued) => queued === line);
}

/** Takes off the queue what this packet answers, and any echo. */
export function processSocketTaskList(answer: SocketPacket): void {
  const answeredId = idOf(answer);
  drop(
    ({ type, messageId }) =>
      !type || (type === answer.ProtocolType && (!answeredId || messageId === answeredId)),
  );
}

/**
 * Takes requests of this type off the queue. What the member was told has failed must not happen later, by
 * itself or beside the next attempt.
 */
export function withdrawRequests(type: number): void {
  drop((line) => line.type === type);
}

/** Takes messages off the queue, but not their recalls, which carry the same ids. */
export function withdrawMessages(messageIds: unknown[]): void {
  drop((line) => MESSAGES.includes(line.type) && messageIds.includes(line.messageId));
}

function drop(isSettled: (line: QueuedLine) => boolean): void {
  session().setSocketTaskList(session().socketTaskList.filter((line) => !isSettled(line)));
}
