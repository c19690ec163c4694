import type { HttpBindings } from "@hono/node-server";
import type { Hono } from "hono";
import type { ChatPeer } from "../socket/ChatPeer";
import type { Fields } from "./Fields";
import type { StoredFile } from "./FileStore";
import type { Member } from "./members";
import type { Server } from "./Server";
import type { Session } from "./sessions";
import type { State } from "./state";

export type Routes = Hono<{ Bindings: HttpBindings }>;

/** What a handler adds to the success envelope, or a whole `Response`. It throws a `Refusal` to fail. */
export type Answer = object;

export interface Call {
  server: Server;
  state: State;
  body: Fields;
}

export interface SessionCall extends Call {
  session: Session;
}

export interface MemberCall extends SessionCall {
  member: Member;
}

export interface PacketCall extends MemberCall {
  peer: ChatPeer;
}

export type Handler<C> = (call: C) => Answer | Promise<Answer>;

/** One area of the server: its demo data and everything it answers. See docs/dev-server.md. */
export interface Area {
  seed?(state: State): void;
  /** JSON operations by name, without a leading "/". */
  preLogin?: Record<string, Handler<Call>>;
  postLogin?: Record<string, Handler<MemberCall>>;
  /** Post-login operations that also take the session of a sign-up whose account does not exist yet. */
  anySession?: Record<string, Handler<SessionCall>>;
  /** Chat packets by `ProtocolType`. A returned record goes back under the same type with `Status` 1. */
  packets?: Record<number, (call: PacketCall) => Answer | undefined>;
  /** Fields to add to the verdict of a successful chat handshake. */
  handshakeVerdict?(call: PacketCall): Answer | undefined;
  /** Runs once that verdict has been sent. */
  afterHandshake?(call: PacketCall): void;
  /** Runs whenever a member's app answers a heartbeat, which shows that what was sent before has arrived. */
  afterHeartbeat?(state: State, email: string): void;
  /** This area's fields of the member's profile. */
  profileFields?(call: MemberCall): Answer;
  /** This area's entries of the profile's `configList`. */
  profileSwitches?(call: MemberCall): Record<string, string>;
  /** Plain HTTP routes: hosted pages, links and GET services. */
  routes?(routes: Routes, server: Server): void;
  /** Makes a demo file that the servlet is asked for, when the name is one of this area's. */
  demoFile?(name: string): Promise<StoredFile> | undefined;
}

/** Joins the areas' handler tables. Two handlers for one name would hide each other, so that throws. */
export function joinHandlers<H>(tables: (Record<string, H> | undefined)[]): Map<string, H> {
  const joined = new Map<string, H>();
  for (const [name, handler] of tables.flatMap((table) => Object.entries(table ?? {}))) {
    if (joined.has(name)) throw new Error(`Two areas handle "${name}".`);
    joined.set(name, handler);
  }
  return joined;
}
