/*
 * Decides where a link from a post or the server opens: in another app, on one of this app's
 * screens, in the web view or outside. `navigateToWebScreen` tries the cases in a fixed order, and
 * the first that fits takes the link. The link's type matters only in the first branch, where
 * `OTHER_APPS` maps it to an opener.
 */
import { settings } from "@/core/settings";
import { NavigationService } from "@/navigation/NavigationService";
import type { RouteParams } from "@/navigation/routeParams";
import {
  asksForWebView,
  hasWebScheme,
  isOwnLink,
  isRefusedLink,
  isSecureLink,
  isWebPluginPage,
  withoutWebViewMarker,
  withWebScheme,
} from "./linkKinds";
import { openURLScheme, openURLSchemeWithCallback } from "./openLink";
import { handleInAppURLIdentifierRoute } from "./shareLinkRouter";
import { validURL } from "./validURL";

/** The kinds of link that a post's author can choose from. */
export const WebUrlType = {
  WEBSITE: "0000",
  WORD: "0011",
  EXCEL: "0021",
  POWERPOINT: "0031",
  TEAMS: "0040",
  ZOOM: "0070",
  NETFLIX: "0080",
  SPOTIFY: "0090",
  PDF: "0100",
} as const;

/**
 * Fields other than these three pass through to the web-view screen unchanged.
 */
export interface WebScreenRequest extends Omit<RouteParams["WebViewScreen"], "url" | "title"> {
  webUrl: string | null | undefined;
  /** One of `WebUrlType`. */
  webUrlType?: string | null;
  webTitle?: string;
}

function openStreamingTitle(link: string) {
  // A path of "title/123?a=1" leaves "123", which becomes "watch/123".
  const [titleId] = link.replace(`https://${settings.streamingHost}/title/`, "").split("?");
  return openURLScheme(`${settings.streamingHost}/watch/${titleId}`);
}

function openMusic(link: string) {
  // A path of "album/abc" becomes "spotify:album:abc".
  const [kind, id = ""] = link.replace(`https://${settings.musicHost}/`, "").split("/");
  return openURLScheme(`spotify:${kind}:${id}`);
}

/**
 * Types without an entry, such as WEBSITE and PDF, and a missing type give undefined and are
 * handled by the link itself.
 */
const OTHER_APPS = new Map<unknown, (link: string) => Promise<unknown>>([
  [WebUrlType.WORD, (link) => openURLScheme(`ms-word:ofv|u|${link}`)],
  [WebUrlType.EXCEL, (link) => openURLScheme(`ms-excel:ofv|u|${link}`)],
  [WebUrlType.POWERPOINT, (link) => openURLScheme(`ms-powerpoint:ofv|u|${link}`)],
  // Without the meeting app, the browser takes these.
  [WebUrlType.TEAMS, openURLSchemeWithCallback],
  [WebUrlType.ZOOM, openURLSchemeWithCallback],
  [WebUrlType.NETFLIX, openStreamingTitle],
  [WebUrlType.SPOTIFY, openMusic],
]);

/** Opens a link in the web-view screen, on the screen that it names, or in the app that its type names. */
export async function navigateToWebScreen({
  webUrl,
  webUrlType,
  webTitle,
  ...options
}: WebScreenRequest): Promise<void> {
  if (!webUrl) return;
  const showPage = (url: string) =>
    NavigationService.navigate("WebViewScreen", { ...options, url, title: webTitle });

  if (isSecureLink(webUrl) && !isRefusedLink(webUrl)) {
    const openInOtherApp = OTHER_APPS.get(webUrlType);
    // The type goes first, even for the app's own links. An own link that names no screen makes
    // the router answer false, and its page is shown instead.
    if (openInOtherApp) await openInOtherApp(webUrl);
    else if (!hasWebScheme(webUrl)) await openURLScheme(webUrl);
    else if (!(isOwnLink(webUrl) && (await handleInAppURLIdentifierRoute(webUrl)))) showPage(webUrl);
  } else if (validURL(webUrl)) {
    // `validURL` also accepts an address without a scheme, such as "example.com", so one is
    // ensured before the address is used.
    const address = withWebScheme(webUrl);
    if (asksForWebView(address)) showPage(withoutWebViewMarker(address));
    else await openURLSchemeWithCallback(address);
  } else if (await isWebPluginPage(webUrl)) {
    showPage(webUrl);
  } else {
    await openURLScheme(webUrl);
  }
}

/** Shows HTML from the server on the plain terms screen. */
export function navigateToViewTnc({ webTitle, webSource }: { webTitle?: string; webSource?: string }): void {
  // Missing or empty HTML opens nothing.
  if (webSource) NavigationService.navigate("TNCView", { title: webTitle, webviewData: webSource });
}
