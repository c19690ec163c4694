import { memo, useMemo } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { getMediaURL } from "@/core/files/mediaURL";
import { FileUploadServletCateogry } from "@/core/files/upload";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { ClippedHtml } from "./ClippedHtml";
import { ArticleBar } from "./card/ArticleBar";
import { BylineHeader } from "./card/BylineHeader";
import { CardTitle } from "./card/CardTitle";
import { dateLine } from "./card/dateLine";
import { PostCardFooter } from "./card/PostCardFooter";
import { usePostReactions } from "./card/usePostReactions";
import { postComment } from "./comments/api";
import { CommentInputBar } from "./comments/CommentInputBar";
import { useCommentComposer } from "./comments/useCommentComposer";
import type { PostContentItem } from "./content/PostContentItem";
import { readMainContent } from "./content/postContent";
import type { OnTapMedia } from "./items/MediaTap";
import { processSinglePostListMedia } from "./mediaSplit";
import type { PostBean } from "./PostBean";
import { PostMainContentView } from "./PostMainContentView";

interface PostCardProps {
  /** Texts, dates, author, media and counts. */
  postInfo: PostBean;
  /** The post's own by default. Without any, likes and comments are allowed. */
  communityInfo?: CommunityItem;
  /** Shown in place of the stored media, for a post that is not stored yet. */
  mainContentData?: readonly PostContentItem[];
  /** No header, and a footer and comment bar that take no touches. */
  isPreview?: boolean;
  hideHamburgerButton?: boolean;
  onPressPost?(): void;
  /** Owners answer with `showPostMenu`. */
  onPressMoreButton?(): void;
  onPressCommunity?(): void;
  /** Without it a press on the author is a press on the post. */
  onPressCreatorName?(): void;
  onPressActionComment?(): void;
  onPressMedia?: OnTapMedia;
}

/** A post in a feed. It sends likes and comments itself and hands every other press to its owner. */
export const PostCard = memo((props: PostCardProps) => {
  const { postInfo, mainContentData, isPreview, onPressPost } = props;
  const post = useMemo(() => processSinglePostListMedia(postInfo), [postInfo]);
  const mainContent = useMemo(() => mainContentData ?? readMainContent(post), [mainContentData, post]);
  const community = props.communityInfo ?? post.communityInfo;
  const commentDisabled = community ? community.allowComment !== "Y" : false;

  const reactions = usePostReactions(postInfo);
  const composer = useCommentComposer({
    row: String(post.postId),
    category: FileUploadServletCateogry.POST_COMMENT_ATTACHMENT,
    send: (comment) => postComment(post.postId, comment),
  });

  return (
    <View role="article" style={styles.card}>
      {/* Not one element for screen readers, which would lose the controls inside it. */}
      <Pressable accessible={false} onPress={() => onPressPost?.()}>
        <View style={styles.texts}>
          {!isPreview && (
            <BylineHeader
              name={community?.cmntTitle}
              picture={getMediaURL(community?.logo)}
              date={dateLine({ postDate: post.createDt, modifyDate: post.modifyDt }, community)}
              pinned={post.top === 1}
              onPressName={props.onPressCommunity}
              onPressMore={props.hideHamburgerButton ? undefined : () => props.onPressMoreButton?.()}
            />
          )}
          <CardTitle title={post.postTitle} />
          {post.postDesc ? <ClippedHtml html={post.postDesc} /> : null}
        </View>
        <PostMainContentView mainContent={mainContent} onTapMedia={props.onPressMedia} />
        {post.additionalTextFlag ? <ArticleBar /> : null}
        <View style={isPreview && styles.inert}>
          <PostCardFooter
            liked={reactions.liked}
            likeCount={reactions.likeCount}
            likeDisabled={community ? community.allowLike !== "Y" : false}
            commentCount={reactions.commentCount}
            commentDisabled={commentDisabled}
            authorName={post.displayName}
            authorPicture={getMediaURL(post.avatar)}
            onPressLike={reactions.toggleLike}
            onPressComment={props.onPressActionComment}
            onPressAuthor={props.onPressCreatorName ?? onPressPost}
          />
        </View>
      </Pressable>
      {!commentDisabled && (
        <View style={isPreview && styles.inert}>
          <CommentInputBar {...composer} />
        </View>
      )}
    </View>
  );
});

const inset = normalizePixel(14);

const styles = StyleSheet.create({
  card: { marginBottom: normalizePixel(10), backgroundColor: Palette.color.COLOR_WHITE },
  texts: { gap: normalizePixel(8), paddingTop: inset, paddingHorizontal: inset },
  inert: { pointerEvents: "none" },
});
