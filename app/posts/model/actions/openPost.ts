import { asText } from "@/core/json";
import { navigateToWebScreen } from "@/core/links/webScreen";
import { callAPIUpdateCmntPostViewHistory } from "@/core/webService/commonCalls";
import type { PostBean } from "@/posts/model/PostBean";

const LINK_POST_TEXT_LIMIT = 250;

/** A link with no more to read than its card shows. */
export const isLinkPost = ({ additionalTextFlag, webUrl, postDesc = "" }: PostBean) =>
  !additionalTextFlag && Boolean(webUrl) && postDesc.length <= LINK_POST_TEXT_LIMIT;

/** A tap on a card. A link post counts a view and opens its page; any other goes to `openDetails`. */
export function openPost(post: PostBean, openDetails: () => void, community = post.communityInfo) {
  if (!isLinkPost(post)) return openDetails();
  if (post.postId !== undefined) callAPIUpdateCmntPostViewHistory(post.postId);
  const title = community?.cmntTitle ?? post.cmntTitle;
  void navigateToWebScreen({
    currentCommunityId: asText(community?.cmntId ?? post.cmntId),
    currentCommunityTitle: title ?? "",
    webUrl: post.webUrl,
    webUrlType: post.webUrlType,
    webTitle: title,
    isIgnoreWebBack: true,
  });
}

/** A tap on a post's video. */
export function openPostVideo(post: PostBean, video: string | { url: string }): void {
  void navigateToWebScreen({
    currentCommunityId: asText(post.communityInfo?.cmntId ?? post.cmntId),
    webUrl: typeof video === "string" ? video : video.url,
  });
}
