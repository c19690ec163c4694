// @vitest-environment happy-dom
import { fireEvent, render, screen } from "@testing-library/react";
import { Fragment, useState, useSyncExternalStore } from "react";
import { expect, it, vi } from "vitest";
import { Overlay } from "./Overlay";
import { overlayStack } from "./overlayStack";

// In tests, animations end at once.
vi.hoisted(() => vi.stubEnv("NODE_ENV", "development"));

/**
 * Its count is the state under test: a click raises it, and only a new mount brings it back to 1.
 */
function Pages() {
  const [page, setPage] = useState(1);
  return (
    <button type="button" onClick={() => setPage(page + 1)}>
      {page}
    </button>
  );
}

/**
 * Overlay puts its content on the stack and draws nothing in place, so the button exists only
 * through this.
 */
function Host() {
  const overlays = useSyncExternalStore(overlayStack.subscribe, overlayStack.get);
  return overlays.map(({ id, content }) => <Fragment key={id}>{content}</Fragment>);
}

const dialog = (visible: boolean) => (
  <>
    <Overlay visible={visible}>
      <Pages />
    </Overlay>
    <Host />
  </>
);

it("keeps nothing of its last showing when it opens again before it has faded out", () => {
  const { rerender } = render(dialog(true));
  fireEvent.click(screen.getByRole("button"));
  expect(screen.getByRole("button").textContent).toBe("2");
  // Closing leaves the overlay mounted while it fades. Opening then raises its showing count from
  // 0 to 1, and that new key mounts the content anew.
  for (const visible of [false, true]) rerender(dialog(visible));
  expect(screen.getByRole("button").textContent).toBe("1");
});
