import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";

const { TEXT, IMAGE, VIDEO, LOCATION, WEB } = viewType;
const MAX_ITEMS = 2;

export type MainTool = typeof IMAGE | typeof VIDEO | typeof LOCATION | typeof WEB;

/** A video and a location share one place. */
const sharesPlace = (kind: viewType, { type }: PostContentItem) =>
  kind === VIDEO || kind === LOCATION ? type === VIDEO || type === LOCATION : type === kind;

/** What a press on a tool leads to: the tool, the limit alert, or a question about the item in its way. */
export function judgeTool(
  items: readonly PostContentItem[],
  tool: MainTool,
): "open" | "limit" | { replaces: viewType } {
  const rival = items.find((item) => sharesPlace(tool, item));
  if (rival) return tool === IMAGE ? "open" : { replaces: rival.type };
  return items.length >= MAX_ITEMS && items.some(({ type }) => type !== TEXT) ? "limit" : "open";
}

/** The list with a new item in its place. New pictures join the gallery. */
export function placeItem(items: readonly PostContentItem[], added: PostContentItem): PostContentItem[] {
  const hasGallery = items.some(({ type }) => type === IMAGE);
  if (added.type === IMAGE && hasGallery) {
    return items.map((item) =>
      item.type === IMAGE ? { ...item, value: [...item.value, ...added.value] } : item,
    );
  }
  const kept = items.filter((item) => !sharesPlace(added.type, item));
  const leads = added.type === LOCATION || (added.type === VIDEO && hasGallery);
  return leads ? [added, ...kept] : [...kept, added];
}
