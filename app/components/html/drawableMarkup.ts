import { Parser } from "htmlparser2";

import { editorTags, gapFor, withoutAsides } from "./editorMarkup";

const words = (text: string) => new Set(text.split(" "));

/** Tags that the renderer doesn't know. */
const STAND_INS = new Map([
  ["font", "span"],
  ["center", "div"],
]);
const VOID = words("br hr img wbr");
const INDENTED = words("blockquote dd figure ol ul");

const MAX_DEPTH = 30;
/** Deeper, a phone has no width left and the text runs down the screen letter by letter. */
const MAX_INDENTS = 4;
/** Closing tags count too. */
const MAX_TAGS = 800;
const MAX_PICTURES = 20;
const MAX_DECLARATION = 100;

const COLOR = /^(#[\da-f]{3,8}|[a-z]{3,20}|(rgb|hsl)a?\([\d,.% ]+\))$/;
const STYLES = new Map([
  ["color", COLOR],
  ["background-color", COLOR],
  ["font-style", /^(normal|italic|oblique)$/],
  ["font-weight", /^(normal|bold|[1-9]00)$/],
  ["text-align", /^(left|right|center|justify)$/],
  ["text-decoration-line", /^(none|underline|line-through|underline line-through)$/],
  ["font-size", /^((xx?-)?(small|large)|medium|smaller|larger|[\d.]+(px|pt|r?em|%))$/],
]);
/** In a text of the usual size. */
const PIXELS_PER_UNIT = new Map(Object.entries({ px: 1, pt: 4 / 3, em: 14, rem: 14, "%": 0.14 }));
const SMALLEST = 6;
const LARGEST = 32;

function isReadable(size: string) {
  const perUnit = PIXELS_PER_UNIT.get(size.replace(/^[\d.]+/, ""));
  if (!perUnit) return true;
  const pixels = Number.parseFloat(size) * perUnit;
  return pixels >= SMALLEST && pixels <= LARGEST;
}

function checkedStyle(style: string) {
  return style
    .split(";")
    .filter((declaration) => declaration.length <= MAX_DECLARATION)
    .map((declaration) =>
      declaration
        .toLowerCase()
        .split(":", 2)
        .map((part) => part.trim()),
    )
    .filter(
      ([name = "", value = ""]) =>
        STYLES.get(name)?.test(value) && (name !== "font-size" || isReadable(value)),
    )
    .map((declaration) => declaration.join(":"))
    .join(";");
}

const PICTURE = /^(https?:\/\/|data:image\/(png|jpe?g|gif|webp);base64,)/i;
/** Each attribute that any tag may keep, and the values it may have. */
const ATTRIBUTES = new Map<string, RegExp>([
  ["href", /^/],
  ["alt", /^/],
  ["src", PICTURE],
  ["width", /^[1-9]\d{0,3}$/],
  ["height", /^[1-9]\d{0,3}$/],
  ["start", /^\d{1,4}$/],
]);

const escapeText = (text: string) => text.replaceAll("&", "&amp;").replaceAll("<", "&lt;");
const attribute = (name: string, value: string) =>
  value && ` ${name}="${escapeText(value).replaceAll('"', "&quot;")}"`;

function openingTag(name: string, { style = "", ...others }: Record<string, string>) {
  const kept = Object.entries(others).filter(([key, value]) => ATTRIBUTES.get(key)?.test(value));
  const attributes = kept.map(([key, value]) => attribute(key, value)).join("");
  return `<${name}${attributes}${attribute("style", checkedStyle(style))}>`;
}

/** An ampersand that starts no entity, though older pages may take the letters behind it for one. */
const TYPED_AMPERSAND = /&(?!(?:#\d+|#x[\da-f]+|[a-z][a-z\d]*);)/gi;

/** Escapes all but our tags: an HTML parser would swallow the words behind a bracket. */
function withTypedSigns(html: string) {
  const escaped = (text: string) => text.replace(TYPED_AMPERSAND, "&amp;").replaceAll("<", "&lt;");
  let markup = "";
  let at = 0;
  let drawn = 0;
  for (const { index, piece, name, isDrawn } of editorTags(html)) {
    markup += escaped(html.slice(at, index));
    markup += isDrawn && ++drawn <= MAX_TAGS ? piece.replace(TYPED_AMPERSAND, "&amp;") : gapFor(name);
    at = index + piece.length;
  }
  return markup + escaped(html.slice(at));
}

/** Wider than a phone. The renderer's time for one grows with its square. */
const BLANKS = /([ \t]{100})[ \t]+/g;

/**
 * A member's text as markup that is safe to draw: the tags, attributes and styles above within their bounds,
 * and all the rest as the text that it was typed as.
 */
export function drawableMarkup(html: string): string {
  let markup = "";
  let pictures = 0;
  /** The open elements, with "" for one whose tag is left out. */
  const open: string[] = [];

  const isDrawn = (name: string, { src = "" }: Record<string, string>) =>
    (name !== "img" || (PICTURE.test(src) && ++pictures <= MAX_PICTURES)) &&
    open.length < MAX_DEPTH &&
    (!INDENTED.has(name) || open.filter((outer) => INDENTED.has(outer)).length < MAX_INDENTS);

  const parser = new Parser({
    onopentag(tag, attributes) {
      const name = STAND_INS.get(tag) ?? tag;
      const drawn = isDrawn(name, attributes);
      if (drawn) markup += openingTag(name, attributes);
      else if (name === "img") markup += escapeText(attributes.alt ?? "");
      open.push(drawn ? name : "");
    },
    ontext(text) {
      markup += escapeText(text);
    },
    onclosetag() {
      const name = open.pop();
      if (name && !VOID.has(name)) markup += `</${name}>`;
    },
  });
  parser.end(withTypedSigns(withoutAsides(html)));
  return markup.replace(BLANKS, "$1");
}
