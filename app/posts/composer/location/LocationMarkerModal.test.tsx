// @vitest-environment happy-dom
import { act, render } from "@testing-library/react";
import { Fragment, useSyncExternalStore } from "react";
import { expect, it, vi } from "vitest";
import { overlayStack } from "@/components/overlay/overlayStack";
import type { MapViewProps } from "@/platform/MapView/types";
import { LocationMarkerModal } from "./LocationMarkerModal";

/**
 * `vi.mock` is moved above the imports, so the mock that its factory hands out has to be hoisted
 * too. It draws nothing and records the props of each render.
 */
const MapView = vi.hoisted(() => vi.fn((_: MapViewProps) => null));
vi.mock("@/platform/MapView", () => ({ MapView }));
vi.mock("@/components/buttons/IconButton", () => ({ IconButton: () => null }));

/**
 * Draws what `overlayStack` holds, so that the map inside the modal is rendered.
 */
function Host() {
  const overlays = useSyncExternalStore(overlayStack.subscribe, overlayStack.get);
  return overlays.map(({ id, content }) => <Fragment key={id}>{content}</Fragment>);
}

it("starts at the marker again when a phone has taken the covered map down", () => {
  const handlers = { closeDisplay() {}, setLocation() {} };
  render(
    <>
      <LocationMarkerModal modalVisible location={{ latitude: 1, longitude: 103 }} {...handlers} />
      <Host />
    </>,
  );
  const dropped = { latitude: 1.2, longitude: 103.4 };
  // Plays the drag through the handler of the latest render. Both props must then leave latitude 1
  // for 1.2, or a restarted map would open at the old place.
  act(() => MapView.mock.lastCall?.[0].onMarkerDragEnd?.(dropped));
  expect(MapView.mock.lastCall?.[0]).toMatchObject({ marker: dropped, initialCenter: dropped });
});
