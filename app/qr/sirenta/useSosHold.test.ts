// @vitest-environment happy-dom
import { act, renderHook } from "@testing-library/react";
import { expect, it, onTestFinished, vi } from "vitest";
import { useSosHold } from "./useSosHold";

it("turns on after a hold of 2.5 seconds, and off with any press", () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { result } = renderHook(useSosHold);

  /** Whether the signal is on just before the release, and a while after it. */
  function hold(ms: number) {
    act(() => result.current.onPressIn());
    act(() => vi.advanceTimersByTime(ms));
    const whileDown = result.current.isActive;
    act(() => result.current.onPressOut());
    // The long wait after release would expose a timer still running from a hold that was too
    // short.
    act(() => vi.advanceTimersByTime(5000));
    return [whileDown, result.current.isActive];
  }

  // All three holds use one hook, so their order matters. 2400 ms leaves the signal off, 2500 ms
  // turns it on, and the third hold starts with it on and ends with it off.
  expect(hold(2400)).toEqual([false, false]);
  expect(hold(2500)).toEqual([true, true]);
  expect(hold(4000)).toEqual([true, false]);
});
