import type { Area } from "./area";

/** A mail or text message that a real server would have sent. */
export interface OutboxMessage {
  channel: "email" | "sms";
  to: string;
  text: string;
  code?: string;
  link?: string;
}

/**
 * Everything the server remembers, as plain JSON. Each area merges its own fields into this
 * interface and fills them in its seed.
 */
export interface State {
  lastId: number;
  outbox: OutboxMessage[];
  /** Replaces the usual size of every list's pages. */
  pageSize?: number;
}

export function seedState(areas: Area[]): State {
  // Ids below this are left to the seeds, so that tests can name demo records.
  const state = { lastId: 10_000, outbox: [] as OutboxMessage[] } as State;
  for (const area of areas) area.seed?.(state);
  // Seeds may hand over module constants; every server needs a copy of its own.
  return structuredClone(state);
}

export function nextId(state: State): number {
  state.lastId += 1;
  return state.lastId;
}
