// Between a stored post and the items that views and editors hold.
import { processSinglePostListMedia } from "@/posts/model/mediaSplit";
import type { PostBean } from "@/posts/model/PostBean";
import { storedImageName, toImageReference, type Upload } from "./imageReference";
import { readJsonForm } from "./jsonForm";
import { getPostWebURLSchemesData } from "./linkTypes";
import { readMediaPrefix } from "./mediaMarkup";
import { type PostContentItem, type StoredContentItem, viewType, type WebContent } from "./PostContentItem";
import { readSectionMarkup } from "./sectionMarkup";

const withAddresses = (items: StoredContentItem[]): PostContentItem[] =>
  items.map((item) =>
    item.type === viewType.IMAGE ? { ...item, value: item.value.map(toImageReference) } : item,
  );

/** The row of a link type's id. One that this build lacks is known by the id alone, which an edit keeps. */
const linkTypeRow = (id: string | undefined) => (id ? (getPostWebURLSchemesData(id) ?? { id }) : undefined);

function markupItems(post: PostBean, link: Partial<WebContent>): StoredContentItem[] {
  const medium = readMediaPrefix(processSinglePostListMedia(post));
  const items = medium ? [medium] : [];
  if (post.webUrl) {
    items.push({ type: viewType.WEB, value: { url: post.webUrl, caption: post.webUrlCaption, ...link } });
  }
  return items;
}

/** The main content as cards and the details header show it. */
export function readMainContent(post: PostBean): PostContentItem[] {
  const json = readJsonForm(post.postDescExtra);
  if (json) return withAddresses(json.main);
  const link = { type: post.webUrlType, showButtonView: Boolean(post.webUrlCaption) };
  return withAddresses(markupItems(post, link));
}

/** The sections that follow an article's text. */
export function readAdditionalContent(post: PostBean): PostContentItem[] {
  return withAddresses(readJsonForm(post.postDescExtra)?.sections ?? readSectionMarkup(post.additionalText));
}

/** A stored post as the editor takes it: the bare text, and all items numbered from 0 in reading order. */
export function readEditableContent(post: PostBean) {
  const main = withAddresses(
    readJsonForm(post.postDescExtra)?.main ??
      markupItems(post, {
        type: linkTypeRow(post.webUrlType),
        showButtonView: Boolean(post.webUrlCaption),
      }),
  );
  const numbered = (items: PostContentItem[], first: number) =>
    items.map((item, index) => ({ ...item, id: first + index }));
  return {
    postDescription: processSinglePostListMedia(post).postDesc ?? "",
    mainContent: numbered(main, 0),
    additionalContent: numbered(readAdditionalContent(post), main.length),
  };
}

/**
 * Readies items for `writeMediaMarkup`, `writeSectionMarkup` and `writeJsonForm`. Local pictures are
 * uploaded one after another; a picture without a name is left out.
 */
export async function toStoredItems(
  items: readonly PostContentItem[],
  upload: Upload,
): Promise<StoredContentItem[]> {
  const stored: StoredContentItem[] = [];
  for (const item of items) {
    if (item.type !== viewType.IMAGE) {
      stored.push(item);
      continue;
    }
    const names: string[] = [];
    for (const image of item.value) names.push(await storedImageName(image, upload));
    stored.push({ type: item.type, value: names.filter(Boolean) });
  }
  return stored;
}
