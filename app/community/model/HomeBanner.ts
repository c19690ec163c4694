import { AppSession } from "@/core/AppSession";
import { getAppVersion } from "@/core/deviceFacts";
import { asText } from "@/core/json";

export interface ServerBanner {
  /** The position of the post that the banner stands above. */
  index?: number | string | null;
  imageUrl?: string | null;
  url?: string | null;
  webview?: number | string | null;
  adsPerView?: string | null;
}

export interface HomeBanner {
  imageURL: string;
  index: number;
  /** Opened on a tap. Like `adsPerView` it holds the token, so it is never saved: see `mappingBannerURL`. */
  url: string;
  /** Open in the app's web screen rather than outside the app. */
  Webview: boolean;
  /** Called to count an impression. */
  adsPerView: string;
  oriUrl: string;
  oriAdsPerView: string;
}

function fillPlaceholders(address: string): string {
  const { userEmailAddress, token } = AppSession.getInstance();
  // Functions, so that a "$" in a value is not read as a replacement pattern.
  return address
    .replace("#USERID#", () => encodeURIComponent(userEmailAddress))
    .replace("#TOKEN#", () => token)
    .replace("#VERSION#", getAppVersion);
}

/**
 * The banner with its addresses filled for this member and the current token. Call it right before an
 * address is used: the token changes, and a banner restored after a restart has none.
 */
export const mappingBannerURL = (banner: HomeBanner): HomeBanner => ({
  ...banner,
  url: fillPlaceholders(banner.oriUrl),
  adsPerView: fillPlaceholders(banner.oriAdsPerView),
});

export const mapHomeBanner = (banner: ServerBanner): HomeBanner =>
  mappingBannerURL({
    imageURL: asText(banner.imageUrl),
    index: Number(banner.index),
    url: "",
    Webview: Boolean(Number(banner.webview)),
    adsPerView: "",
    oriUrl: asText(banner.url),
    oriAdsPerView: asText(banner.adsPerView),
  });
