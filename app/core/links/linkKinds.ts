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

export const isOwnLink = (link: string): boolean => link.includes(WebServiceURL.API_DOMAIN);

/** The development server speaks plain HTTP, but its links are handled as the real server's are. */
export const isSecureLink = (link: string): boolean =>
  link.includes("https:") || link.startsWith(WebServiceURL.API_DOMAIN);

export const withWebScheme = (link: string): string => (hasWebScheme(link) ? link : `http://${link}`);

/**
 * Where to ask for a preview or a picture: over https, and then over http unless the phone refuses that, as iPhones
 * do outside web views to all but developers.
 */
export function requestAddresses(link: string): string[] {
  const address = withWebScheme(link).trim();
  if (!/^http:/i.test(address) || address.startsWith(WebServiceURL.API_DOMAIN)) return [address];
  const secure = address.replace(/^http/i, "https");
  return device.os === "ios" && !__DEV__ ? [secure] : [secure, address];
}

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
