import { mappingBannerURL } from "@/community/model/HomeBanner";
import { AppSession } from "@/core/AppSession";
import { inBackground } from "@/core/debugLog";
import { WebServiceURL } from "@/core/WebServiceURL";
import { callGETWebservice } from "@/core/webService/plainGet";
import type { FeedPost } from "@/posts/feed/banners/placeBanners";

/** Counts what a feed showed: each banner position and each post once, until `reset`. */
export class ViewReporter {
  private readonly seenBannerKeys = new Set<string>();
  private readonly seenPostIds = new Set<number>();
  /** Group index → the slide that its carousel shows. */
  private readonly visibleSlides = new Map<number, number>();

  readonly setVisibleBanner = (groupIndex: number, visibleIndex: number): void => {
    this.visibleSlides.set(groupIndex, visibleIndex);
  };

  reportBanners({ topCmntBannerList = [], bottomCmntBannerList = [] }: FeedPost = {}): void {
    for (const { index, bannerData } of [...topCmntBannerList, ...bottomCmntBannerList]) {
      const visibleIndex = this.visibleSlides.get(index) ?? 0;
      const key = `${index}_${visibleIndex}`;
      if (this.seenBannerKeys.has(key)) continue;
      this.seenBannerKeys.add(key);
      const banner = bannerData[visibleIndex];
      if (banner) send(mappingBannerURL(banner).adsPerView);
    }
  }

  reportPost({ postId }: FeedPost = {}): void {
    if (!postId || this.seenPostIds.has(postId)) return;
    this.seenPostIds.add(postId);
    const { userEmailAddress, token } = AppSession.getInstance();
    const uid = encodeURIComponent(userEmailAddress);
    send(
      `${WebServiceURL.API_DOMAIN}/plugins/Statistics?type=7QV&uid=${uid}&token=${token}&postid=${postId}`,
    );
  }

  reset(): void {
    this.seenBannerKeys.clear();
    this.seenPostIds.clear();
  }
}

function send(address: string) {
  if (address) inBackground("view statistics", () => callGETWebservice(address));
}
