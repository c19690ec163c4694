import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";

type Items = readonly PostContentItem[];

export type ItemOf<Kind extends viewType> = Extract<PostContentItem, { type: Kind }>;

/** The two lists that every post form holds. */
export interface PostLists {
  mainContent: PostContentItem[];
  additionalContent: PostContentItem[];
}

/** How a post changes when one of its lists does. */
export const inList =
  (name: keyof PostLists, next: (items: PostContentItem[]) => PostContentItem[]) =>
  <Post extends PostLists>(post: Post): Post => ({ ...post, [name]: next(post[name]) });

export const withoutItem = (items: Items, { id }: PostContentItem) => items.filter((item) => item.id !== id);

/** `change` gets the item as the list now holds it, which may be newer than `target`. */
export function withChangedItem<Item extends PostContentItem>(
  items: Items,
  target: Item,
  change: (value: Item["value"]) => Item["value"],
): PostContentItem[] {
  const isTarget = (item: PostContentItem): item is Item => item.id === target.id;
  return items.map((item) => (isTarget(item) ? { ...item, value: change(item.value) } : item));
}

/** Swaps an item with the one before or after it, if there is one. */
export function withMovedItem(items: Items, { id }: PostContentItem, step: -1 | 1): PostContentItem[] {
  const from = items.findIndex((item) => item.id === id);
  const [moved, neighbour] = [items[from], items[from + step]];
  return items.map((item) => (item === moved ? neighbour : item === neighbour ? moved : item) ?? item);
}

/** Replaces one picture of a gallery, or removes it. A gallery goes with its last picture. */
export function withPicture(items: Items, gallery: ItemOf<viewType.IMAGE>, position: number, path?: string) {
  return withChangedItem(items, gallery, (pictures) =>
    pictures.flatMap((picture, index) => (index === position ? (path ?? []) : picture)),
  ).filter((item) => item.type !== viewType.IMAGE || item.value.length > 0);
}
