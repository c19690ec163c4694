import type { ComposedPost } from "@/posts/composer/ComposedPost";
import { isArticle, type NewPostType, newPostType } from "@/posts/composer/newPostType";
import { readEditableContent } from "@/posts/model/content/postContent";
import type { PostBean } from "@/posts/model/PostBean";

export interface EditorContent extends ComposedPost {
  /** The link type whose picture the web link shows; "" for a plain page. */
  postURLSchemeId: string;
}

export const blankContent = (postType: NewPostType): EditorContent => ({
  postType,
  postTitle: "",
  postDescription: "",
  pinPost: false,
  mainContent: [],
  additionalContent: [],
  postURLSchemeId: "",
});

/** A stored post as the editor holds it. One without a type has a title, so it counts as an article. */
export const processEditPostMediaList = (post: PostBean): EditorContent => ({
  ...readEditableContent(post),
  postType: post.postType === "SHORT" ? newPostType.SHORT_POST : newPostType.ARTICLE_POST,
  postTitle: post.postTitle ?? "",
  pinPost: post.top === 1,
  postURLSchemeId: post.webUrlType ?? "",
});

/** A short post only hides its title and sections while it is edited. Here they are dropped. */
export function toComposedPost({ postURLSchemeId: _, ...post }: EditorContent): ComposedPost {
  return isArticle(post.postType) ? post : { ...post, postTitle: "", additionalContent: [] };
}

export const isBlank = (content: EditorContent) =>
  content.postDescription === "" &&
  content.mainContent.length === 0 &&
  content.additionalContent.length === 0 &&
  toComposedPost(content).postTitle === "";
