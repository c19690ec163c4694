// `additionalText`: an article's sections, for readers and writers without the JSON form.
import { type StoredContentItem, viewType } from "./PostContentItem";
import { childrenNamed, escapeXml, parseLooseXml, textOf, type XmlElement } from "./xml";

function readSection(data: XmlElement): StoredContentItem | undefined {
  const find = (name: string) => childrenNamed(data, name)[0];
  const read = (element: XmlElement | undefined) => element && textOf(element);

  const text = read(find("ADDITIONALTXT"));
  if (text) return { type: viewType.TEXT, value: text };

  const video = find("ADDITIONALVIDEO");
  const url = read(video && (childrenNamed(video, "a")[0] ?? video));
  if (url) return { type: viewType.VIDEO, value: { url } };

  const name = read(find("ADDITIONALIMG"));
  return name ? { type: viewType.IMAGE, value: [name] } : undefined;
}

const TAGS = ["ADDITIONALMEDIA", "DATA", "ADDITIONALTXT", "ADDITIONALVIDEO", "ADDITIONALIMG", "a"];

export function readSectionMarkup(additionalText = ""): StoredContentItem[] {
  const root = parseLooseXml(additionalText, TAGS);
  if (root?.name !== "ADDITIONALMEDIA") return [];
  return childrenNamed(root, "DATA").flatMap((data) => readSection(data) ?? []);
}

const entry = (tag: string, text: string) => `<DATA><${tag}>${escapeXml(text)}</${tag}></DATA>`;

function writeSection({ type, value }: StoredContentItem): string {
  if (type === viewType.TEXT) return entry("ADDITIONALTXT", value);
  if (type === viewType.VIDEO) return entry("ADDITIONALVIDEO", value.url);
  return type === viewType.IMAGE && value[0] ? entry("ADDITIONALIMG", value[0]) : "";
}

export function writeSectionMarkup(sections: readonly StoredContentItem[]): string {
  const entries = sections.map(writeSection).join("");
  return entries && `<ADDITIONALMEDIA>${entries}</ADDITIONALMEDIA>`;
}
