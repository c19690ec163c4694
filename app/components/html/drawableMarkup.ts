import { Parser } from "htmlparser2";

const words = (text: string) => new Set(text.split(" "));

const TAGS = words(
  "a b big blockquote br center dd del div dl dt em font h1 h2 h3 h4 h5 h6 hr i img ins li ol p pre s small span " +
    "strike strong sub sup table tbody td tfoot th thead tr u ul wbr",
);
/** Members also type these as plain words ("enter the <code> at the door"), so they count only where closed. */
const CLOSED_TAGS = words(
  "abbr address article aside cite code figcaption figure footer header kbd main mark nav q samp section time tt var",
);
/** Left out of the text around them. A page or document that was pasted into a text brings them along. */
const UNDRAWN = words(
  "acronym area audio bdi bdo body button canvas caption col colgroup details dfn embed fieldset form head html " +
    "iframe input label legend link map meta noscript object option param picture rp rt ruby select source " +
    "summary svg textarea title track video",
);
/** No member writes these, unlike a ratio in brackets. */
const OFFICE_TAG = /^(o:p|([movw]|st\d):[a-z]{3,})$/;
/** Tags that the renderer doesn't know. */
const STAND_INS = new Map([
  ["font", "span"],
  ["center", "div"],
]);
const VOID = words("br hr img wbr");
const LINE = /^(br|caption|d[dt]|div|h\d|legend|li|option|p|summary|t[dhr]|title)$/i;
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

/** No white space but HTML's own. */
const GAP = "[ \\t\\r\\n\\f]";
const VALUE = `"[^"]*"|'[^']*'|[^\\s"'<>]+`;
const SWITCH =
  "allowfullscreen|alt|async|controls|defer|disabled|download|hidden|noshade|nowrap|open|reversed|selected";
/** A tag whose attributes all have values or are switches, or else a bracket that opens none. */
const BRACKET = new RegExp(
  `<(?:/?([a-z][a-z\\d]*(?::[a-z]+)?)` +
    `(?:(?:${GAP}+|(?<=["']))(?:[\\w:-]+${GAP}*=${GAP}*(?:${VALUE})|(?:${SWITCH})(?=[\\s/>])))*${GAP}*/?>)?`,
  "gi",
);

/** Where a part of a document that isn't its text starts, and what ends it. People put a space after "<!--". */
const ASIDES: [start: RegExp, end: RegExp][] = [
  [/<style[\s>].*$/is, /(?<=<\/style>)/i],
  [/<script\s.*$/is, /(?<=<\/script>)/i],
  [/<!--\S.*$/s, /(?<=-->)/],
];

/** The text without the style sheets, scripts and notes to other programs that a pasted document holds. */
export function withoutAsides(html: string): string {
  return ASIDES.reduce((text, [start, end]) => {
    const pieces = text.split(end);
    const last = pieces.pop();
    return pieces.map((piece) => piece.replace(start, "")).join("") + last;
  }, html).replace(/<(\?xml|!doctype|!\[(end)?if)[^<>]*>/gi, "");
}

function tagTest(html: string) {
  const closed = new Set(html.toLowerCase().match(/<\/[a-z\d]+/g));
  return (tag = "", piece = "") => {
    const name = tag.toLowerCase();
    if (TAGS.has(name) || OFFICE_TAG.test(name)) return true;
    return (CLOSED_TAGS.has(name) || UNDRAWN.has(name)) && (piece.includes("=") || closed.has(`</${name}`));
  };
}

/** Escapes every bracket but those of our tags: an HTML parser would swallow the words behind it. */
function withTypedBrackets(html: string) {
  const isTag = tagTest(html);
  let tags = 0;
  return html.replace(BRACKET, (piece, name) => {
    if (!isTag(name, piece)) return piece.replaceAll("<", "&lt;");
    const isDrawn = !UNDRAWN.has(name.toLowerCase()) && !name.includes(":");
    if (isDrawn && ++tags <= MAX_TAGS) return piece;
    return LINE.test(name) ? " " : "";
  });
}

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
  parser.end(withTypedBrackets(withoutAsides(html)));
  return markup;
}

/** The start of a text, as `clipped` by length alone: without half a tag at its end, and with the tags closed. */
export function mendClipped(clipped: string, html: string): string {
  if (clipped === html) return html;
  const mark = html.startsWith(clipped) ? "" : clipped.slice(-1);
  let end = clipped.length - mark.length;
  const isTag = tagTest(html);
  for (const { 0: piece, 1: name, index } of html.matchAll(BRACKET)) {
    if (index + piece.length <= end) continue;
    if (index < end && isTag(name, piece)) end = index;
    break;
  }
  const closing = [...CLOSED_TAGS].filter((name) => isTag(name)).map((name) => `</${name}>`);
  return html.slice(0, end) + mark + closing.join("");
}
