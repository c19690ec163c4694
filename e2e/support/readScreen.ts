import type { App } from "./App";

/** What the member can read, once it has come to rest. Numbers and times differ from one visit to the next. */
export async function readLines(app: App): Promise<string[]> {
  await app.settled();
  const texts = await app.page.evaluate(() => {
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const found: string[] = [];
    while (walker.nextNode()) {
      const { parentElement: element, data } = walker.currentNode as Text;
      if (element?.checkVisibility() && !element.closest('[aria-hidden="true"], style, script'))
        found.push(data);
    }
    return found;
  });
  // Icons are letters of their own.
  const lines = texts.map((text) =>
    text
      .replace(/[\uE000-\uF8FF]/g, "")
      .replace(/\d+/g, "0")
      .trim(),
  );
  return [...new Set(lines)].filter(Boolean);
}
