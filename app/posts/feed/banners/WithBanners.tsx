/*
 * Draws a post's card with its banner groups around it, using the lists already stored on the
 * post. Taps go to `openBanner`, while the banner in view is reported together with its group's
 * index.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { BannerCarousel } from "./BannerCarousel";
import { openBanner } from "./openBanner";
import type { BannerGroup, FeedPost } from "./placeBanners";

interface WithBannersProps {
  post: FeedPost;
  /** From `useViewStatistics`. */
  setVisibleBanner?(groupIndex: number, visibleIndex: number): void;
  children: ReactNode;
}

/** A post's card between the banner groups that `placeBanners` put above and below it. */
export function WithBanners({ post, setVisibleBanner, children }: WithBannersProps) {
  // `placeBanners` makes one group per index, so the index is unique enough to serve as the key.
  const block = ({ index, bannerData }: BannerGroup) => (
    <View key={index} style={styles.block}>
      <BannerCarousel
        bannerIndex={index}
        bannerList={bannerData}
        onPressBanner={openBanner}
        onVisibleIndex={(visibleIndex) => setVisibleBanner?.(index, visibleIndex)}
      />
    </View>
  );
  return (
    <>
      {post.topCmntBannerList?.map(block)}
      {children}
      {post.bottomCmntBannerList?.map(block)}
    </>
  );
}

const styles = StyleSheet.create({ block: { marginBottom: normalizePixel(10) } });
