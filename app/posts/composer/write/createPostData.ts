import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { needsPostApproval } from "@/community/model/standing";
import type { ComposedPost } from "@/posts/composer/ComposedPost";
import { isArticle } from "@/posts/composer/newPostType";
import { writeJsonForm } from "@/posts/model/content/jsonForm";
import { writeMediaMarkup } from "@/posts/model/content/mediaMarkup";
import { toStoredItems } from "@/posts/model/content/postContent";
import { writeSectionMarkup } from "@/posts/model/content/sectionMarkup";
import { CommunityPostStatusType, type PostBean } from "@/posts/model/PostBean";
import { type PostWriteRequest, type PushFlag, sendPost, uploadPostPicture } from "./api";

interface WriteOptions {
  community?: CommunityInfoBean;
  /** The stored post or draft that is being edited. */
  postInfo?: PostBean;
  pushFlag?: PushFlag;
  isDraft?: boolean;
}

const { SAVE, PENDING } = CommunityPostStatusType;

function caseFields(
  desc: string,
  title: string,
  { community = {}, postInfo = {}, isDraft }: WriteOptions,
): Partial<PostWriteRequest> {
  const { postId, postSaveId, postStatus } = postInfo;
  if (isDraft) return { desc, title, postStatus: SAVE, postSaveId };
  if (postStatus === SAVE) return { desc, title, postSaveId };
  if (!postId) return { desc, title };
  return {
    postDescription: desc,
    postTitle: title,
    postStatus: needsPostApproval(community) ? PENDING : postStatus,
    postId,
  };
}

/**
 * Uploads the post's local pictures, and then publishes it, changes it or keeps it as a draft. Gives
 * nothing when the server refuses the post. Rejects, before anything is written, when an upload fails.
 */
export async function createPostData(post: ComposedPost, options: WriteOptions) {
  const main = await toStoredItems(post.mainContent, uploadPostPicture);
  // Each stored form has its own copy of a section's picture.
  const jsonSections = await toStoredItems(post.additionalContent, uploadPostPicture);
  const markupSections = await toStoredItems(post.additionalContent, uploadPostPicture);
  const { desc, ...webLink } = writeMediaMarkup(main, post.postDescription);

  return sendPost(
    {
      ...webLink,
      cmntId: options.community?.cmntId,
      additionalText: writeSectionMarkup(markupSections),
      pushFlag: options.pushFlag ?? "0",
      top: post.pinPost ? 1 : 0,
      postType: isArticle(post.postType) ? "ARTICLE" : "SHORT",
      postDescExtra: writeJsonForm(main, jsonSections),
      ...caseFields(desc, post.postTitle, options),
    },
    options.isDraft ?? false,
  );
}
