import { DOUBLE_TAP_MS } from "@/components/frames/ScreenTapGuard";
import { DOUBLE_TAP_REACH } from "@/components/frames/tapTrail";
import { store } from "@/core/root/appStore";
import { NavigationService, navigationRef } from "@/navigation/NavigationService";

let lastClick: MouseEvent | undefined;
window.addEventListener("click", (click) => (lastClick = click), { capture: true });

/**
 * Playwright presses a button as soon as it shows, which the app takes for the second half of a double tap
 * if the same spot has just changed the screen. It does wait while something covers the button.
 */
export function beUnhurried() {
  waitForAnswers();
  let shown = NavigationService.currentScreen()?.key;
  navigationRef.current?.addListener("state", () => {
    const before = shown;
    shown = NavigationService.currentScreen()?.key;
    if (!lastClick || shown === before) return;
    const cover = document.createElement("div");
    const [left, top] = [lastClick.clientX, lastClick.clientY].map((at) => `${at - DOUBLE_TAP_REACH}px`);
    const size = `${2 * DOUBLE_TAP_REACH}px`;
    Object.assign(cover.style, { position: "fixed", left, top, width: size, height: size, zIndex: "1" });
    document.body.append(cover);
    // The app counts from when the screen is drawn, for which a busy machine takes its time.
    requestIdleCallback(() => setTimeout(() => cover.remove(), DOUBLE_TAP_MS), { timeout: 1_000 });
  });
}

/**
 * The screens also refuse taps as soon as a spinner or an alert is asked for, a moment before it is drawn. So they
 * are out of Playwright's reach from then on.
 */
function waitForAnswers() {
  const style = document.createElement("style");
  style.textContent = 'html[data-refusing] [data-testid="screens"] * { pointer-events: none !important }';
  document.head.append(style);
  store.subscribe(() => {
    const { progressReducer, alertReducer } = store.getState();
    const isRefusing = progressReducer.isLoading || alertReducer.isShowing;
    document.documentElement.toggleAttribute("data-refusing", isRefusing);
  });
}
