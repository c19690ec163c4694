const handlers: (() => boolean)[] = [];

// The Escape key stands in for the back button.
globalThis.document?.addEventListener(
  "keyup",
  ({ key }) => {
    if (key === "Escape") handlers.toReversed().some((handler) => handler());
  },
  { capture: true },
);

export function onHardwareBack(handler: () => boolean): () => void {
  handlers.push(handler);
  return () => {
    if (handlers.includes(handler)) handlers.splice(handlers.indexOf(handler), 1);
  };
}
