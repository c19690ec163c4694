/*
 * Estimates how wide and high a text gets, by adding up the widths of its letters and breaking
 * lines between words. Yoga sizes texts and fields with it, and the fault checks ask it what a
 * text would have needed. The fonts are read once, on loading, by a path that starts at the
 * working directory.
 */
import opentype from "opentype.js";
import { isField, type NativeView, textOf } from "./View";

const FONTS = "node_modules/@expo-google-fonts/mulish";
const load = (weight: string) => opentype.loadSync(`${FONTS}/${weight}/Mulish_${weight}.ttf`);
const [REGULAR, SEMI_BOLD, BOLD] = [load("400Regular"), load("600SemiBold"), load("700Bold")];

const ICON_FONT = "ionicons";
export const isIcon = ({ props }: NativeView) => props.fontFamily === ICON_FONT;

function faceOf(family: string) {
  // Must come first, as "SemiBold" would also match the test for bold.
  if (family.includes("Semi")) return SEMI_BOLD;
  return /Bold|Black/.test(family) ? BOLD : REGULAR;
}

/** With the app's font, though without kerning, and with the outer text's style for all of it. */
export function measureText(view: NativeView, room = Number.POSITIVE_INFINITY) {
  const { fontFamily = "", fontSize = 14, lineHeight = fontSize * 1.25, numberOfLines } = view.props;
  const face = faceOf(fontFamily);
  const widthOf = (word: string) =>
    [...word].reduce((sum, letter) => {
      const advance = isIcon(view) ? 1 : (face.charToGlyph(letter).advanceWidth ?? 0) / face.unitsPerEm;
      return sum + advance * fontSize;
    }, 0);

  let lines = 0;
  let widest = 0;
  let widestWord = 0;
  for (const paragraph of (textOf(view) || view.props.text || view.props.placeholder || "").split("\n")) {
    let line = 0;
    lines++;
    // Splits after each space and keeps it with its word, so "A reply" gives "A " and "reply".
    // Whether a word fits is judged without its space.
    for (const word of paragraph.split(/(?<= )/)) {
      const width = widthOf(word.trimEnd());
      widestWord = Math.max(widestWord, width);
      if (line > 0 && line + width > room + 1) {
        lines++;
        line = 0;
      }
      // What is longer than a line goes on in the next.
      if (width > room + 1) lines += Math.ceil(width / Math.max(room, fontSize)) - 1;
      line += widthOf(word);
    }
    widest = Math.max(widest, widthOf(paragraph));
  }
  const isOneLine = isField(view) && !view.props.multiline;
  // A limit of 0 means none, as in React Native.
  const limit = isOneLine ? 1 : numberOfLines || lines;
  return { width: Math.min(widest, room), height: Math.min(lines, limit) * lineHeight, widestWord };
}
