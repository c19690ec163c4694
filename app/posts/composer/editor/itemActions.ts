/*
 * Builds the handlers for the items of one list, partly as props to spread onto the picture and
 * video components. They describe a change as a function of the list, so it applies to the items
 * as they are at that moment.
 */
import {
  type ItemOf,
  inList,
  type PostLists,
  withChangedItem,
  withoutItem,
  withPicture,
} from "@/posts/composer/itemLists";
import type { LinkMetadata, PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import type { Editor } from "./usePostEditor";

/** What the main content and the sections have in common: how an item is changed and removed. */
export function itemActions({ store, addPictures }: Editor, list: keyof PostLists) {
  const remove = (item: PostContentItem) => store.changeList(list, (items) => withoutItem(items, item));
  const change = <Item extends PostContentItem>(item: Item, next: (value: Item["value"]) => Item["value"]) =>
    store.changeList(list, (items) => withChangedItem(items, item, next));

  return {
    remove,
    change,

    galleryProps: (item: ItemOf<viewType.IMAGE>) => ({
      data: item,
      // Asks for one picture and hands addPictures the update to make with its path. Until that is
      // applied, the old picture stays.
      onEditImage: (position: number) =>
        addPictures(1, ([path]) => inList(list, (items) => withPicture(items, item, position, path))),
      onDeleteImage: (position: number) =>
        store.changeList(list, (items) => withPicture(items, item, position)),
    }),

    videoProps: (item: ItemOf<viewType.VIDEO>) => ({
      data: item,
      onPressDelete: () => remove(item),
      // A new address drops the old metadata. onDoneRetrieveMetaData fills it in later and keeps
      // the address.
      onEndEditing: (url: string) => change(item, () => ({ url, metadata: "" as const })),
      onDoneRetrieveMetaData: (metadata: LinkMetadata) => change(item, (video) => ({ ...video, metadata })),
    }),
  };
}
