import { showAlert } from "@/core/alerts";
import type { PostContentItem } from "@/posts/model/content/PostContentItem";
import type { NewPostType } from "./newPostType";

/** What the member has written. */
export interface ComposedPost {
  postType: NewPostType;
  postTitle: string;
  postDescription: string;
  mainContent: PostContentItem[];
  additionalContent: PostContentItem[];
  pinPost: boolean;
}

/** Alerts and gives false when a required text is empty. Blanks count as text. */
export function checkRequiredTexts(
  { postTitle, postDescription }: Pick<ComposedPost, "postTitle" | "postDescription">,
  needsTitle: boolean,
): boolean {
  if (postDescription !== "" && (!needsTitle || postTitle !== "")) return true;
  showAlert(needsTitle ? "Post title and post description are mandatory" : "Post description are mandatory");
  return false;
}
