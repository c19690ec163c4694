import { Parser } from "htmlparser2";
import { hasWebScheme, isPictureAddress, withWebScheme } from "@/core/links/linkKinds";
import { validURL } from "@/core/links/validURL";
import { streamingFetch } from "@/platform/streamingFetch";
import { createTurns } from "@/platform/support/turns";
import type { LinkMetadata } from "@/posts/model/content/PostContentItem";

/** What a page says about itself; "" where it says nothing. */
export type LinkPreview = Required<LinkMetadata>;

const TIMEOUT_MS = 60_000;
// Many sites hand their Open Graph tags only to crawlers.
const HEADERS = { "user-agent": "googlebot", "Accept-Language": "en-US" };

function pictureAddress(reference: string | undefined, pageUrl: string): string {
  try {
    const address = reference ? new URL(reference, pageUrl).href : "";
    return isPictureAddress(address) ? address : "";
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

// Enough for the pages that put their scripts before what they say of themselves.
const MOST_BYTES = 512 * 1024;
/** An article may hold fifty links, and the phone draws while their pages come. */
const inTurn = createTurns(3);

/** The page up to the end of its head. The rest is never asked for, whatever length the server gives. */
async function readHead(body: Awaited<ReturnType<typeof streamingFetch>>["body"]): Promise<string> {
  const reader = body?.getReader();
  const decoder = new TextDecoder();
  let html = "";
  for (let left = MOST_BYTES; reader && left > 0; ) {
    const { done, value } = await reader.read();
    if (done) break;
    // One piece can hold all that a small transfer unpacks to.
    const piece = decoder.decode(value.subarray(0, left), { stream: true });
    left -= value.length;
    html += piece;
    // The end may lie across two pieces.
    if (/<\/head|<body/i.test(html.slice(-piece.length - 6))) break;
  }
  return html;
}

/** The preview of the first web address in the text. Rejects when there is none or its page can't be had. */
export const fetchLinkPreview = (text: string): Promise<LinkPreview> => inTurn(() => fetchPreview(text));

async function fetchPreview(text: string): Promise<LinkPreview> {
  const link = text.split(/\s+/).find((word) => hasWebScheme(word) || validURL(word));
  if (!link) throw new Error("The text holds no web address");

  const url = withWebScheme(link);
  const transfer = new AbortController();
  const timer = setTimeout(() => transfer.abort(), TIMEOUT_MS);
  try {
    const response = await streamingFetch(url, {
      headers: HEADERS,
      credentials: "omit",
      signal: transfer.signal,
    });
    if (!response.ok) throw new Error(`The page answered ${response.status}`);
    const isPage = /^(text\/|application\/xhtml|$)/i.test(response.headers.get("content-type") ?? "");
    return readOpenGraph(isPage ? await readHead(response.body) : "", response.url || url);
  } finally {
    clearTimeout(timer);
    // Stops the download of the rest, or of a file, which may be large.
    transfer.abort();
  }
}
