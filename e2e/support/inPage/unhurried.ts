import { DOUBLE_TAP_MS } from "@/components/frames/ScreenTapGuard";
import { NavigationService, navigationRef } from "@/navigation/NavigationService";

let lastClick: MouseEvent | undefined;
window.addEventListener("click", (click) => (lastClick = click), { capture: true });

/**
 * Playwright presses a button as soon as it shows, which the app takes for the second half of a double tap
 * if the same spot has just changed the screen. It does wait while something covers the button.
 */
export function beUnhurried() {
  let shown = NavigationService.currentScreen()?.key;
  navigationRef.current?.addListener("state", () => {
    const before = shown;
    shown = NavigationService.currentScreen()?.key;
    if (!lastClick || shown === before) return;
    const cover = document.createElement("div");
    const [left, top] = [lastClick.clientX - 15, lastClick.clientY - 15].map((start) => `${start}px`);
    Object.assign(cover.style, { position: "fixed", left, top, width: "30px", height: "30px", zIndex: "1" });
    document.body.append(cover);
    setTimeout(() => cover.remove(), DOUBLE_TAP_MS);
  });
}
