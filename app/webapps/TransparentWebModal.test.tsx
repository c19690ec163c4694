// @vitest-environment happy-dom
import { render } from "@testing-library/react";
import { expect, it, onTestFinished, vi } from "vitest";
import { closeModal } from "@/store/actions/modals";
import { TransparentWebModal } from "./TransparentWebModal";

/**
 * Hoisted, because vi.mock factories are moved above the imports and could not otherwise reach it.
 */
const store = vi.hoisted(() => ({ dispatch: vi.fn(), overlay: {} }));
vi.mock("@/store/hooks", () => ({
  useAppDispatch: () => store.dispatch,
  // Ignores the selector and gives whatever overlay the test has set last.
  useAppSelector: () => store.overlay,
}));
vi.mock("@/components/overlay/Overlay", () => ({ Overlay: () => null }));
vi.mock("./WebAppInterface", () => ({ WebAppInterface: () => null }));

it("does not let an earlier showing's timer close a later overlay", () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { rerender } = render(<TransparentWebModal />);
  // All three renders happen at the same fake time. A timer left from the first showing would
  // close the second at 1000 ms, long before its own 5000.
  for (const overlay of [
    { isShowing: true, dimissInterval: 1000 },
    { isShowing: false },
    { isShowing: true, dimissInterval: 5000 },
  ]) {
    store.overlay = overlay;
    rerender(<TransparentWebModal />);
  }
  // Stops one millisecond short, so that both an early close and a missing one are caught.
  vi.advanceTimersByTime(4999);
  expect(store.dispatch).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(store.dispatch.mock.calls).toEqual([[closeModal("TransparentWebModal")]]);
});
