/*
 * Finds the visible comment thread and works on its entries, through their menus or by scrolling.
 */
import type { App } from "./App";
import { expect } from "./journey";

export const thread = (app: App) => app.page.getByTestId("comment-thread").filter({ visible: true });
export const comments = (app: App) => thread(app).getByRole("listitem");

export async function chooseOnComment(app: App, text: string, entry: string) {
  // The post's pictures push the comments down as they arrive, and the press would miss.
  await app.settled();
  // If several comments hold the text, the first one in the thread is used.
  await comments(app).filter({ hasText: text }).first().getByRole("button", { name: "More options" }).click();
  await app.button(entry).click();
}

/**
 * The count must match exactly: a thread that loads past `count` keeps failing until `toPass`
 * gives up.
 */
export async function scrollUntilComments(app: App, count: number) {
  await expect(async () => {
    await thread(app).evaluate((list) => list.scrollBy(0, 600));
    expect(await comments(app).count()).toBe(count);
  }).toPass({ intervals: [100] });
}
