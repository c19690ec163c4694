import type { App } from "./App";
import { expect } from "./expect";

/**
 * Neither a page nor an attendance can be authorised until the tab host has built the request token. A first
 * sign-in gets there only through the phone book's sync.
 */
export const tokenIsBuilt = (app: App) =>
  expect.poll(() => app.evaluate(({ AppSession }) => AppSession.getInstance().token)).not.toBe("");
