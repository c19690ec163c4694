// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { nextMoment } from "@/core/recordChanges";
import { settled } from "../../../test/heldRequests";
import { createScreen } from "../../../test/screenForHooks";
import { type RecordAnswer, useRecord } from "./useRecord";

it("tells a record that is gone and an answer without a list from a failure, and keeps what it shows", async () => {
  // Mounting takes the first answer and each `reload` the next. The last `undefined` is never
  // recorded: it keeps the loop going until the outcome of "gone" has been noted.
  const answers: RecordAnswer<string[]>[] = [undefined, "unchanged", ["a"], "unchanged", "gone", undefined];
  const [load, onRecord] = [vi.fn(async () => answers.shift()), vi.fn()];
  const { result } = renderHook(() => useRecord(load, { empty: [], onRecord }));
  const outcomes: unknown[] = [];
  while (answers.length > 0) {
    await act(settled);
    const { record, hasFailed, isGone } = result.current;
    outcomes.push([record, hasFailed && "failed", isGone && "gone"].filter(Boolean));
    await act(result.current.reload);
  }
  expect(outcomes).toEqual([["failed"], [[]], [["a"]], [["a"]], [["a"], "gone"]]);
  // The second "unchanged" hands back the very list that is shown, so `onRecord` isn't called
  // again for it.
  expect(onRecord.mock.calls).toEqual([[[]], [["a"]]]);
});

it("asks on return only for what has failed, is older than the latest change, or is another record", async () => {
  const screen = createScreen();
  const answers: RecordAnswer<string[]>[] = [undefined, ["a"], ["b"], ["c"]];
  // Each call gives a new function, which the hook takes for another record. They share one queue,
  // so a needless request would use up an answer and show the next one too early.
  const newLoad = () => async () => answers.shift();
  let changedAt = 0;
  const { result, rerender } = renderHook((own) => useRecord(own, { changedAt: () => changedAt }), {
    initialProps: newLoad(),
    ...screen,
  });
  const shown: unknown[] = [];
  // The four returns in order: after a failure, with nothing changed, after a change later than
  // the last request, and with another `load`. The second must still show "a".
  for (const change of [() => {}, () => {}, () => (changedAt = nextMoment()), () => rerender(newLoad())]) {
    await act(settled);
    screen.emit("blur");
    change();
    screen.emit("focus");
    await act(settled);
    shown.push(result.current.record);
  }
  expect(shown).toEqual([["a"], ["a"], ["b"], ["c"]]);
});
