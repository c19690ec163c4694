import { AppImages } from "@/core/look/AppImages";
import { type NewPostType, newPostType } from "@/posts/composer/newPostType";
import type { RadioSelectionOption } from "./RadioSelectionItemView";

const { SHORT_POST, ARTICLE_POST } = newPostType;

/** The two post types as radio rows. Their texts are English in every language. */
export const postTypeOptions = (
  aboutShort: string,
  aboutArticle: string,
): RadioSelectionOption<NewPostType>[] => [
  { id: SHORT_POST, title: SHORT_POST, description: aboutShort, logo: AppImages.icon_short_post.img },
  { id: ARTICLE_POST, title: ARTICLE_POST, description: aboutArticle, logo: AppImages.icon_article_post.img },
];
