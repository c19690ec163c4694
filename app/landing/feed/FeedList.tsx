import { type ReactElement, useCallback, useDeferredValue } from "react";
import { ActivityIndicator, type ListRenderItemInfo, StyleSheet, View } from "react-native";
import { TryAgain } from "@/components/buttons/TryAgain";
import { DrawingGuard } from "@/components/frames/DrawingGuard";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { RefreshControl } from "@/platform/lists/RefreshControl";
import type { FeedPost } from "@/posts/feed/banners/placeBanners";
import { useViewStatistics } from "@/posts/feed/statistics/useViewStatistics";
import { viewType } from "@/posts/model/content/PostContentItem";
import { readMainContent } from "@/posts/model/content/postContent";
import { PostCardSkeleton } from "@/posts/model/PostCardSkeleton";
import { postChanges } from "@/posts/model/postChanges";
import { FeedCarousel } from "./FeedCarousel";
import { FeedRow } from "./FeedRow";
import { useCarouselPlaces } from "./useCarouselPlaces";
import { useHomeFeed } from "./useHomeFeed";

/** What fills a screen below the header: a post with a picture, or two. */
function firstFrameOf(posts: FeedPost[]): FeedPost[] {
  const [first] = posts;
  const hasPicture = first && readMainContent(first).some(({ type }) => type === viewType.IMAGE);
  return posts.slice(0, hasPicture ? 1 : 2);
}

const keyOf = ({ postId }: FeedPost) => `HOMELIST_${postId}`;
// A view, as the list measures its empty state and a fragment cannot be measured.
const skeletons = (
  <View>
    <PostCardSkeleton />
    <PostCardSkeleton />
  </View>
);

export function FeedList({ header }: { header: ReactElement }) {
  const { list, posts, hasMore, isRunDry, pending, hasPageFailed, refresh, loadNextPage, onDeleteEnded } =
    useHomeFeed();
  const { viewabilityConfigCallbackPairs, setVisibleBanner } = useViewStatistics(posts);
  const { suggestedRow, trendingRow, closeCarousel } = useCarouselPlaces();
  const themeColor = useThemeColor();
  // The start shows what fits the screen, and builds the rest of the first batch behind it.
  const isFirstFrame = useDeferredValue(false, true);

  const renderItem = useCallback(
    ({ item, index }: ListRenderItemInfo<FeedPost>) => (
      <>
        <FeedRow post={item} onDeleteEnded={onDeleteEnded} setVisibleBanner={setVisibleBanner} />
        {index === suggestedRow && <FeedCarousel kind="suggested" onClose={closeCarousel} />}
        {index === trendingRow && <FeedCarousel kind="trending" onClose={closeCarousel} />}
      </>
    ),
    [onDeleteEnded, setVisibleBanner, suggestedRow, trendingRow, closeCarousel],
  );

  // A refresh can move a post to a later page. Only the whole feed tells that one has left it.
  const isWhole = !isFirstFrame && posts !== undefined && !hasMore && !pending;
  const isRowGone = (row: string) =>
    postChanges.isGone(row) || (isWhole && !posts?.some(({ postId }) => String(postId) === row));

  // It keeps its height, so that nothing jumps when a page begins to load or fails.
  const footer = (
    <View style={styles.footer}>
      {hasPageFailed ? (
        <TryAgain onPress={loadNextPage} />
      ) : (
        <ActivityIndicator
          accessibilityLabel={translate("Loading more")}
          aria-hidden={pending !== "nextPage"}
          animating={pending === "nextPage"}
          color={themeColor}
        />
      )}
    </View>
  );

  // Around the list alone: whatever an earlier build saved, the feed is asked for, and then drawn anew.
  return (
    <DrawingGuard subject={posts}>
      <BackToTopList
        ref={list}
        testID="home-feed"
        data={isFirstFrame && posts ? firstFrameOf(posts) : posts}
        keyExtractor={keyOf}
        isRowGone={isRowGone}
        renderItem={renderItem}
        ListHeaderComponent={header}
        ListEmptyComponent={pending === "refresh" ? skeletons : posts ? null : <TryAgain onPress={refresh} />}
        ListFooterComponent={hasMore ? footer : null}
        refreshControl={
          <RefreshControl
            refreshing={pending === "refresh"}
            onRefresh={refresh}
            tintColor={themeColor}
            colors={[themeColor]}
          />
        }
        // A page that failed waits for "Try Again", or the end of the feed would ask for it over and over.
        loadMore={isFirstFrame || hasPageFailed ? undefined : loadNextPage}
        canLoadMore={!isFirstFrame && hasMore && !isRunDry && !pending && !hasPageFailed}
        viewabilityConfigCallbackPairs={viewabilityConfigCallbackPairs}
        initialNumToRender={10}
        maxToRenderPerBatch={10}
        windowSize={21}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      />
    </DrawingGuard>
  );
}

const styles = StyleSheet.create({ footer: { justifyContent: "center", height: normalizePixel(60) } });
