// `postDescExtra`: the complete content of a post. Where it speaks, the markup forms are not read.
import { isRecord, parseJSON } from "@/core/json";
import { hasWebScheme } from "@/core/links/linkKinds";
import type { Coordinate } from "@/platform/location/types";
import type { StoredLinkType } from "./linkTypes";
import { type StoredContentItem, viewType, type WebContent } from "./PostContentItem";

const isText = (value: unknown) => typeof value === "string";
const optionalText = (value: unknown) => (isText(value) ? value : undefined);

/** Previews and addresses are drawn as they are, so anything in them but text is dropped. */
function textFields(value: unknown): Record<string, string> | undefined {
  if (!isRecord(value)) return undefined;
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, text]) => (isText(text) ? [[name, text]] : [])),
  );
}

/** An image view also takes what no page can give, such as a blur to compute at any size. */
function readMetadata(value: unknown): WebContent["metadata"] {
  const metadata = textFields(value);
  if (!metadata) return value === "" ? value : undefined;
  return !metadata.image || hasWebScheme(metadata.image) ? metadata : { ...metadata, image: "" };
}

const isLinkType = (value: unknown): value is StoredLinkType => isRecord(value) && isText(value.id);

function readDegrees(value: unknown, most: number): number | undefined {
  const degrees = isText(value) ? Number.parseFloat(value) : value;
  return typeof degrees === "number" && Math.abs(degrees) <= most ? degrees : undefined;
}

/** A stored place: two numbers or their texts. A phone's map crashes on one that is not on the globe. */
export function readCoordinate(latitudeValue: unknown, longitudeValue: unknown): Coordinate | undefined {
  const latitude = readDegrees(latitudeValue, 90);
  const longitude = readDegrees(longitudeValue, 180);
  return latitude === undefined || longitude === undefined ? undefined : { latitude, longitude };
}

function readEntry(entry: unknown): StoredContentItem | undefined {
  if (!isRecord(entry)) return undefined;
  const { type, value } = entry;
  if (type === viewType.TEXT) return isText(value) ? { type, value } : undefined;
  if (type === viewType.IMAGE)
    return Array.isArray(value) ? { type, value: value.filter(isText) } : undefined;
  // Older posts hold a video as its bare address.
  if (type === viewType.VIDEO && isText(value)) return { type, value: { url: value } };
  if (!isRecord(value)) return undefined;
  if (type === viewType.LOCATION) {
    const coordinate = readCoordinate(value.latitude, value.longitude);
    return coordinate && { type, value: { ...coordinate, mapInfo: textFields(value.mapInfo) } };
  }

  if (!isText(value.url)) return undefined;
  const link = { url: value.url, metadata: readMetadata(value.metadata) };
  if (type === viewType.VIDEO) return { type, value: link };
  if (type !== viewType.WEB) return undefined;
  return {
    type,
    value: {
      ...link,
      caption: optionalText(value.caption),
      type: isLinkType(value.type) ? value.type : optionalText(value.type),
      showButtonView: Boolean(value.showButtonView),
    },
  };
}

const readEntries = (entries: unknown) =>
  Array.isArray(entries) ? entries.flatMap((entry) => readEntry(entry) ?? []) : undefined;

/** Nothing when the text is unusable. `sections` is absent when the JSON form does not decide them. */
export function readJsonForm(
  postDescExtra = "",
): { main: StoredContentItem[]; sections?: StoredContentItem[] } | undefined {
  const parsed = parseJSON(postDescExtra);
  // Older posts hold a bare list of main entries.
  const form = Array.isArray(parsed) ? { mainContent: parsed, additionalContent: undefined } : parsed;
  if (!isRecord(form)) return undefined;
  return { main: readEntries(form.mainContent) ?? [], sections: readEntries(form.additionalContent) };
}

function mainValue({ type, value }: StoredContentItem) {
  switch (type) {
    case viewType.IMAGE:
      return value.length > 0 ? value : undefined;
    case viewType.VIDEO:
      return value.url ? { url: value.url, metadata: value.metadata } : undefined;
    case viewType.LOCATION:
      return { latitude: value.latitude, longitude: value.longitude, mapInfo: value.mapInfo };
    case viewType.WEB: {
      const { url, caption, type: linkType, showButtonView = false, metadata } = value;
      return url ? { url, caption, type: linkType, showButtonView, metadata } : undefined;
    }
    default:
      return undefined;
  }
}

function sectionValue(item: StoredContentItem) {
  if (item.type === viewType.TEXT) return item.value;
  if (item.type === viewType.IMAGE) return mainValue({ type: item.type, value: item.value.slice(0, 1) });
  return item.type === viewType.VIDEO ? mainValue(item) : undefined;
}

const writeEntries = (
  items: readonly StoredContentItem[],
  storedValue: (item: StoredContentItem) => unknown,
) =>
  items
    .map((item) => ({ value: storedValue(item), type: item.type }))
    .filter(({ value }) => value !== undefined);

export const writeJsonForm = (main: readonly StoredContentItem[], sections: readonly StoredContentItem[]) =>
  JSON.stringify({
    mainContent: writeEntries(main, mainValue),
    additionalContent: writeEntries(sections, sectionValue),
  });
