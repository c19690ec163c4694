// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { settled } from "../../../test/heldRequests";
import { type RecordAnswer, useRecord } from "./useRecord";

it("tells a record that is gone and an answer without a list from a failure, and keeps what it shows", async () => {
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
  expect(onRecord.mock.calls).toEqual([[[]], [["a"]]]);
});
