// `additionalText`: an article's sections, for readers and writers without the JSON form.
import { type StoredContentItem, viewType } from "./PostContentItem";
import { childrenNamed, escapeXml, parseLooseXml, parseXml, textOf, type XmlElement } from "./xml";

function readSection(data: XmlElement, texts: string[]): StoredContentItem | undefined {
  const find = (name: string) => childrenNamed(data, name)[0];
  const read = (element: XmlElement | undefined) => element && textOf(element);

  const text = texts[Number(read(find("ADDITIONALTXT")) || Number.NaN)];
  if (text) return { type: viewType.TEXT, value: text };

  const video = find("ADDITIONALVIDEO");
  const url = read(video && (childrenNamed(video, "a")[0] ?? video));
  if (url) return { type: viewType.VIDEO, value: { url } };

  const name = read(find("ADDITIONALIMG"));
  return name ? { type: viewType.IMAGE, value: [name] } : undefined;
}

const TAGS = ["ADDITIONALMEDIA", "DATA", "ADDITIONALTXT", "ADDITIONALVIDEO", "ADDITIONALIMG", "a"];

const [TEXT_START, TEXT_END] = ["<ADDITIONALTXT>", "</ADDITIONALTXT>"];

/** Whatever tags a text holds are a part of it, and not all of the server's clients escape them. */
function readText(written: string): string {
  const root = parseXml(`<DATA>${written.replace(/<(?!!\[CDATA\[)/g, "&lt;")}</DATA>`);
  return root ? textOf(root) : written;
}

export function readSectionMarkup(additionalText = ""): StoredContentItem[] {
  // Each text makes way for its number, so that the rest can be read as XML whatever the texts hold.
  const texts: string[] = [];
  const [start, ...others] = additionalText.split(TEXT_START);
  const numbered = others.map((section) => {
    const end = section.indexOf(TEXT_END);
    return end <= 0 ? section : texts.push(readText(section.slice(0, end))) - 1 + section.slice(end);
  });
  const root = parseLooseXml([start, ...numbered].join(TEXT_START), TAGS);
  if (root?.name !== "ADDITIONALMEDIA") return [];
  return childrenNamed(root, "DATA").flatMap((data) => readSection(data, texts) ?? []);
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
