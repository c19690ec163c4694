/*
 * Seeds the advertising banners of the home feed and of one community, and converts them to their
 * wire form. Stored links have no final origin; bannersToWire adds the running server's, so the
 * state does not depend on the port. The impression address it sends leads back to the route
 * registered under IMPRESSION_PATH.
 */
import { COMMUNITY } from "../community/demoCommunities";
import { downloadUrl } from "../core/fileRoutes";
import type { Server } from "../core/Server";
import type { State } from "../core/state";
import { pageUrl, withOrigin } from "../pages/demoPages";
import { bannerPicture } from "../pictures/names";

interface Banner {
  /** The community whose page shows it; none for the home feed. */
  cmntId?: number;
  /** The post that it stands above. Banners with the same index form a carousel. */
  index: number;
  picture: string;
  url: string;
  opensInApp: boolean;
}

declare module "../core/state" {
  interface State {
    banners: Banner[];
  }
}

export const IMPRESSION_PATH = "/plugins/BannerImpression";

export function seedBanners(state: State) {
  const festival = {
    picture: bannerPicture("market", "Lantern festival this Saturday"),
    url: pageUrl("lantern-festival"),
    opensInApp: true,
  };
  const coffee = {
    picture: bannerPicture("coffee", "Ten great old coffee shops"),
    url: pageUrl("old-coffee-shops"),
    opensInApp: false,
  };
  const tips = {
    picture: bannerPicture("garden", "Grow your community"),
    url: pageUrl("community-tips"),
    opensInApp: true,
  };
  state.banners = [
    { index: 0, ...festival },
    { index: 0, ...coffee },
    { index: 6, ...tips },
    // Beyond the first page.
    { index: 12, ...coffee },
    { cmntId: COMMUNITY.lakeside, index: 1, ...festival },
    { cmntId: COMMUNITY.lakeside, index: 11, ...tips },
  ];
}

/**
 * Without a cmntId this matches just the banners that have none, which are those of the home feed.
 */
export function bannersToWire({ state, origin }: Server, cmntId?: number) {
  // The id is the place in the whole stored list, not in the result. Lakeside's first banner is
  // number 4 even though it comes first in its own answer, so counted views stay distinct between
  // pages. Markers such as #USERID# are sent as they stand.
  return state.banners.flatMap((banner, id) => {
    if (banner.cmntId !== cmntId) return [];
    return {
      index: banner.index,
      imageUrl: downloadUrl(origin, banner.picture),
      url: `${withOrigin(banner.url, origin)}?uid=#USERID#&version=#VERSION#`,
      webview: banner.opensInApp ? "1" : "0",
      adsPerView: `${origin}${IMPRESSION_PATH}?banner=${id}&uid=#USERID#&token=#TOKEN#`,
    };
  });
}
