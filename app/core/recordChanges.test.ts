/*
 * Checks how user changes are weighed against answers purely by the order of moments, which come
 * from one rising counter, so neither a clock nor a server is involved.
 */
import { expect, it, vi } from "vitest";
import { createRecordChanges, forgetRecordChanges, markAsked, nextMoment } from "./recordChanges";

interface Post {
  id: number;
  comments: number;
}

it("counts a change once, also when a list was asked for while it was on its way", () => {
  const changes = createRecordChanges<Post>(({ id }) => id);
  const before = markAsked(nextMoment(), { id: 1, comments: 3 });
  const sentAt = nextMoment();
  const meanwhile = markAsked(nextMoment(), { id: 1, comments: 2 });
  // The three moments are 1, 2 and 3. The change at 2 is later than `before`, so 3 becomes 2, but
  // earlier than `meanwhile`, whose 2 already has it.
  changes.note(1, ({ comments }) => ({ comments: comments - 1 }), sentAt);
  expect([before, meanwhile].map((post) => changes.shown(post).comments)).toEqual([2, 2]);
});

it("knows when each record was written, and forgets it with the session", () => {
  const changes = createRecordChanges<Post>(({ id }) => id);
  const close = vi.fn();
  changes.onGone(close);
  const asked = nextMoment();
  changes.noteWritten();
  expect([changes.writtenAt(1) > asked, changes.lastWrittenAt() > asked]).toEqual([false, true]);
  changes.noteGone(1);
  expect([changes.writtenAt(1) > asked, changes.isGone("1"), close.mock.calls]).toEqual([true, true, [[1]]]);
  const [list, other] = [{}, {}];
  const before = nextMoment();
  // The second write by the same list keeps `atBefore` at the moment of `noteGone`, which is
  // earlier than `before`.
  changes.noteWritten(2, list);
  changes.noteWritten(2, list);
  expect([changes.lastWrittenAt(list) < before, changes.lastWrittenAt(other) > before]).toEqual([true, true]);
  changes.noteWritten(2, other);
  expect(changes.lastWrittenAt(list)).toBe(changes.lastWrittenAt());
  forgetRecordChanges();
  expect([changes.lastWrittenAt(), changes.isGone(1)]).toEqual([0, false]);
});
