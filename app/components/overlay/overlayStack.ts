import type { ReactNode } from "react";
import { createObservable } from "@/platform/support/listeners";

/** From the back to the front. Within one layer, the overlay opened last is in front. */
const layers = ["window", "loader", "alert"] as const;
export type OverlayLayer = (typeof layers)[number];

interface OverlayEntry {
  id: string;
  layer: OverlayLayer;
  content: ReactNode;
  /** Closed, and only drawn until it has faded out. */
  isLeaving: boolean;
  /** Its screen lies under another one. It keeps its state and shows nothing. */
  isCovered: boolean;
  onRequestClose?(): void;
}

export const overlayStack = createObservable<OverlayEntry[]>([]);

/** The overlay that screen readers and the back key deal with. */
export const frontOverlay = (stack: OverlayEntry[]) =>
  stack.filter(({ isLeaving, isCovered }) => !isLeaving && !isCovered).at(-1);

export function putOverlay(entry: OverlayEntry) {
  const stack = overlayStack.get();
  overlayStack.set(
    stack.some(({ id }) => id === entry.id)
      ? stack.map((other) => (other.id === entry.id ? entry : other))
      : [...stack, entry].sort((a, b) => layers.indexOf(a.layer) - layers.indexOf(b.layer)),
  );
}

export function removeOverlay(id: string) {
  overlayStack.set(overlayStack.get().filter((entry) => entry.id !== id));
}
