/*
 * Holds what the rows of the post lists share: their props, the route params for a post's details,
 * and the press handlers of a card. A list's row supplies its menu and, if need be, its own way to
 * the details, and spreads the result onto its card.
 */
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { NavigationService } from "@/navigation/NavigationService";
import type { ShownPost } from "@/posts/details/ShownPost";
import { openPost, openPostVideo } from "@/posts/model/actions/openPost";
import { type PostMenuOptions, showPostMenu } from "@/posts/model/actions/postMenu";
import { viewType } from "@/posts/model/content/PostContentItem";
import type { MediaTap } from "@/posts/model/items/MediaTap";
import type { PostListActions } from "./usePostList";

export interface RowProps {
  post: ShownPost;
  actions: PostListActions;
  /** The one community that the list is about. */
  community?: CommunityInfoBean;
}

/**
 * from tells the details screen which list the post was opened from.
 */
export const detailsParams = (post: ShownPost, from: string) => ({
  postInfo: post,
  postID: post.postId,
  cmntID: post.cmntId,
  postStatus: post.postStatus,
  from,
});

/** What a card's presses do in a list. `menu` is asked when the menu opens. */
export function cardPresses(
  { post, actions, community }: RowProps,
  menu: () => Partial<PostMenuOptions>,
  openDetails = () => NavigationService.push("PostDetails", detailsParams(post, "CommunityHome")),
) {
  // openPost is handed openDetails and so decides whether the details open, while the comment
  // button goes there directly.
  const onPressPost = () => openPost(post, openDetails, community);
  return {
    onPressPost,
    onPressActionComment: openDetails,
    // The menu's options are spread last, so a list can replace the default refresh with its own
    // onDeleteEnded.
    onPressMoreButton: () => showPostMenu(post, { onDeleteEnded: actions.refresh, ...menu() }),
    onPressMedia: (...[type, value]: MediaTap) =>
      type === viewType.VIDEO ? openPostVideo(post, value) : onPressPost(),
  };
}
