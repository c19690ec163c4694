/*
 * Turns the state from usePostList into a PagedList of posts, adding the defaults that the post
 * lists share. With showsProgress on, a reload of a list already on screen is presented like the
 * loading of a further page, with the progress as its caption.
 */
import type { ReactElement } from "react";
import { StyleSheet } from "react-native";
import { PagedList } from "@/components/lists/PagedList";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import type { ShownPost } from "@/posts/details/ShownPost";
import { PostCardSkeleton } from "@/posts/model/PostCardSkeleton";
import { postChanges } from "@/posts/model/postChanges";
import type { PostListState } from "./usePostList";

/**
 * Callers pass the whole result of usePostList, or a copy with its list replaced, as PostListing
 * does for a search.
 */
interface PostListProps {
  posts: PostListState;
  renderPost(post: ShownPost): ReactElement;
  skeleton?: ReactElement;
  emptyText?: string;
  /** Shows the page count under a spinner while any page loads. */
  showsProgress?: boolean;
  /**
   * Without a value this stays undefined and PagedList decides.
   */
  pullToRefresh?: boolean;
}

/** The view of every list that `usePostList` loads. */
export function PostList({
  posts: { list, progress },
  renderPost,
  skeleton = <PostCardSkeleton />,
  emptyText = translate("No list available"),
  showsProgress,
  pullToRefresh,
}: PostListProps) {
  // The first load is left out because isLoaded is still false then. On a later reload both flags
  // are true, so the spinner shows and the empty text is held back until the answer is in.
  const isInProgress = Boolean(showsProgress) && list.isLoaded && list.isLoading;
  return (
    <PagedList
      testID="post-list"
      list={{ ...list, isLoadingMore: list.isLoadingMore || isInProgress }}
      renderItem={renderPost}
      isRowGone={postChanges.isGone}
      skeleton={skeleton}
      empty={isInProgress ? undefined : emptyText}
      loadingCaption={showsProgress ? progress : undefined}
      pullToRefresh={pullToRefresh}
      initialNumToRender={2}
      maxToRenderPerBatch={3}
      windowSize={7}
      showsVerticalScrollIndicator={false}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { backgroundColor: Palette.color.COLOR_PALE_GREY } });
