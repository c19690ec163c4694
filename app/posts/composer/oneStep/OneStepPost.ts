import { type PushFlag, sendPost, uploadPostPicture } from "@/posts/composer/write/api";
import { writeMediaMarkup } from "@/posts/model/content/mediaMarkup";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { toStoredItems } from "@/posts/model/content/postContent";
import { writeSectionMarkup } from "@/posts/model/content/sectionMarkup";

/** What the one-step form holds. */
export interface OneStepPost {
  postTitle: string;
  postDescription: string;
  pinPost: boolean;
  /** At most one medium. */
  mainContent: PostContentItem[];
  /** The text of the one input that stands in for an empty `additionalContent`. */
  freeText: string;
  additionalContent: PostContentItem[];
  /** The last one chosen. It is sent even when the website has since been replaced. */
  linkTypeId: string;
}

export const BLANK_POST: OneStepPost = {
  postTitle: "",
  postDescription: "",
  pinPost: false,
  mainContent: [],
  freeText: "",
  additionalContent: [],
  linkTypeId: "",
};

export const freeTextEntries = ({ freeText }: OneStepPost): PostContentItem[] =>
  freeText === "" ? [] : [{ type: viewType.TEXT, value: freeText }];

const upload = (path: string) => uploadPostPicture(path, "image/jpeg");

/** This form writes the two markup forms only: no JSON form and no post type. */
export async function sendOneStepPost(
  post: OneStepPost,
  { cmntId, pushFlag, isDraft }: { cmntId?: number; pushFlag: PushFlag; isDraft: boolean },
) {
  const main = await toStoredItems(post.mainContent, upload);
  const entries = await toStoredItems([...freeTextEntries(post), ...post.additionalContent], upload);
  const { desc, webUrl, webUrlCaption } = writeMediaMarkup(main, post.postDescription);
  return sendPost(
    {
      webUrl,
      webUrlCaption,
      webUrlType: post.linkTypeId,
      cmntId,
      additionalText: writeSectionMarkup(entries),
      pushFlag,
      top: post.pinPost ? 1 : 0,
      desc,
      title: post.postTitle,
    },
    isDraft,
  );
}
