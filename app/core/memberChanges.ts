import { useMemo, useSyncExternalStore } from "react";
import { createListeners } from "@/platform/support/listeners";

type RecordId = number | string;

/** Copies of a record keep this mark, and stored ones lose it. */
const ASKED_AT = Symbol("asked at");

let latest = 0;
/** A point in the app's run, later than all before it. */
export const nextMoment = () => ++latest;

/** Notes when a record was asked for, so that what its member did later shows on it all the same. */
export function markAsked<Shown>(moment: number, record: Shown): Shown {
  return moment > 0 && typeof record === "object" && record
    ? Object.assign(record, { [ASKED_AT]: moment })
    : record;
}

/** 0 for what was never marked: all that the member did shows on it. */
export const askedAtOf = (record: object) => (record as { [ASKED_AT]?: number })[ASKED_AT] ?? 0;

const forgetters = createListeners<void>();
/** For the next member. */
export const forgetMemberChanges = () => forgetters.emit();

/**
 * What the member did to records of one kind, by their ids. Every view reads its records through this, whichever
 * list or answer they came from. A change counts until an answer that was asked for later tells the server's view.
 */
export function createMemberChanges<Shown extends object>(idOf: (record: Shown) => RecordId | undefined) {
  type Change = { at: number; apply: (record: Shown) => Partial<Shown> };
  const changes = new Map<string, readonly Change[]>();
  const listeners = createListeners<RecordId | undefined>();
  const none: readonly Change[] = [];

  forgetters.add(() => {
    changes.clear();
    listeners.emit(undefined);
  });
  const changesOf = (record: Shown) => changes.get(String(idOf(record))) ?? none;

  function shown<Record extends Shown>(record: Record, made = changesOf(record)): Record {
    const askedAt = askedAtOf(record);
    let now = record;
    // Marked anew, as a view can hand what it shows to another that reads through this too.
    for (const { at, apply } of made) if (at > askedAt) now = markAsked(at, { ...now, ...apply(now) });
    return now;
  }

  return {
    /** Called once the server has taken the change. */
    note(id: RecordId | undefined, apply: Change["apply"]) {
      if (id === undefined) return;
      changes.set(String(id), [...(changes.get(String(id)) ?? none), { at: nextMoment(), apply }]);
      listeners.emit(id);
    },
    subscribe: listeners.add,
    /** The record as the member has left it. */
    shown: <Record extends Shown>(record: Record) => shown(record),
    changesOf,
  };
}

type MemberChanges<Shown extends object> = ReturnType<typeof createMemberChanges<Shown>>;

/** `record` as the member has left it, from now on. */
export function useShown<Shown extends object, Record extends Shown>(
  changes: MemberChanges<Shown>,
  record: Record,
): Record {
  const made = useSyncExternalStore(changes.subscribe, () => changes.changesOf(record));
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has been made is what changes the record
  return useMemo(() => changes.shown(record), [changes, record, made]);
}
