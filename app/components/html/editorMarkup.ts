const words = (text: string) => new Set(text.split(" "));

const TAGS = words(
  "a b big blockquote br center dd del div dl dt em font h1 h2 h3 h4 h5 h6 hr i img ins li ol p pre s small span " +
    "strike strong sub sup table tbody td tfoot th thead tr u ul wbr " +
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
/** They may stand alone, and older editors leave it at that. */
const NEEDS_NO_END = words("br dd dt hr li p tbody td tfoot th thead tr wbr");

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

/** People write no rules between the two tags that they talk about. */
const isSheet = (aside: string) => /[{@]|<!--|>\s*<\/style>$/i.test(aside);

/** Where a part of a document that isn't its text starts, and what ends it. People put a space after "<!--". */
const ASIDES: [start: RegExp, end: RegExp, isAside?: (piece: string) => boolean][] = [
  [/<style[\s>].*$/is, /(?<=<\/style>)/i, isSheet],
  [/<script\s.*$/is, /(?<=<\/script>)/i],
  [/<!--\S.*$/s, /(?<=-->)/],
];

/** The text without the style sheets, scripts and notes to other programs that a pasted document holds. */
export function withoutAsides(html: string): string {
  const text = ASIDES.reduce((rest, [start, end, isAside = () => true]) => {
    const pieces = rest.split(end);
    const last = pieces.pop();
    const kept = pieces.map((piece) => piece.replace(start, (aside) => (isAside(aside) ? "" : aside)));
    return kept.join("") + last;
  }, html).replace(/<(\?xml:|!\[(end)?if)[^<>]*>/gi, "");
  // Without a document, members speak of these two.
  return editorTags(text).some(({ name }) => name === "html")
    ? text.replace(/<(!doctype|\?xml)[^<>]*>/gi, "")
    : text;
}

export interface Tag {
  index: number;
  piece: string;
  /** In small letters. */
  name: string;
  /** It is drawn, rather than only left out of the text. */
  isDrawn: boolean;
  /** Where the element ends, for one that is closed. */
  end?: number;
}

/**
 * The tags that an editor made: those of elements that are closed or need no end, and those with a value. All
 * other brackets are a member's own.
 */
export function editorTags(html: string): Tag[] {
  const tags: (Tag & { isMade: boolean })[] = [];
  const open = new Map<string, typeof tags>();
  for (const { 0: piece, 1: written, index } of html.matchAll(BRACKET)) {
    const name = written?.toLowerCase() ?? "";
    const isOffice = OFFICE_TAG.test(name);
    if (!isOffice && !TAGS.has(name) && !UNDRAWN.has(name)) continue;
    const tag = { index, piece, name, isDrawn: TAGS.has(name), isMade: isOffice || piece.includes("=") };
    tags.push(tag);
    if (!piece.startsWith("</")) {
      tag.isMade ||= NEEDS_NO_END.has(name);
      const sameName = open.get(name);
      if (sameName) sameName.push(tag);
      else open.set(name, [tag]);
      continue;
    }
    const opening = open.get(name)?.pop();
    if (!opening) continue;
    opening.end = index;
    opening.isMade = true;
    tag.isMade = true;
  }
  return tags.filter(({ isMade }) => isMade);
}

/** The text up to `end`, or to the tag that this cuts through, with a mark, and with its elements closed. */
export function cutMarkup(html: string, end: number, mark = ""): string {
  if (end >= html.length) return html;
  const before = editorTags(html).filter(({ index }) => index < end);
  const cut = before.findLast(({ index, piece }) => index + piece.length > end)?.index ?? end;
  const closing = before.filter((tag) => tag.index < cut && tag.end !== undefined && tag.end >= cut);
  return (
    html.slice(0, cut) +
    mark +
    closing
      .reverse()
      .map(({ name }) => `</${name}>`)
      .join("")
  );
}

const ENTITY = /&(?:#\d+|#x[\da-f]+|[a-z][a-z\d]*);/iy;

/** Shortens what is shown of the text, by the rule for plain ones, which it gives back as they are. */
export function clipMarkup(html: string, clip: (text: string) => string): string {
  const tags = editorTags(html);
  if (tags.length === 0) return clip(html);

  const letters: string[] = [];
  /** Where each of them stands. */
  const places: number[] = [];
  let at = 0;
  for (const { index, piece, name } of [...tags, { index: html.length, piece: "", name: "" }]) {
    while (at < index) {
      ENTITY.lastIndex = at;
      const { length = 1 } = ENTITY.exec(html)?.[0] ?? {};
      letters.push(length > 1 ? "&" : html.charAt(at));
      places.push(at);
      at += length;
    }
    at = index + piece.length;
    if (!LINE.test(name) || !letters.at(-1)?.trim()) continue;
    letters.push(" ");
    places.push(index);
  }

  const shown = letters.join("");
  const clipped = clip(shown);
  if (clipped === shown) return html;
  const mark = shown.startsWith(clipped) ? "" : clipped.slice(-1);
  return cutMarkup(html, places[clipped.length - mark.length] ?? html.length, mark);
}

const LINE = /^(br|caption|d[dt]|div|h\d|legend|li|option|p|summary|t[dhr]|title)$/;
/** What takes the place of a tag that is left out. */
export const gapFor = (name: string) => (LINE.test(name) ? " " : "");
