const CLIP_LENGTH = 200;
const MARK = "…";

/**
 * The text shortened to 200 characters, the mark included, without breaking a word. Markup counts like
 * any other text, so the cut may fall inside a tag.
 */
export function clipText(text: string): string {
  // By code point, so that no emoji is cut in half. None is longer than two units.
  const characters = Array.from(text.slice(0, 2 * (CLIP_LENGTH + 1)));
  if (characters.length <= CLIP_LENGTH) return text;
  if (characters[CLIP_LENGTH] === "\n") return characters.slice(0, CLIP_LENGTH).join("");

  const kept = characters.slice(0, CLIP_LENGTH - 1).join("");
  const lastBreak = kept.search(/[\n \t\r\f][^\n \t\r\f]*$/);
  if (lastBreak < 0) return kept + MARK;
  return kept[lastBreak] === "\n" ? kept.slice(0, lastBreak) : kept.slice(0, lastBreak + 1) + MARK;
}
