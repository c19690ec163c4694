/*
 * Holds the post being edited and the ways to change it. Changes run through update, which works
 * out the next content from the current one, so that changes made in a row build on each other.
 */
import { createObservable } from "@/platform/support/listeners";
import { inList } from "@/posts/composer/itemLists";
import type { PostContentItem } from "@/posts/model/content/PostContentItem";
import type { EditorContent } from "./EditorContent";

/** Held outside React, so that a tap or a picker's late answer always finds the latest content. */
export function createEditorStore(initial: EditorContent) {
  const content = createObservable(initial);
  // With 2 main items and 1 additional one this starts at 2, and the next new item gets 3. That is
  // unique as long as the opening items use 0 to 2 across both lists.
  let lastId = initial.mainContent.length + initial.additionalContent.length - 1;

  const update = (next: (post: EditorContent) => EditorContent) => content.set(next(content.get()));

  return {
    get: content.get,
    subscribe: content.subscribe,
    update,
    change: (changes: Partial<EditorContent>) => update((post) => ({ ...post, ...changes })),
    // Gives a numbered copy and leaves adding it to a list to the caller.
    numbered: (item: PostContentItem): PostContentItem => ({ ...item, id: ++lastId }),
    changeList: (...change: Parameters<typeof inList>) => update(inList(...change)),
  };
}
