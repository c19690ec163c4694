/*
 * Shows a community's home page as one scrolling feed with the community header on top. One hook
 * supplies the page, its access state and the feed, and the screen chooses between the feed, a
 * notice that the community is gone, a retry button and placeholders. The rows on screen also go
 * to the view statistics, which return the callbacks the list and the banners need.
 */
import { StyleSheet, View } from "react-native";
import { FloatingChatbotButton } from "@/community/model/widgets/FloatingChatbotButton";
import { CommunityHeaderPlaceholder } from "@/community/model/widgets/placeholders";
import { AppText } from "@/components/AppText";
import { HeaderChatButton } from "@/components/buttons/HeaderChatButton";
import { TryAgain } from "@/components/buttons/TryAgain";
import { CommonStyles } from "@/components/CommonStyles";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { DrawingGuard } from "@/components/frames/DrawingGuard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { PagedList } from "@/components/lists/PagedList";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { WithBanners } from "@/posts/feed/banners/WithBanners";
import { useViewStatistics } from "@/posts/feed/statistics/useViewStatistics";
import { PostCardSkeleton } from "@/posts/model/PostCardSkeleton";
import { postChanges } from "@/posts/model/postChanges";
import { CommunityHeader } from "./CommunityHeader";
import { CommunityPostRow } from "./CommunityPostRow";
import { useCommunityHome } from "./useCommunityHome";

/**
 * Kept outside the component so that the button gets the same object at each render.
 */
const CHATBOT_AREA = { startTabBars: 2.5, top: 50, heightDivisor: 1.15 };

/**
 * Serves two routes. Only `route` is asked for, so the props of either one fit.
 */
export function CommunityHome({
  route,
}: Pick<ScreenProps<"CommunityHome"> | ScreenProps<"COMMUNITY">, "route">) {
  const { page, isOpen, isGone, feed } = useCommunityHome(route.params.cmntInfo);
  // Its rows are what is drawn, while `feed.posts` is looked up by the same index. Both must
  // therefore keep the same order; a row without a partner there is used itself.
  const { list } = feed;
  const { viewabilityConfigCallbackPairs, setVisibleBanner } = useViewStatistics(list.rows);
  const themeColor = useThemeColor();

  // The order of the cases matters. The gone notice also requires a failed load, so it has to be
  // tested before the plain failure, which would otherwise offer a retry for it. A feed that is
  // loaded while the community is not open, with no failure, stays on the placeholders. In the
  // feed, the empty text waits until a refresh is over, and the caption reads "2 / 5" for next
  // page 2 of 5. The chatbot button appears under the same condition as the feed.
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        goBack={NavigationService.goBack}
        rightContent={
          <View style={CommonStyles.headerEnd}>
            <HeaderChatButton />
          </View>
        }
        contentContainerStyle={styles.content}
      >
        {list.isLoaded && isOpen ? (
          <PagedList
            testID="community-feed"
            list={list}
            isRowGone={postChanges.isGone}
            ListHeaderComponent={
              <DrawingGuard subject={page.community}>
                <CommunityHeader page={page} />
              </DrawingGuard>
            }
            renderItem={(row, index) => (
              <WithBanners post={row} setVisibleBanner={setVisibleBanner}>
                <CommunityPostRow
                  // Placing banners copies a post, and a card takes a copy for fresh counts.
                  post={feed.posts[index] ?? row}
                  community={page.community}
                  role={page.role}
                  canShare={page.rights.canShare}
                  onDeleteEnded={list.refresh}
                />
              </WithBanners>
            )}
            empty={list.isRefreshing ? undefined : translate("No list available")}
            loadingCaption={feed.totalPages ? `${list.next} / ${feed.totalPages}` : undefined}
            viewabilityConfigCallbackPairs={viewabilityConfigCallbackPairs}
            initialNumToRender={2}
            maxToRenderPerBatch={3}
            windowSize={7}
            showsVerticalScrollIndicator={false}
          />
        ) : list.hasFailed && isGone ? (
          <AppText centered style={styles.gone}>
            {translate("This community is no longer available.")}
          </AppText>
        ) : list.hasFailed ? (
          <TryAgain onPress={list.retry} />
        ) : (
          <>
            <View style={styles.headerPlaceholder}>
              <CommunityHeaderPlaceholder />
            </View>
            <PostCardSkeleton />
          </>
        )}
      </ScreenContainer>
      {list.isLoaded && isOpen && (
        <FloatingChatbotButton community={page.community} color={themeColor} area={CHATBOT_AREA} />
      )}
    </AboveKeyboard>
  );
}

/**
 * The header placeholder repeats the real card's bottom margin of 10 and inset of 14, so the
 * content shifts less when the header replaces it.
 */
const styles = StyleSheet.create({
  gone: { padding: normalizePixel(16) },
  content: { paddingBottom: 0, backgroundColor: Palette.color.COLOR_PALE_GREY },
  headerPlaceholder: {
    marginBottom: normalizePixel(10),
    padding: normalizePixel(14),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
