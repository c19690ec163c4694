// @vitest-environment happy-dom

import { act, renderHook } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { Constant } from "@/core/Constant";
import { eventBus } from "@/core/eventBus";
import { NavigationService } from "@/navigation/NavigationService";
import { onHardwareBack } from "@/platform/hardwareBack";
import { useInitialize } from "./useInitialize";

// Runs after a failed test too, so the fake clock does not outlive it.
afterEach(() => vi.useRealTimers());

test("starts the contact sync, holds the back button, and leaves once after five seconds", async () => {
  // The hook sets its timers on mounting, so the clock has to be replaced before it is rendered.
  vi.useFakeTimers();
  const [sync, back] = [vi.fn(), vi.fn(() => true)];
  const resetRootTo = vi.spyOn(NavigationService, "resetRootTo");
  const pressBack = () => document.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape" }));
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  eventBus.on(Constant.ADDRESS_BOOK_SYNC, sync);
  // Registered before the hook, this handler must stay uncalled while the hook holds the button,
  // and get the press after the unmount.
  onHardwareBack(back);

  const { result, unmount } = renderHook(useInitialize);
  pressBack();
  expect([sync.mock.calls.length, back.mock.calls.length, result.current]).toEqual([1, 0, ""]);
  // The first tick gives (1 % 3) + 1 = 2 dots. Four ticks take 4800 ms, just short of the 5000 at
  // which the hook leaves.
  for (const dots of [" ..", " ...", " .", " .."]) {
    await wait(1200);
    expect(result.current).toBe(dots);
  }
  expect(resetRootTo).not.toHaveBeenCalled();
  await wait(6000);
  expect(resetRootTo.mock.calls).toEqual([["Landing"]]);

  unmount();
  pressBack();
  expect(back).toHaveBeenCalledOnce();
});
