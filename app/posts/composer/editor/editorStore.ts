import { createObservable } from "@/platform/support/listeners";
import type { PostContentItem } from "@/posts/model/content/PostContentItem";
import type { EditorContent } from "./EditorContent";

type ListName = "mainContent" | "additionalContent";

/** Held outside React, so that a tap or a picker's late answer always finds the latest content. */
export function createEditorStore(initial: EditorContent) {
  const content = createObservable(initial);
  let lastId = initial.mainContent.length + initial.additionalContent.length - 1;

  const change = (changes: Partial<EditorContent>) => content.set({ ...content.get(), ...changes });

  return {
    get: content.get,
    subscribe: content.subscribe,
    change,
    numbered: (item: PostContentItem): PostContentItem => ({ ...item, id: ++lastId }),
    changeList: (name: ListName, next: (items: PostContentItem[]) => PostContentItem[]) =>
      change({ [name]: next(content.get()[name]) }),
  };
}

export type EditorStore = ReturnType<typeof createEditorStore>;
