/*
 * Renders one post of a community's feed as a card and joins the card's presses to the post
 * actions. Comments and media other than video lead straight to the details screen, while pressing
 * the post hands that same step to `openPost`. The menu is the one action that needs the reader's
 * standing, so the role and sharing right travel only there.
 */
import { memo } from "react";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { NavigationService } from "@/navigation/NavigationService";
import { offerChatWithAuthor } from "@/posts/model/actions/offerChatWithAuthor";
import { openPost, openPostVideo } from "@/posts/model/actions/openPost";
import { showPostMenu } from "@/posts/model/actions/postMenu";
import { viewType } from "@/posts/model/content/PostContentItem";
import type { PostBean } from "@/posts/model/PostBean";
import { PostCard } from "@/posts/model/PostCard";

interface CommunityPostRowProps {
  post: PostBean;
  community: CommunityItem;
  role?: string;
  canShare: boolean;
  onDeleteEnded(): void;
}

/**
 * `memo` skips a render only while all five props are the same values, so a parent that passes a
 * new `onDeleteEnded` each time undoes it.
 */
export const CommunityPostRow = memo(function CommunityPostRow({
  post,
  community,
  role,
  canShare,
  onDeleteEnded,
}: CommunityPostRowProps) {
  const openDetails = () =>
    NavigationService.push("PostDetails", {
      postInfo: post,
      postID: post.postId,
      cmntID: post.cmntId,
      postStatus: post.postStatus,
      from: "CommunityHome",
    });
  // Lays the page's role and sharing right over a copy of the record, so `canShare` false gives
  // "N" whatever the record says. `editorCommunity` stays the untouched record.
  const showMenu = () =>
    showPostMenu(post, {
      community: { ...community, role, allowShare: canShare ? "Y" : "N" },
      editorCommunity: community,
      onDeleteEnded,
    });

  return (
    <PostCard
      postInfo={post}
      communityInfo={community}
      onPressPost={() => openPost(post, openDetails, community)}
      onPressMoreButton={showMenu}
      onPressMedia={(...[type, value]) =>
        type === viewType.VIDEO ? openPostVideo(post, value) : openDetails()
      }
      onPressActionComment={openDetails}
      onPressCreatorName={() => offerChatWithAuthor(post)}
    />
  );
});
