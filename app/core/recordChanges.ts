import { useMemo, useSyncExternalStore } from "react";
import { createListeners } from "@/platform/support/listeners";

type RecordId = number | string;

/** Copies of a record keep this mark, and stored ones lose it. */
const ASKED_AT = Symbol("asked at");

let latest = 0;
/** A point in the app's run, later than all before it. */
export const nextMoment = () => ++latest;

/** Notes when a record was asked for, so that what the user did later shows on it all the same. */
export function markAsked<Shown>(moment: number, record: Shown): Shown {
  return moment > 0 && typeof record === "object" && record
    ? Object.assign(record, { [ASKED_AT]: moment })
    : record;
}

/** 0 for what was never marked: all that the user did shows on it. */
export const askedAtOf = (record: object) => (record as { [ASKED_AT]?: number })[ASKED_AT] ?? 0;

const forgetters = createListeners<void>();
/** For the next user. */
export const forgetRecordChanges = () => forgetters.emit();

/**
 * What the app's user has changed in this run among records of one kind, by their ids. Every write in an `api.ts`
 * tells it, once the server has taken the change:
 *
 * - `note` says what a change looks like, such as a like. Every view reads its records through that, whichever list
 *   or answer they came from. It counts until an answer that was asked for later tells the server's view.
 * - `noteWritten` says only that something is different, such as an edited text. What was asked for before is then
 *   out of date, and its screen asks again when it is next looked at. A list that shows the change already says `by`
 *   which one it was made, and stays up to date.
 * - `noteGone` says that there is nothing left to show. The record's own screens close, wherever they lie.
 *
 * `onWritten` runs after each of the last two.
 */
export function createRecordChanges<Shown extends object>(
  idOf: (record: Shown) => RecordId | undefined,
  onWritten = () => {},
) {
  type Change = { at: number; apply: (record: Shown) => Partial<Shown> };
  const changes = new Map<string, readonly Change[]>();
  const listeners = createListeners<RecordId | undefined>();
  const goneListeners = createListeners<RecordId>();
  const none: readonly Change[] = [];
  const writes = new Map<string, number>();
  const gone = new Set<string>();
  const noWrite: { at: number; by?: object; atBefore: number } = { at: 0, atBefore: 0 };
  /** `atBefore` is when another list, or none, made one before. */
  let lastWrite = noWrite;

  forgetters.add(() => {
    changes.clear();
    writes.clear();
    gone.clear();
    lastWrite = noWrite;
    listeners.emit(undefined);
  });
  const changesOf = (record: Shown) => changes.get(String(idOf(record))) ?? none;

  function shown<Record extends Shown>(record: Record, made = changesOf(record)): Record {
    const askedAt = askedAtOf(record);
    let now = record;
    // Marked anew, as a view can hand what it shows to another that reads through this too.
    for (const { at, apply } of made)
      if (at > askedAt) now = markAsked(Math.max(at, askedAtOf(now)), { ...now, ...apply(now) });
    return now;
  }

  function noteWritten(id?: RecordId, by?: object) {
    const at = nextMoment();
    lastWrite = { at, by, atBefore: by === lastWrite.by ? lastWrite.atBefore : lastWrite.at };
    if (id !== undefined) writes.set(String(id), at);
    onWritten();
  }

  return {
    idOf,
    /** What counts up or down also says when it was sent: an answer asked for after that has it already. */
    note(id: RecordId | undefined, apply: Change["apply"], at = nextMoment()) {
      if (id === undefined) return;
      changes.set(String(id), [...(changes.get(String(id)) ?? none), { at, apply }]);
      listeners.emit(id);
    },
    subscribe: listeners.add,
    /** The record as the user has left it. */
    shown: <Record extends Shown>(record: Record) => shown(record),
    changesOf,

    /** A new record has no id yet. */
    noteWritten,
    /** 0 for a record that was not written in this run. */
    writtenAt: (id: RecordId | undefined): number => writes.get(String(id)) ?? 0,
    /** For a list, which any record of the kind may have joined or left. Its own writes don't count. */
    lastWrittenAt: (list?: object) => (list && list === lastWrite.by ? lastWrite.atBefore : lastWrite.at),

    noteGone(id: RecordId | undefined) {
      noteWritten(id);
      if (id === undefined) return;
      gone.add(String(id));
      goneListeners.emit(id);
    },
    isGone: (id: RecordId | undefined) => gone.has(String(id)),
    onGone: goneListeners.add,
  };
}

export type RecordChanges<Shown extends object> = ReturnType<typeof createRecordChanges<Shown>>;

/** `record` as the user has left it, from now on. */
export function useShown<Shown extends object, Record extends Shown>(
  changes: RecordChanges<Shown>,
  record: Record,
): Record {
  const made = useSyncExternalStore(changes.subscribe, () => changes.changesOf(record));
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has been made is what changes the record
  return useMemo(() => changes.shown(record), [changes, record, made]);
}

/** Those of `records` that the user has not deleted. Some servers leave out a list that has become empty. */
export function useRemaining<Shown extends object, Record extends Shown>(
  { onGone, lastWrittenAt, isGone, idOf }: RecordChanges<Shown>,
  records: readonly Record[] = [],
): readonly Record[] {
  useSyncExternalStore(onGone, () => lastWrittenAt());
  return records.filter((record) => !isGone(idOf(record)));
}
