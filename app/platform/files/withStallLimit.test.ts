/*
 * Runs `withStallLimit` on fake timers with a transfer that never settles, and watches the signal
 * it was given.
 */
import { expect, it, onTestFinished, vi } from "vitest";
import type { TransferOptions } from "./types";
import { withStallLimit } from "./withStallLimit";

it("lets a slow transfer go on, and gives up one that has stood still for a minute", () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  let running: TransferOptions = { url: "", path: "" };
  void withStallLimit(running, (options) => {
    running = options;
    return new Promise(() => {});
  });

  // This adds up to 177 seconds, but each report comes a second before the limit and restarts it.
  for (const sent of [1, 2, 3]) {
    vi.advanceTimersByTime(59_000);
    running.onProgress?.(sent, 4);
  }
  expect(running.signal?.aborted).toBe(false);
  vi.advanceTimersByTime(60_000);
  expect(running.signal?.aborted).toBe(true);
});
