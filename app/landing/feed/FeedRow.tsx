/*
 * Draws one feed post as a card inside its banner wrapper and turns the presses on it into
 * navigation or post actions. The comment button and the card press share one opener for the
 * details screen: the first calls it directly, the second hands it to `openPost`. The row is
 * memoised, so it is drawn again only when `post` or one of the two callbacks changes identity.
 */
import { memo } from "react";
import { NavigationService } from "@/navigation/NavigationService";
import type { FeedPost } from "@/posts/feed/banners/placeBanners";
import { WithBanners } from "@/posts/feed/banners/WithBanners";
import { offerChatWithAuthor } from "@/posts/model/actions/offerChatWithAuthor";
import { openPost, openPostVideo } from "@/posts/model/actions/openPost";
import { showPostMenu } from "@/posts/model/actions/postMenu";
import { viewType } from "@/posts/model/content/PostContentItem";
import { PostCard } from "@/posts/model/PostCard";

interface FeedRowProps {
  post: FeedPost;
  onDeleteEnded(): void;
  setVisibleBanner(groupIndex: number, visibleIndex: number): void;
}

/** One post of the home feed, with its banners. */
export const FeedRow = memo(function FeedRow({ post, onDeleteEnded, setVisibleBanner }: FeedRowProps) {
  const { cmntId, postId, communityInfo } = post;
  const openDetails = () =>
    NavigationService.navigate("PostDetails", {
      cmntID: cmntId,
      postID: postId,
      postInfo: post,
      from: "Home",
    });
  const openFeedPost = () => openPost(post, openDetails);
  // A post without `communityInfo` makes this press do nothing.
  const openCommunity = () =>
    communityInfo &&
    NavigationService.push("CommunityHome", { cmntInfo: communityInfo, logo: communityInfo.logo });

  // A pressed video goes to `openPostVideo` together with its value; any other media type opens
  // the post just as a press on the card does.
  return (
    <WithBanners post={post} setVisibleBanner={setVisibleBanner}>
      <PostCard
        postInfo={post}
        onPressPost={openFeedPost}
        onPressActionComment={openDetails}
        onPressCommunity={openCommunity}
        onPressCreatorName={() => offerChatWithAuthor(post)}
        onPressMoreButton={() => showPostMenu(post, { onDeleteEnded })}
        onPressMedia={(...[type, value]) =>
          type === viewType.VIDEO ? openPostVideo(post, value) : openFeedPost()
        }
      />
    </WithBanners>
  );
});
