const LIMIT = 200;

/** At most 200 characters, markup and the ellipsis counted, cut back to the end of a word or line. */
export function clipText(text: string): string {
  const characters = [...text];
  if (characters.length <= LIMIT) return text;
  if (characters[LIMIT] === "\n") return characters.slice(0, LIMIT).join("");
  const kept = characters.slice(0, LIMIT - 1).join("");
  const gap = kept.search(/[ \t\r\f\n][^ \t\r\f\n]*$/);
  if (gap < 0) return `${kept}…`;
  return kept[gap] === "\n" ? kept.slice(0, gap) : `${kept.slice(0, gap + 1)}…`;
}
