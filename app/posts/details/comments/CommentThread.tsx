/*
 * Draws a comment thread as one paged list: the host's header and the order switch scroll with the
 * comments, and the composer stands below the list. It keeps no state of its own. Rows, order,
 * block list and composer come from `useCommentThread` by way of `thread`, and presses go back
 * through the functions in it.
 */
import { memo, type ReactElement } from "react";
import { StyleSheet, View } from "react-native";
import { ListRowPlaceholder } from "@/community/model/widgets/placeholders";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { DrawingGuard } from "@/components/frames/DrawingGuard";
import { Icon } from "@/components/Icon";
import { PagedList } from "@/components/lists/PagedList";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { CommentBean } from "@/posts/details/CommentBean";
import { CommentCard } from "@/posts/model/comments/CommentCard";
import { CommentInputBar } from "@/posts/model/comments/CommentInputBar";
import type { CommentThreadState } from "./useCommentThread";

/**
 * `isPublished` and `allowComment` work together: the composer needs both, whereas a published
 * thread that takes no comments still shows its order switch and its old comments.
 */
interface CommentThreadProps {
  thread: CommentThreadState;
  /** The post or event, above the order switch. */
  header: ReactElement | undefined;
  /** Shows the composer, and invites the first comment. */
  allowComment: boolean;
  /** False leaves out the order switch, the empty texts and the composer. */
  isPublished?: boolean;
  /** Ends the skeleton of a thread that will not be read. */
  hideSkeleton?: boolean;
}

/** A header with its comments, and the composer below. The screen keeps it above the keyboard. */
export function CommentThread({
  thread,
  header,
  allowComment,
  isPublished = true,
  hideSkeleton,
}: CommentThreadProps) {
  // These go to the rows one by one, because `thread` is a new object at each drawing and would
  // defeat the memo of `CommentRow`.
  const { list, blockList, actions } = thread;
  // With `hideSkeleton` the list gets a copy that claims to be loaded. The thread's own `isLoaded`
  // stays as it was, so the order switch still ignores presses until a page has really arrived.
  return (
    <>
      <PagedList
        testID="comment-thread"
        list={hideSkeleton ? { ...list, isLoaded: true } : list}
        renderItem={(comment) => <CommentRow comment={comment} blockList={blockList} actions={actions} />}
        ListHeaderComponent={
          <>
            <DrawingGuard>{header}</DrawingGuard>
            {isPublished && <OrderSwitch isLatestFirst={thread.isLatestFirst} onPress={thread.toggleOrder} />}
          </>
        }
        skeleton={<ListRowPlaceholder />}
        empty={isPublished ? <NoComments allowComment={allowComment} /> : undefined}
        initialNumToRender={2}
        maxToRenderPerBatch={3}
        removeClippedSubviews={false}
        showsVerticalScrollIndicator={false}
      />
      {isPublished && allowComment && <CommentInputBar {...thread.composer} />}
    </>
  );
}

type CommentRowProps = Pick<CommentThreadState, "blockList" | "actions"> & { comment: CommentBean };

/**
 * The memo compares the comment, the block list and the actions by identity, so a row is drawn
 * again only when one of them is replaced. The arrow functions for reporting and editing are made
 * in here for that reason: passed in from the list, they would be new each time. Deleting needs no
 * such wrapper, since the card gets the id separately.
 */
const CommentRow = memo(({ comment, blockList, actions }: CommentRowProps) => (
  <CommentCard
    commentId={comment.commentId ?? ""}
    comment={comment.comment}
    creator={comment.createBy}
    creatorDisplayName={comment.userId}
    userAvatar={getMediaURL(comment.avatar)}
    postDate={comment.createDt}
    attachment={getMediaURL(comment.attachment)}
    attachmentType={comment.attachmentType}
    attachmentFileName={comment.attachmentFileName}
    blockList={blockList}
    setBlockList={actions.setBlockList}
    reportAction={() => actions.report(comment)}
    handleEditComment={() => actions.edit(comment)}
    handleDeleteComment={actions.remove}
  />
));

/**
 * The label names the order now in use, not the one a press leads to.
 */
const OrderSwitch = ({ isLatestFirst, onPress }: { isLatestFirst: boolean; onPress(): void }) => (
  <Touchable onPress={onPress} style={styles.order}>
    <AppText font="bold" size={16}>
      {translate(isLatestFirst ? "Latest" : "Earliest")}
    </AppText>
    <Icon name="swap-vertical" size={18} />
  </Touchable>
);

/**
 * The text depends on whether a comment can be written: the invitation appears only together with
 * a composer, and otherwise its line stays empty.
 */
function NoComments({ allowComment }: { allowComment: boolean }) {
  const color = Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY;
  return (
    <View style={styles.empty}>
      <AppText font="bold" size={16} centered color={color}>
        {translate(allowComment ? "No Comments Yet" : "No Comments Available")}
      </AppText>
      <AppText centered color={color}>
        {allowComment ? translate("Be the first to comment.") : ""}
      </AppText>
    </View>
  );
}

/**
 * `alignSelf` keeps the order switch as wide as its label and icon, so the rest of that line does
 * not react to a press.
 */
const styles = StyleSheet.create({
  order: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: normalizePixel(6),
    padding: normalizePixel(14),
  },
  empty: { gap: normalizePixel(4), margin: normalizePixel(40) },
});
