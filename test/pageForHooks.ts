import { Window } from "happy-dom";

/**
 * Lets a test that runs the development server render hooks. The "happy-dom" environment won't do
 * there: it replaces `fetch` and `Request`, which the server is built on.
 */
export function addPageForHooks() {
  const window = new Window();
  Object.assign(globalThis, { window, document: window.document });
}
