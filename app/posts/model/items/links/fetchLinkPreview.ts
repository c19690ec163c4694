import { Parser } from "htmlparser2";
import { hasWebScheme, withWebScheme } from "@/core/links/linkKinds";
import { validURL } from "@/core/links/validURL";
import type { LinkMetadata } from "@/posts/model/content/PostContentItem";

/** What a page says about itself; "" where it says nothing. */
export type LinkPreview = Required<LinkMetadata>;

const TIMEOUT_MS = 60_000;
// Many sites hand their Open Graph tags only to crawlers.
const HEADERS = { "user-agent": "googlebot", "Accept-Language": "en-US" };

function pictureAddress(reference: string | undefined, pageUrl: string): string {
  try {
    const address = reference ? new URL(reference, pageUrl).href : "";
    return hasWebScheme(address) ? address : "";
  } catch {
    return "";
  }
}

export function readOpenGraph(html: string, pageUrl: string): LinkPreview {
  const tags = new Map<string, string>();
  let pageTitle = "";
  let inTitle = false;
  new Parser({
    onopentag(tag, { property, name, content }) {
      // Drawings in the body have titles too.
      inTitle = tag === "title" && pageTitle === "";
      const key = property ?? name;
      if (tag === "meta" && key && content && !tags.has(key)) tags.set(key, content);
    },
    ontext(text) {
      if (inTitle) pageTitle += text;
    },
    onclosetag() {
      inTitle = false;
    },
  }).end(html);

  return {
    image: pictureAddress(tags.get("og:image"), pageUrl),
    title: tags.get("og:title") ?? pageTitle.trim(),
    siteName: tags.get("og:site_name") ?? "",
  };
}

/** The preview of the first web address in the text. Rejects when there is none or its page can't be had. */
export async function fetchLinkPreview(text: string): Promise<LinkPreview> {
  const link = text.split(/\s+/).find((word) => hasWebScheme(word) || validURL(word));
  if (!link) throw new Error("The text holds no web address");

  const url = withWebScheme(link);
  const transfer = new AbortController();
  const timer = setTimeout(() => transfer.abort(), TIMEOUT_MS);
  try {
    const response = await fetch(url, { headers: HEADERS, credentials: "omit", signal: transfer.signal });
    if (!response.ok) throw new Error(`The page answered ${response.status}`);
    const isPage = /^(text\/|application\/xhtml|$)/i.test(response.headers.get("content-type") ?? "");
    return readOpenGraph(isPage ? await response.text() : "", response.url || url);
  } finally {
    clearTimeout(timer);
    // Stops the download of a file, which may be large.
    transfer.abort();
  }
}
