/*
 * Shows one post above its comment thread, from the details state its caller hands in. The post's
 * load drives the rest: loadCount enables the comments, and a failed load appears in place of the
 * comment list with a retry for the post. Approving and rejecting are both given leave from the
 * same state. The likers are fetched only when the header reports a tap on the likes.
 */
import { StyleSheet, View } from "react-native";
import { PeopleListSheet } from "@/community/model/PeopleListSheet";
import { usePeopleSheet } from "@/community/model/usePeopleSheet";
import { CommunityBreadcrumbs } from "@/community/model/widgets/CommunityBreadcrumbs";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { useOneAtATime } from "@/components/hooks/useOneAtATime";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { isOwnPost } from "@/posts/model/actions/postRights";
import { CommunityPostStatusType } from "@/posts/model/PostBean";
import { commentChanges } from "@/posts/model/postChanges";
import { listLikers } from "./api";
import { CommentThread } from "./comments/CommentThread";
import { postCommentSource } from "./comments/postCommentSource";
import { useCommentThread } from "./comments/useCommentThread";
import { PostDetailsHeader } from "./header/PostDetailsHeader";
import { breadcrumbsOf } from "./heldPost";
import { approvePost, askToRejectPost } from "./prompts";
import type { PostDetailsState } from "./usePostDetails";

const { APPROVED, PENDING, REJECT } = CommunityPostStatusType;

interface PostDetailsBodyProps {
  details: PostDetailsState;
  from?: string;
  isAdmin?: boolean;
}

/** One post with its comments, and below them the composer or a moderator's buttons. */
export function PostDetailsBody({ details, from, isAdmin }: PostDetailsBodyProps) {
  const { post, status, loadCount, leave } = details;
  const likers = usePeopleSheet();
  // The thread stays disabled while loadCount is 0. Each later load changes query, which ties the
  // comments to that load of the post and not to an earlier one.
  const thread = useCommentThread(postCommentSource(post), {
    enabled: loadCount > 0,
    query: loadCount,
    // Passed as a function, so the thread reads the time of the latest comment write when it asks
    // and not the one known at this render.
    changedAt: () => commentChanges.writtenAt(post.postId),
    isHostBusy: details.isBookmarking,
  });

  // Keeps a second tap from sending the verdict again while the first is under way. Its button
  // shows only to an admin, on a pending post that is someone else's.
  const approve = useOneAtATime(() => approvePost(post, leave));

  const header = (
    <View style={styles.header}>
      <View style={styles.path}>
        <CommunityBreadcrumbs communityTitles={breadcrumbsOf(details)} isFrom={from} />
      </View>
      {status === REJECT && (
        <View style={styles.rejection}>
          <AppText font="bold" color="red">{`${translate("Reject Reason")} :`}</AppText>
          <AppText font="italic" color="red">
            {post.remark}
          </AppText>
        </View>
      )}
      <PostDetailsHeader
        postInfo={post}
        cmntInfo={details.community}
        onTapLike={() => likers.openModal(() => listLikers(post.postId))}
      />
    </View>
  );

  // The comments wait for the post.
  const failedList = { ...thread.list, hasFailed: true, retry: details.tryAgain };
  // When the post fails to load, the thread gets a list whose retry loads the post again, as the
  // comments depend on it. The header is left out while the details are blank, and the skeleton is
  // hidden when the details count as loaded though loadCount is still 0.
  return (
    <>
      <CommentThread
        thread={details.hasFailed ? { ...thread, list: failedList } : thread}
        header={details.isBlank ? undefined : header}
        allowComment={details.allowComment}
        isPublished={status === APPROVED}
        hideSkeleton={details.isLoaded && loadCount === 0}
      />
      {status === PENDING && isAdmin && !isOwnPost(post) && (
        <View style={styles.verdicts}>
          <ThemedButton
            title={translate("Approve")}
            onPress={approve}
            style={{ viewStyle: styles.verdict }}
          />
          <ThemedButton
            title={translate("Reject")}
            onPress={() => askToRejectPost(post, leave)}
            style={{ viewStyle: [styles.verdict, styles.reject], textStyle: styles.rejectText }}
          />
        </View>
      )}
      <PeopleListSheet {...likers.sheet} likeCount={post.likes ?? null} />
    </>
  );
}

const { COLOR_WHITE, COLOR_BLACK, COLOR_BORDER_LIGHT_GREY } = Palette.color;
const inset = normalizePixel(14);

/**
 * The two verdict buttons take 42% each, which leaves 16% of the row for space-evenly to split
 * into three gaps of about 5.3%.
 */
const styles = StyleSheet.create({
  header: { borderBottomWidth: 1, borderColor: COLOR_BORDER_LIGHT_GREY, backgroundColor: COLOR_WHITE },
  path: { paddingHorizontal: inset, paddingTop: normalizePixel(4) },
  rejection: {
    gap: normalizePixel(2),
    marginHorizontal: inset,
    marginTop: inset,
    padding: normalizePixel(12),
    borderRadius: normalizePixel(8),
    backgroundColor: "rgba(255, 0, 0, 0.05)",
  },
  verdicts: {
    flexDirection: "row",
    justifyContent: "space-evenly",
    paddingVertical: inset,
    backgroundColor: COLOR_WHITE,
  },
  verdict: { width: "42%" },
  reject: { borderColor: COLOR_BORDER_LIGHT_GREY, backgroundColor: COLOR_BORDER_LIGHT_GREY },
  rejectText: { color: COLOR_BLACK },
});
