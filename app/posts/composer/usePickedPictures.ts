import { useEffect, useEffectEvent } from "react";
import type { PickedFile } from "@/platform/pickers/types";
import type { PostContentItem } from "@/posts/model/content/PostContentItem";
import type { PostLists } from "./itemLists";
import { keepWhilePicking, type PutPictures, takeLostPost } from "./lostPosts";

interface PostForm<Post extends PostLists> {
  /** What the post is for. */
  subject: string;
  /** Gives the whole post, with what is still being typed. */
  finishTyping(): Post;
  change(next: (post: Post) => Post): void;
  numbered(item: PostContentItem): PostContentItem;
  /** Starts from a post that was lost behind a picker. */
  takeUp(lost: Post): void;
}

/** Gives the way for a form's pictures into its post. The post outlives the picker even where the app does not. */
export function usePickedPictures<Post extends PostLists>(form: PostForm<Post>) {
  const takeUp = useEffectEvent((lost: Post) =>
    form.takeUp({
      ...lost,
      mainContent: lost.mainContent.map(form.numbered),
      additionalContent: lost.additionalContent.map(form.numbered),
    }),
  );
  const { subject } = form;
  useEffect(() => {
    void takeLostPost(subject).then((lost) => lost && takeUp(lost as Post));
  }, [subject]);

  return async (pick: () => Promise<PickedFile[]>, put: PutPictures<Post>) => {
    const paths = await keepWhilePicking(subject, form.finishTyping(), put, pick);
    if (paths.length > 0) form.change(put(paths));
  };
}
