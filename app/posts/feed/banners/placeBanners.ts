import { type HomeBanner, mapHomeBanner, type ServerBanner } from "@/community/model/HomeBanner";
import { asList } from "@/core/json";
import { groupBy } from "@/core/lists";
import type { PostBean } from "@/posts/model/PostBean";

/** The banners that share one place, shown as one carousel. */
export interface BannerGroup {
  index: number;
  bannerData: HomeBanner[];
}

export interface FeedPost extends PostBean {
  hasCommunityBanner?: boolean;
  /** False when the post also, or only, carries groups below it. */
  isTopBanner?: boolean;
  topCmntBannerList?: BannerGroup[];
  bottomCmntBannerList?: BannerGroup[];
}

function groupBanners(bannerList: readonly ServerBanner[]): BannerGroup[] {
  const banners = asList(bannerList)
    .map(mapHomeBanner)
    .filter(({ index }) => Number.isInteger(index) && index >= 0);
  // Whole-number keys come out in rising order.
  return Object.entries(groupBy(banners, "index")).map(([index, bannerData]) => ({
    index: Number(index),
    bannerData,
  }));
}

/**
 * Puts each group above the post at its index. Groups beyond the end wait below the last post, and move
 * up when this runs again on a longer list. Posts whose groups do not change stay the same objects.
 */
export function placeBanners(posts: readonly FeedPost[], bannerList: readonly ServerBanner[]): FeedPost[] {
  const groups = groupBanners(bannerList);
  const waiting = groups.filter(({ index }) => index >= posts.length);

  return posts.map((post, position) => {
    const top = groups.filter(({ index }) => index === position);
    const bottom = position === posts.length - 1 ? waiting : [];
    const isPlaced =
      top.length === (post.topCmntBannerList?.length ?? 0) &&
      bottom.length === (post.bottomCmntBannerList?.length ?? 0);
    if (isPlaced) return post;
    return {
      ...post,
      hasCommunityBanner: top.length + bottom.length > 0,
      isTopBanner: top.length > 0 && bottom.length === 0,
      topCmntBannerList: top,
      bottomCmntBannerList: bottom,
    };
  });
}

/** The post without the filled addresses of its banners, which hold the request token. */
export function withoutBannerAddresses(post: FeedPost): FeedPost {
  if (!post.hasCommunityBanner) return post;
  const emptied = (groups: BannerGroup[] = []) =>
    groups.map((group) => ({
      ...group,
      bannerData: group.bannerData.map((banner) => ({ ...banner, url: "", adsPerView: "" })),
    }));
  return {
    ...post,
    topCmntBannerList: emptied(post.topCmntBannerList),
    bottomCmntBannerList: emptied(post.bottomCmntBannerList),
  };
}
