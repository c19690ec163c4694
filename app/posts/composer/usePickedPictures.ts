import { useEffect, useEffectEvent, useState } from "react";
import { useIsMounted } from "@/components/hooks/useIsMounted";
import type { PickedFile } from "@/platform/pickers/types";
import type { PostContentItem } from "@/posts/model/content/PostContentItem";
import type { PostLists } from "./itemLists";
import { keepWhilePicking, offerLostPost, type PutPictures } from "./lostPosts";

interface PostForm<Post extends PostLists> {
  /** What the post is for. */
  subject: string;
  /** As it is drawn. */
  post: Post;
  /** Gives the whole post, with what is still being typed. */
  finishTyping(): Post;
  change(next: (post: Post) => Post): void;
  numbered(item: PostContentItem): PostContentItem;
  /** Starts from a post that was lost behind a picker. */
  takeUp(lost: Post): void;
}

/** Gives the way for a form's pictures into its post. The post outlives the picker even where the app does not. */
export function usePickedPictures<Post extends PostLists>(form: PostForm<Post>) {
  const { subject, post } = form;
  const [untouched] = useState(post);
  const isOpen = useIsMounted();
  const takeUp = useEffectEvent((lost: Post) => {
    // It can come late, and stays for the next form rather than replace what the member has begun.
    if (!isOpen() || post !== untouched) return false;
    form.takeUp({
      ...lost,
      mainContent: lost.mainContent.map(form.numbered),
      additionalContent: lost.additionalContent.map(form.numbered),
    });
    return true;
  });
  useEffect(() => {
    void offerLostPost(subject, (lost) => takeUp(lost as Post));
  }, [subject]);

  return async (pick: () => Promise<PickedFile[]>, put: PutPictures<Post>) => {
    const paths = await keepWhilePicking({ subject, isOpen }, form.finishTyping(), put, pick);
    if (paths.length > 0) form.change(put(paths));
  };
}
