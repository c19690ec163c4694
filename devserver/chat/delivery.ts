import type { PacketCall } from "../core/area";
import type { JsonRecord } from "../core/Fields";
import { Refusal } from "../core/Refusal";
import type { Server } from "../core/Server";
import type { State } from "../core/state";
import { nextSequence, PACKET } from "./chatState";

const ACKNOWLEDGED_AS = new Map<unknown, string>([
  [PACKET.talkMessage, "GROUPTALK"],
  [PACKET.privateMessage, "SOCIALCHAT"],
  [PACKET.botMessage, "CHATBOT"],
]);

/** The apps don't acknowledge these, and a cut connection must not lose them either. */
const RECALLS = new Set<unknown>([PACKET.talkRecall, PACKET.privateRecall]);

const PUSHED = new Set<unknown>([PACKET.createTalk, PACKET.talkMessage, PACKET.privateMessage]);

const heldKey = (kind: unknown, messageId: unknown) => `${kind}:${messageId}`;

function heldFor(state: State, email: string) {
  state.heldPackets[email] ??= {};
  return state.heldPackets[email];
}

export function hold(state: State, email: string, packet: JsonRecord) {
  const kind = ACKNOWLEDGED_AS.get(packet.ProtocolType) ?? packet.ProtocolType;
  heldFor(state, email)[heldKey(kind, packet.MessageID)] = packet;
}

const isHeldOn = ({ ProtocolType: type }: JsonRecord) => ACKNOWLEDGED_AS.has(type) || RECALLS.has(type);

/**
 * A message is held until it is acknowledged, and a recall until the next heartbeat; any other packet only until
 * the member is connected.
 */
export function deliver(server: Server, email: string, packet: JsonRecord) {
  const isSent = server.chat.send(email, packet);
  if (!isSent || isHeldOn(packet)) hold(server.state, email, packet);
  if (!isSent && packet.InAppPush && PUSHED.has(packet.ProtocolType)) push(server, email, packet);
}

// The system shows the push, so the copy inside must not ask for a notification of its own.
function push(server: Server, email: string, { InAppPush, ...packet }: JsonRecord) {
  const [title, body, displayName] = ["zarnel", String(InAppPush), String(packet.DisplayName)];
  server.push.send(email, {
    notification: { title, body: body.replace("%Initiator%", () => displayName) },
    data: { title, body, displayName, socketType: String(packet.ProtocolType), msg: JSON.stringify(packet) },
  });
}

export function redeliver({ state, member, peer }: PacketCall) {
  const held = heldFor(state, member.email);
  for (const [key, packet] of Object.entries(held)) {
    peer.send(packet);
    if (!isHeldOn(packet)) delete held[key];
  }
}

export function forgetRecalls(state: State, email: string) {
  const held = heldFor(state, email);
  for (const [key, packet] of Object.entries(held)) if (RECALLS.has(packet.ProtocolType)) delete held[key];
}

export function acknowledge({ state, member, body }: PacketCall): undefined {
  const kind = body.oneOf("Type", [...ACKNOWLEDGED_AS.values()]);
  delete heldFor(state, member.email)[heldKey(kind, body.text("MessageID", ""))];
}

const recordOf = ({ state, body }: PacketCall) => state.chatMessages[`id:${body.text("MessageID")}`];

/** The answer that an earlier attempt at this message got, if there was one. */
export function earlierAnswer(call: PacketCall) {
  const earlier = recordOf(call);
  if (earlier && earlier.from !== call.member.email) throw new Refusal("This message id is taken.");
  return earlier && { MessageID: call.body.text("MessageID"), SequenceID: earlier.sequence };
}

/** Numbers a new message in its room, and gives the answer for its sender. */
export function accept({ state, member, body }: PacketCall, room: string) {
  const answer = { MessageID: body.text("MessageID"), SequenceID: nextSequence(state, room) };
  state.chatMessages[`id:${answer.MessageID}`] = { from: member.email, room, sequence: answer.SequenceID };
  return answer;
}

export function requireOwnMessage(call: PacketCall, room: string): string {
  const message = recordOf(call);
  if (message?.from !== call.member.email || message.room !== room)
    throw new Refusal("You can only delete your own messages for everyone.");
  return call.body.text("MessageID");
}
