/*
 * Runs the chat protocol on accepted sockets. `accept` wraps a socket in a `ChatPeer`, whose
 * complete lines come back to `receive`; that journals them, settles heartbeats and echoes, and
 * passes the rest to the handshake or to a handler joined from the areas. A successful handshake
 * ties the peer to a member and a session, and later sends and dispatches depend on both. Peers
 * read the write mode and the withheld types from the hub itself, so a change applies to open
 * connections too.
 */
import type { Socket } from "node:net";
import { joinHandlers, type PacketCall } from "../core/area";
import { Fields, type JsonRecord, parseRecord } from "../core/Fields";
import { Refusal } from "../core/Refusal";
import type { Server } from "../core/Server";
import { findSignedIn, SESSION_EXPIRED_MESSAGE } from "../core/sessions";
import { ChatPeer, type WriteMode } from "./ChatPeer";

const ECHO = 0;
const HEARTBEAT = 1;
const READY = 2;
const STATUS = { success: 1, failure: 2 };

/** The chat server's connections: heartbeats, the handshake, and handing packets to the areas. */
export class ChatHub {
  writeMode: WriteMode = "whole";
  withheld = new Set<unknown>();
  /**
   * Incoming types that are dropped before they are journaled or handled. Types in `withheld` are
   * handled as usual, and only packets of that type going out are suppressed.
   */
  ignored = new Set<unknown>();
  private readonly peers = new Set<ChatPeer>();
  private readonly handlers;

  constructor(
    private readonly server: Server,
    private readonly heartbeatMs = 10_000,
  ) {
    this.handlers = joinHandlers(server.areas.map((area) => area.packets));
  }

  accept(socket: Socket) {
    if (!this.server.faults.reachable) return void socket.destroy();
    const peer: ChatPeer = new ChatPeer(socket, this, this.server.lag, (line) => this.receive(peer, line));
    const heartbeat = setInterval(() => peer.send({ ProtocolType: HEARTBEAT }), this.heartbeatMs);
    this.peers.add(peer);
    socket.on("close", () => {
      clearInterval(heartbeat);
      this.peers.delete(peer);
    });
    peer.send({ ProtocolType: READY });
  }

  /** Sends to every connection of the member, and tells whether there was one. */
  send(email: string, packet: JsonRecord): boolean {
    const peers = this.peersOf(email);
    for (const peer of peers) peer.send(packet);
    return peers.length > 0;
  }

  isConnected(email: string): boolean {
    return this.peersOf(email).length > 0;
  }

  /**
   * Without an email this closes every connection, also those that have not shaken hands. Peers
   * leave the set at once, not on the later "close" event, so `isConnected` is already false when
   * this returns.
   */
  cut(email?: string) {
    for (const peer of this.peers) {
      if (email && peer.email !== email) continue;
      this.peers.delete(peer);
      peer.close();
    }
  }

  reset() {
    this.cut();
    this.writeMode = "whole";
    this.withheld.clear();
    this.ignored.clear();
  }

  /**
   * Looks the session up each time: a peer whose session has expired keeps its socket but no
   * longer counts, so `send` returns false if it was the member's only one.
   */
  private peersOf(email: string): ChatPeer[] {
    const { state } = this.server;
    return [...this.peers].filter((peer) => peer.email === email && findSignedIn(state, peer.sessionId));
  }

  private receive(peer: ChatPeer, line: string) {
    const packet = parseRecord(line);
    if (!packet) return peer.send({ Status: STATUS.failure, Prompt: "The packet is not a JSON object." });
    const { ProtocolType, MessageID } = packet;
    if (this.ignored.has(ProtocolType)) return;
    this.server.journal.notePacket({ packet, email: peer.email });
    if (ProtocolType === HEARTBEAT && peer.email)
      for (const area of this.server.areas) area.afterHeartbeat?.(this.server.state, peer.email);
    // The app answers every heartbeat and echo, so answering these would never end.
    if (ProtocolType === HEARTBEAT || ProtocolType === ECHO) return;
    try {
      if (ProtocolType === READY) this.shakeHands(peer, new Fields(packet));
      // Anything earlier gets no answer: it stays in the app's queue and comes again after the handshake.
      else if (peer.sessionId) this.dispatch(this.callOf(peer, new Fields(packet)));
    } catch (error) {
      // A `Refusal` is an expected answer, and its message goes to the client. Any other error is
      // journaled in full and answered with a general message.
      const refusal = error instanceof Refusal ? error : new Refusal("The chat server failed.");
      if (refusal !== error) this.server.journal.noteProblem(`packet ${ProtocolType} failed`, error);
      peer.send({
        ProtocolType,
        Status: STATUS.failure,
        Prompt: refusal.message,
        MessageID,
        ...refusal.fields,
      });
    }
  }

  /**
   * The handshake passes the session from its body, because the peer has none until it succeeds.
   * Other packets use the peer's own, checked again for each packet, so an expired session is
   * refused from the next one on.
   */
  private callOf(peer: ChatPeer, body: Fields, sessionId = peer.sessionId): PacketCall {
    const { server } = this;
    const signedIn = findSignedIn(server.state, sessionId);
    if (!signedIn) throw new Refusal(SESSION_EXPIRED_MESSAGE);
    return { server, state: server.state, body, peer, ...signedIn };
  }

  private shakeHands(peer: ChatPeer, body: Fields) {
    const call = this.callOf(peer, body, body.text("SessionID"));
    if (body.text("UserID").toLowerCase() !== call.member.email) throw new Refusal(SESSION_EXPIRED_MESSAGE);
    // Set only after both checks, so a refused handshake leaves the peer as it was.
    peer.email = call.member.email;
    peer.sessionId = call.session.id;
    const { areas } = this.server;
    const verdict = { ProtocolType: READY, Status: STATUS.success };
    // Areas add to the verdict and may overwrite its status, the later area winning; those that
    // return nothing change nothing. `afterHandshake` runs after this send, so packets it sends to
    // the peer follow the verdict.
    peer.send(Object.assign(verdict, ...areas.map((area) => area.handshakeVerdict?.(call))));
    for (const area of areas) area.afterHandshake?.(call);
  }

  private dispatch(call: PacketCall) {
    const type = call.body.number("ProtocolType");
    // Numeric keys of a `packets` object are strings at run time, so type 900 is found under
    // "900".
    const handler = this.handlers.get(String(type));
    if (!handler) {
      this.server.journal.noteProblem(`unknown packet type ${type}`);
      throw new Refusal(`The development server does not know packet type ${type}.`);
    }
    // A handler that returns nothing leaves the packet unanswered. Its fields are spread last, so
    // it can replace the success status.
    const answer = handler(call);
    if (answer) call.peer.send({ ProtocolType: type, Status: STATUS.success, ...answer });
  }
}
