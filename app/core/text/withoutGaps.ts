/** The text with at most ten line breaks in a row. One made of them alone would fill a whole list. */
export const withoutGaps = (text: string): string =>
  text.replace(/(\n(?:[^\S\n]*\n){9})(?:[^\S\n]*\n)+/g, "$1");
