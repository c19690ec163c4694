/*
 * Draws one group of banners as a pager, with a badge such as "2/5" when there is more than one.
 * The strip keeps the position last swiped to and works out the page to show from it on each
 * render. That one page drives the pager, the badge and the report to the caller, so the three
 * cannot disagree.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { HomeBanner } from "@/community/model/HomeBanner";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { NetPicture } from "@/components/NetPicture";
import { Pager } from "@/components/pager/Pager";
import { translate } from "@/core/i18n/translate";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/**
 * The height follows the screen width at 380 to 1038: a width of 519 gives 190.
 */
const size = { width: ScreenMetrics.screenWidth, height: (ScreenMetrics.screenWidth * 380) / 1038 };

interface BannerCarouselProps {
  bannerList?: readonly HomeBanner[];
  /** The group's place in the feed. Another group starts again at its first banner. */
  bannerIndex: number;
  onPressBanner?(banner: HomeBanner): void;
  /** Told the position on screen: at first, and after each swipe. */
  onVisibleIndex?(visibleIndex: number): void;
}

/** One group of banners, swiped one at a time across the whole width. */
export function BannerCarousel(props: BannerCarouselProps) {
  // A changed key makes React mount a new strip, which sets the position back to 0. A refreshed
  // list under the same index keeps its place.
  return <BannerStrip key={props.bannerIndex} {...props} />;
}

function BannerStrip({ bannerList = [], onPressBanner, onVisibleIndex }: BannerCarouselProps) {
  // Not corrected when the list shrinks. After swiping to 4, a list of three shows page 2; an
  // empty list gives -1, which is raised to 0.
  const [swipedTo, setSwipedTo] = useState(0);
  // A refresh can shorten the group.
  const page = Math.max(0, Math.min(swipedTo, bannerList.length - 1));

  // Calls the newest callback without being a dependency of the effect. A caller may pass a new
  // function on each render, and that must not cause another report.
  const report = useEffectEvent((visibleIndex: number) => onVisibleIndex?.(visibleIndex));
  useEffect(() => {
    report(page);
  }, [page]);

  function renderPage(index: number) {
    // An index beyond the list finds no banner, and the page then draws nothing.
    const banner = bannerList[index];
    return (
      banner && (
        <Touchable label={`${translate("Banner")} ${index + 1}`} onPress={() => onPressBanner?.(banner)}>
          <NetPicture draggable={false} source={banner.imageURL} contentFit="contain" style={size} />
        </Touchable>
      )
    );
  }

  return (
    <View style={styles.strip}>
      <Pager
        count={bannerList.length}
        page={page}
        width={size.width}
        drawDistance={3}
        onPageChange={setSwipedTo}
        renderPage={renderPage}
      />
      {bannerList.length > 1 && (
        <View style={styles.badge}>
          <AppText size={13} color={Palette.color.COLOR_WHITE}>
            {page + 1}/{bannerList.length}
          </AppText>
        </View>
      )}
    </View>
  );
}

/**
 * The badge lets touches through, so a tap on it still reaches the banner below.
 */
const styles = StyleSheet.create({
  strip: { ...size, alignSelf: "center", backgroundColor: Palette.color.COLOR_WHITE },
  badge: {
    position: "absolute",
    top: normalizePixel(8),
    right: normalizePixel(8),
    paddingHorizontal: normalizePixel(9),
    paddingVertical: normalizePixel(2),
    borderRadius: normalizePixel(20),
    backgroundColor: "rgba(0, 0, 0, 0.5)",
    pointerEvents: "none",
  },
});
