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

export const escapeXml = (text: string) =>
  text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll(">", "&gt;");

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

export const childElements = (parent: XmlElement) => parent.children.filter(isElement);

export const childrenNamed = (parent: XmlElement, name: string) =>
  childElements(parent).filter((child) => child.name === name);

/** All the text inside an element, without any tags nested in it. */
export const textOf = (element: XmlElement): string =>
  element.children.map((child) => (isElement(child) ? textOf(child) : child)).join("");
