import { type HomeBanner, mappingBannerURL } from "@/community/model/HomeBanner";
import { inBackground, writeLog } from "@/core/debugLog";
import { isRefusedLink } from "@/core/links/linkKinds";
import { navigateToWebScreen } from "@/core/links/webScreen";
import { linking } from "@/platform/linking";

/** A tap on a banner: the app's web screen, or whichever app takes the link. */
export function openBanner(banner: HomeBanner): void {
  const { url, oriUrl, Webview } = mappingBannerURL(banner);
  inBackground("banner", async () => {
    if (Webview) return navigateToWebScreen({ webUrl: url, hideWebviewForward: true });
    const isOpened = url !== "" && !isRefusedLink(url) && (await linking.openUrl(url));
    // As the server sent it: the filled address holds the request token.
    if (!isOpened) writeLog(`Cannot open the banner address ${oriUrl}`);
  });
}
