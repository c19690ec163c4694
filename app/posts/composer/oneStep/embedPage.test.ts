/*
 * Checks which frames and scripts embedPage puts into its page for different links. The page is
 * parsed as HTML, so the cases compare what a parser finds and not the text of the markup.
 */
import { Parser } from "htmlparser2";
import { expect, it, vi } from "vitest";
import { embedPage } from "./embedPage";

vi.stubEnv("EXPO_PUBLIC_YOUTUBE_EMBED_ORIGIN", "https://tube.test");
vi.stubEnv("EXPO_PUBLIC_VIMEO_PLAYER_ORIGIN", "https://player.test");

/** The frames and scripts that a browser would find in the page. */
function activeContent(html: string) {
  const found: string[] = [];
  // A frame with an id is noted as "id: src", and a script without a source under its tag name, so
  // an extra script would show up as an extra string.
  new Parser({
    onopentag(tag, { src = tag, id }) {
      const name = id ? `${id}: ` : "";
      if (tag === "iframe" || tag === "script") found.push(name + src.replace(/\?autoplay=0&.*&fs=1$/, "?…"));
    },
  }).end(html);
  return found;
}

const hostile = 'https://x.test/"></iframe><script>alert(1)</script>';

it.each([
  ["https://m.YouTube.test/watch?v=abcdefghijk&t=4", ["video: https://tube.test/embed/abcdefghijk?…"]],
  ["https://youtube.test/feed", ["video: https://tube.test/embed/?…"]],
  ["https://clips.test/abcdefghijk?si=1", ["video: https://tube.test/embed/abcdefghijk?…"]],
  ["https://vimeo.test/channel/76979871", ["https://player.test/video/76979871?…"]],
  [hostile, [`${hostile}?…`]],
  ["javascript:alert(1)//", []],
])("embeds %s", (link, frames) => {
  expect(activeContent(embedPage(link))).toEqual(frames);
});
