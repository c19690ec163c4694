import { randomUUID } from "node:crypto";
import { findMember, type Member } from "./members";
import type { State } from "./state";

export interface Session {
  id: string;
  email: string;
  pushToken?: string;
  /** Known from the first call. Request tokens are built from it. */
  deviceId?: string;
}

declare module "./state" {
  interface State {
    sessions: Session[];
  }
}

export const SESSION_EXPIRED_MESSAGE = "Your session has expired. Please sign in again.";

export function openSession(state: State, member: Pick<Member, "email">): Session {
  const session = { id: randomUUID(), email: member.email };
  state.sessions.push(session);
  return session;
}

export function closeSessions(state: State, matches: (session: Session) => boolean) {
  state.sessions = state.sessions.filter((session) => !matches(session));
}

export function findSignedIn(state: State, sessionId: unknown) {
  const session = state.sessions.find(({ id }) => id === sessionId);
  const member = session && findMember(state, session.email);
  return session && member ? { session, member } : undefined;
}

/** A token belongs to one device, so whoever signed in there before stops getting its pushes. */
export function registerPushToken(state: State, session: Session, token: string) {
  for (const other of state.sessions) {
    if (other.pushToken === token) other.pushToken = undefined;
  }
  session.pushToken = token || undefined;
}
