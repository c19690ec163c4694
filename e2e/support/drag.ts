/*
 * Drags an element by its middle, `dx` and `dy` pixels away, through eight moves.
 */
import type { Locator } from "@playwright/test";
import type { App } from "./App";

export async function drag(app: App, part: Locator, dx: number, dy: number) {
  await part.hover();
  // Hovering may scroll the part into view, so its box is read afterwards.
  const { x = 0, y = 0, width = 0, height = 0 } = (await part.boundingBox()) ?? {};
  await app.page.mouse.down();
  await app.page.mouse.move(x + width / 2 + dx, y + height / 2 + dy, { steps: 8 });
  await app.page.mouse.up();
}
