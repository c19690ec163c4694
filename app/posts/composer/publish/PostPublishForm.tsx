/*
 * Shows the target community and a preview of the post, and does the publishing when its parent
 * asks for it. The button sits in the parent's header, so the action is exposed through a ref
 * handle instead of being drawn here. A press checks the required texts, hands the job to a
 * writer, builds the request body when the writer calls for it, and closes the screens when it is
 * done.
 */
import { Image } from "expo-image";
import { type Ref, useImperativeHandle, useState } from "react";
import { ScrollView, StyleSheet } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { getInitials } from "@/core/text/getInitials";
import { checkRequiredTexts } from "@/posts/composer/ComposedPost";
import { isArticle } from "@/posts/composer/newPostType";
import { communityPath, PostTarget } from "@/posts/composer/PostTarget";
import type { PublishParams } from "@/posts/composer/routes";
import { SeparatorBar } from "@/posts/composer/SeparatorBar";
import { createPostData } from "@/posts/composer/write/createPostData";
import { createPostWriter } from "@/posts/composer/write/postWriter";
import type { PostBean } from "@/posts/model/PostBean";
import { PostPreview } from "./PostPreview";

/**
 * What a parent screen may call on the mounted form.
 */
export interface PostPublishHandle {
  onActionPost(): void;
}

interface PostPublishFormProps {
  ref: Ref<PostPublishHandle>;
  post: PublishParams;
  communityInfo: CommunityItem;
  /** The stored post or draft that is being edited. */
  postInfo?: PostBean;
  /** Without it the community cannot be changed. */
  communityBack?(): void;
}

/** The last step of writing: where the post goes and how it will look. */
export function PostPublishForm({
  ref,
  post,
  communityInfo: community,
  postInfo,
  communityBack,
}: PostPublishFormProps) {
  // The function itself is passed, not its result, so React calls it once and the same writer
  // serves every render of this form.
  const [writer] = useState(createPostWriter);
  const ownScreen = useOwnScreen();
  // No dependency list is given, so the handle is renewed after each render and a press works with
  // the current community and post.
  useImperativeHandle(ref, () => ({
    onActionPost() {
      // Articles and short posts are checked by different rules; a failed check ends the press
      // before anything is sent.
      if (!checkRequiredTexts(post, isArticle(post.postType))) return;
      void writer.publish({
        community,
        pinPost: post.pinPost,
        // Evaluated only when the writer sends, so link previews that arrived while this screen
        // was open are still included. Without `latest` the post from the route is used. The
        // writer decides the push flag.
        send: (pushFlag) => createPostData(post.latest?.() ?? post, { community, postInfo, pushFlag }),
        // With the editor under it.
        onDone: () => ownScreen.close(2),
      });
    },
  }));

  // The community path is shown only from two breadcrumbs up: a list of one, or none at all, gives
  // no path. A community without a title gets the fixed initials.
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <PostTarget
        community={community}
        label={translate("Post to")}
        initials={community.cmntTitle ? getInitials(community.cmntTitle) : "ZR"}
        avatarSize={35}
        path={(community.breadcrumbList?.length ?? 0) > 1 ? communityPath(community) : ""}
        communityBack={communityBack}
      >
        {post.pinPost && (
          <Image
            accessibilityLabel={translate("Pinned post")}
            source={AppImages.icon_pin_select.img}
            contentFit="contain"
            style={styles.pin}
          />
        )}
      </PostTarget>
      <SeparatorBar text={translate("Preview Post")} />
      <PostPreview post={post} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  pin: { width: normalizePixel(24), height: normalizePixel(24) },
});
