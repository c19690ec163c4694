const handlers: (() => boolean)[] = [];

// The Escape key stands in for the back button. One that closes a file chooser, a suggestion or a full-screen
// video is the browser's own, and the page hears no more of it than its release.
globalThis.document?.addEventListener(
  "keydown",
  ({ key, repeat, isComposing }) => {
    if (key !== "Escape" || repeat || isComposing) return;
    const field = document.activeElement;
    // A phone's button first puts the keyboard away, and what has been typed stays.
    if (field instanceof HTMLElement && field.matches(":read-write")) field.blur();
    else handlers.toReversed().some((handler) => handler());
  },
  { capture: true },
);

export function onHardwareBack(handler: () => boolean): () => void {
  handlers.push(handler);
  return () => {
    if (handlers.includes(handler)) handlers.splice(handlers.indexOf(handler), 1);
  };
}
