/*
 * Draws a composed post before it is published, in one of two layouts chosen by post type. A short
 * post is shown by the ordinary post card, fed with a temporary record made from the draft and the
 * current user. An article is laid out here directly, with its cover first and its further
 * sections below.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AppSession } from "@/core/AppSession";
import { getCurrentUTCDateString } from "@/core/dates/timestamps";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { getUserFirstName } from "@/core/user/currentUser";
import type { ComposedPost } from "@/posts/composer/ComposedPost";
import { isArticle } from "@/posts/composer/newPostType";
import { SeparatorBar } from "@/posts/composer/SeparatorBar";
import { PostAdditionalContentPreview } from "@/posts/details/PostAdditionalContentPreview";
import type { PostBean } from "@/posts/model/PostBean";
import { PostCard } from "@/posts/model/PostCard";
import { PostMainContentView } from "@/posts/model/PostMainContentView";

/** The post as its readers will see it. */
export function PostPreview({ post }: { post: ComposedPost }) {
  return isArticle(post.postType) ? <ArticlePreview post={post} /> : <CardPreview post={post} />;
}

/**
 * The card expects a stored post, so the fields that a draft lacks, such as author and date, are
 * filled in from the session and the clock.
 */
function CardPreview({ post }: { post: ComposedPost }) {
  // The initialiser runs only on the first render, which keeps the creation date from moving with
  // each redraw. Title and description are taken at that moment too, whereas the main content
  // below is read from the prop on every render.
  const [postInfo] = useState<PostBean>(() => ({
    postTitle: post.postTitle,
    postDesc: post.postDescription,
    createDt: getCurrentUTCDateString(),
    displayName: getUserFirstName(),
    avatar: AppSession.getInstance().userInfo?.avatar ?? undefined,
  }));
  return <PostCard isPreview postInfo={postInfo} mainContentData={post.mainContent} />;
}

/**
 * The end bar is drawn in every case, the "Read more below" bar only with additional content: an
 * article with no sections shows one bar, an article with two sections shows both.
 */
function ArticlePreview({ post }: { post: ComposedPost }) {
  return (
    <>
      <View style={styles.cover}>
        <View style={styles.texts}>
          <AppText font="bold" size={18}>
            {post.postTitle}
          </AppText>
          <AppText>{post.postDescription}</AppText>
        </View>
        <PostMainContentView mainContent={post.mainContent} />
      </View>
      {post.additionalContent.length > 0 && (
        <>
          <SeparatorBar text={translate("Read more below")} />
          <View style={styles.sections}>
            <PostAdditionalContentPreview addContent={post.additionalContent} />
          </View>
        </>
      )}
      <SeparatorBar text={translate("End of article")} />
    </>
  );
}

const inset = normalizePixel(14);

const styles = StyleSheet.create({
  cover: { paddingVertical: inset },
  texts: { gap: normalizePixel(8), paddingHorizontal: inset },
  sections: { padding: inset },
});
