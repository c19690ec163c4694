import { XMLParser, XMLValidator } from "fast-xml-parser";

export interface XmlElement {
  name: string;
  children: (XmlElement | string)[];
}

/** The parser's ordered form: one key per node, its name, holding the children or the text. */
type ParsedNode = { [name: string]: ParsedNode[] | string };

const TEXT = "#text";
const CDATA = "#cdata";

const parser = new XMLParser({
  preserveOrder: true,
  ignoreDeclaration: true,
  parseTagValue: false,
  trimValues: false,
  cdataPropName: CDATA,
  // Posts come from other members: only XML's own entities are decoded, never any that a post declares.
  processEntities: false,
});

const entities = new Map(Object.entries({ amp: "&", lt: "<", gt: ">", quot: '"', apos: "'" }));

function unescapeXml(text: string): string {
  return text.replace(/&(#?\w+);/g, (reference, name: string) => {
    if (!name.startsWith("#")) return entities.get(name) ?? reference;
    const code = Number(`0${name.slice(1)}`);
    return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : reference;
  });
}

/** What no XML may hold, escaped or not: control characters, half emoji and two code points more. */
const FORBIDDEN = /[^\t\n\r\u{20}-\u{D7FF}\u{E000}-\u{FFFD}\u{10000}-\u{10FFFF}]/gu;

const escapeMarkup = (text: string) =>
  text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll(">", "&gt;");

export const escapeXml = (text: string) => escapeMarkup(text.replace(FORBIDDEN, ""));

function toChildren(nodes: ParsedNode[]): XmlElement["children"] {
  return nodes.flatMap(Object.entries<ParsedNode[] | string>).map(([name, content]) => {
    if (typeof content === "string") return unescapeXml(content);
    return name === CDATA ? String(content[0]?.[TEXT] ?? "") : { name, children: toChildren(content) };
  });
}

const isElement = (child: XmlElement | string) => typeof child !== "string";

/** The root element, or nothing when the markup is not well-formed. */
export function parseXml(markup: string | undefined): XmlElement | undefined {
  try {
    if (!markup || XMLValidator.validate(markup) !== true) return undefined;
    return toChildren(parser.parse(markup)).find(isElement);
  } catch {
    // The parser refuses some well-formed input too, such as very deep nesting.
    return undefined;
  }
}

/**
 * Some of the server's other clients escape nothing, so one "&" in a text or an address would cost the whole
 * markup. What is not well-formed is read again with all but the known tags taken as text.
 */
export function parseLooseXml(markup: string, knownTags: string[]): XmlElement | undefined {
  const anythingElse = new RegExp(`&|<(?!/?(?:${knownTags.join("|")})(?:\\s[^<>]*)?>)`, "g");
  return parseXml(markup) ?? parseXml(markup.replace(anythingElse, escapeMarkup));
}

export const childElements = (parent: XmlElement) => parent.children.filter(isElement);

export const childrenNamed = (parent: XmlElement, name: string) =>
  childElements(parent).filter((child) => child.name === name);

/** All the text inside an element, without any tags nested in it. */
export const textOf = (element: XmlElement): string =>
  element.children.map((child) => (isElement(child) ? textOf(child) : child)).join("");
