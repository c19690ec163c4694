import { Constant } from "@/core/Constant";
import { WebServiceURL } from "@/core/WebServiceURL";
import { device } from "@/platform/device";
import { files } from "@/platform/files";
import { grabParamsFromURL } from "./queryString";

// Links come from posts, QR codes and hosted pages, so none of them is trusted.

/** Web views skip blanks and control characters when they read a scheme, so we do too. */
const squeezed = (link: string) => link.replace(/[\s\p{Cc}]/gu, "");

/** A link that would read the phone's files or run code. */
export function isRefusedLink(link: string): boolean {
  return /^(?:file:|javascript:|data:|[/\\])/i.test(squeezed(link));
}

export const hasWebScheme = (link: string): boolean => /^\s*https?:/i.test(link);

/** Whether a picture at this address can be drawn: iPhones refuse plain http outside web views, except to developers. */
export const isPictureAddress = (link: string): boolean =>
  device.os === "ios" && !__DEV__ ? /^\s*https:/i.test(link) : hasWebScheme(link);

export const isOwnLink = (link: string): boolean => link.includes(WebServiceURL.API_DOMAIN);

/** The development server speaks plain HTTP, but its links are handled as the real server's are. */
export const isSecureLink = (link: string): boolean =>
  link.includes("https:") || link.startsWith(WebServiceURL.API_DOMAIN);

export const withWebScheme = (link: string): string => (hasWebScheme(link) ? link : `http://${link}`);

export const asksForWebView = (link: string): boolean => grabParamsFromURL(link).webview === "1";

export const withoutWebViewMarker = (link: string): string => link.replace("&webview=1", "");

/** The pages of the downloaded web plug-in are the only local files that may be shown. */
export async function isWebPluginPage(link: string): Promise<boolean> {
  const path = link.replace(/^file:\/\//, "").replace(/[?#].*/s, "");
  // The file module knows no path with ".." in it, so the prefix cannot be escaped.
  return (
    path.startsWith(files.documentDir + Constant.ZR_WEBPLUGIN_PATH) && files.exists(path).catch(() => false)
  );
}
