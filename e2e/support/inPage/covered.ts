import { frontOverlay, overlayStack } from "@/components/overlay/overlayStack";

/** Marks the page for `expect` while a spinner or an alert, even one that is still to appear, covers the app. */
export function markWhileCovered() {
  overlayStack.subscribe(() => {
    const layer = frontOverlay(overlayStack.get())?.layer;
    document.documentElement.toggleAttribute("data-covered", layer === "loader" || layer === "alert");
  });
}
