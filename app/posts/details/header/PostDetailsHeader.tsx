/*
 * Draws a post at the top of its details screen: author, title, description, main media, further
 * sections, and the reactions line once the post is approved. The post is read into media and
 * sections here, and a tap on either comes back to one handler, which opens the picture viewer, a
 * web screen or the map depending on the type. Reactions are passed through to `ReactionsLine` and
 * do not concern the content.
 */
import { memo, useCallback, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { HtmlView } from "@/components/html/HtmlView";
import { usePictureViewer } from "@/components/pictureViewer/usePictureViewer";
import { asText } from "@/core/json";
import { openMapLink } from "@/core/links/openMapLink";
import { navigateToWebScreen, type WebScreenRequest } from "@/core/links/webScreen";
import { normalizePixel } from "@/core/look/metrics";
import { PostAdditionalContentPreview } from "@/posts/details/PostAdditionalContentPreview";
import { imageUri } from "@/posts/model/content/imageReference";
import { viewType } from "@/posts/model/content/PostContentItem";
import { readAdditionalContent, readMainContent } from "@/posts/model/content/postContent";
import type { OnTapMedia } from "@/posts/model/items/MediaTap";
import { CommunityPostStatusType, type PostBean } from "@/posts/model/PostBean";
import { PostMainContentView } from "@/posts/model/PostMainContentView";
import { AuthorLine } from "./AuthorLine";
import { ReactionsLine, type ReactionsLineProps } from "./ReactionsLine";

/** The post itself on its details screen. It opens media; likes go to its owner. */
export function PostDetailsHeader(props: ReactionsLineProps) {
  const { postInfo, cmntInfo } = props;
  return (
    <View role="article">
      <PostContent post={postInfo} communityTitle={cmntInfo?.cmntTitle ?? ""} />
      {postInfo.postStatus === CommunityPostStatusType.APPROVED && <ReactionsLine {...props} />}
    </View>
  );
}

/**
 * Only what the content needs, so that the memo below is not upset by the other props of the
 * header.
 */
interface PostContentProps {
  post: PostBean;
  /**
   * A plain string from `cmntInfo` rather than the whole object, which may be replaced without its
   * title changing.
   */
  communityTitle: CommunityInfoBean["cmntTitle"];
}

/**
 * Skips drawing as long as the post is the same object and the title is equal, which spares the
 * HTML and the media when only the reactions change.
 */
const PostContent = memo(({ post, communityTitle }: PostContentProps) => {
  const { cmntId, cmntTitle } = post;
  // Both readings depend on the identity of the post, so a post altered in place would keep its
  // old content; a change needs a new object.
  const mainContent = useMemo(() => readMainContent(post), [post]);
  const sections = useMemo(() => readAdditionalContent(post), [post]);
  const { openViewer, viewer } = usePictureViewer();

  // The arguments are taken as one tuple, which lets the check of `type` narrow `value` to the
  // matching shape in each case.
  const openMedia = useCallback<OnTapMedia>(
    (...[type, value]) => {
      // The community fields follow the spread and therefore win over any of the same name in
      // `page`. They come from the post itself, unlike `communityTitle`.
      const openPage = (page: WebScreenRequest) =>
        navigateToWebScreen({
          ...page,
          currentCommunityId: asText(cmntId),
          currentCommunityTitle: cmntTitle,
          isIgnoreWebBack: true,
        });
      switch (type) {
        case viewType.IMAGE:
          // The viewer gets all pictures of the tapped item, not just one, together with the
          // item's key.
          return openViewer(value.value.map(imageUri), value.key);
        case viewType.VIDEO:
          return openPage({ webUrl: value });
        case viewType.WEB: {
          // The type arrives either as an object with an id or as the bare value; the web screen
          // gets the bare one in both cases.
          const webUrlType = typeof value.type === "object" ? value.type.id : value.type;
          return openPage({ webUrl: value.url, webTitle: communityTitle, webUrlType });
        }
        case viewType.LOCATION:
          return openMapLink(value);
      }
    },
    [cmntId, cmntTitle, communityTitle, openViewer],
  );

  // Title and description share a padded block with the author, while the main media stands
  // outside it and so reaches the edges. Without further sections their block is left out
  // entirely, as its top padding would otherwise show as a gap.
  return (
    <View style={styles.content}>
      <View style={styles.texts}>
        <AuthorLine post={post} />
        <HtmlView html={post.postTitle} bold size={20} />
        <HtmlView html={post.postDesc} />
      </View>
      <PostMainContentView mainContent={mainContent} onTapMedia={openMedia} />
      {sections.length > 0 && (
        <View style={styles.texts}>
          <PostAdditionalContentPreview addContent={sections} onTapMedia={openMedia} />
        </View>
      )}
      {viewer}
    </View>
  );
});

const inset = normalizePixel(14);

const styles = StyleSheet.create({
  content: { paddingBottom: normalizePixel(10) },
  texts: { gap: normalizePixel(10), paddingTop: inset, paddingHorizontal: inset },
});
