import { Parser } from "htmlparser2";
import { hasWebScheme, requestAddresses } from "@/core/links/linkKinds";
import { validURL } from "@/core/links/validURL";
import { streamingFetch } from "@/platform/streamingFetch";
import { createTurns } from "@/platform/support/turns";
import { withTimeout } from "@/platform/support/withTimeout";
import type { LinkMetadata } from "@/posts/model/content/PostContentItem";

/** What a page says about itself; "" where it says nothing. */
export type LinkPreview = Required<LinkMetadata>;

const TIMEOUT_MS = 60_000;
/** For an address that has another to fall back on. */
const FIRST_TIMEOUT_MS = 10_000;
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

/** No head needs more, and the parser takes the longer for each element, the more of them are open. */
const MOST_OPEN = 200;

export function readOpenGraph(html: string, pageUrl: string): LinkPreview {
  const tags = new Map<string, string>();
  let pageTitle = "";
  let inTitle = false;
  let open = 0;
  const parser = new Parser({
    onopentag(tag, { property, name, content }) {
      if (++open > MOST_OPEN) parser.pause();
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
      open--;
    },
  });
  parser.end(html);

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
/** Then a link gives up its place, but goes on waiting: three silent ones would hold up all the others. */
const PLACE_MS = 5_000;

/** The page up to the end of its head. The rest is never asked for, whatever length the server gives. */
async function readHead(body: Awaited<ReturnType<typeof streamingFetch>>["body"]): Promise<string> {
  const reader = body?.getReader();
  const decoder = new TextDecoder();
  let html = "";
  let latest = "";
  for (let left = MOST_BYTES; reader && left > 0; ) {
    const { done, value } = await reader.read();
    if (done) break;
    // One piece can hold all that a small transfer unpacks to.
    const piece = decoder.decode(value.subarray(0, left), { stream: true });
    left -= value.length;
    html += piece;
    // The end may lie across two pieces.
    latest = latest.slice(-6) + piece;
    if (/<\/head|<body/i.test(latest)) break;
  }
  return html;
}

async function fetchPage(url: string, unwanted: AbortSignal, timeoutMs: number): Promise<LinkPreview> {
  const transfer = new AbortController();
  const abort = () => transfer.abort();
  const timer = setTimeout(abort, timeoutMs);
  unwanted.addEventListener("abort", abort);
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
    unwanted.removeEventListener("abort", abort);
    // Stops the download of the rest, or of a file, which may be large.
    abort();
  }
}

async function fetchPreview(text: string, unwanted: AbortSignal): Promise<LinkPreview> {
  const link = text.split(/\s+/).find((word) => hasWebScheme(word) || validURL(word));
  if (!link) throw new Error("The text holds no web address");
  const [address = link, fallback] = requestAddresses(link);
  if (!fallback) return fetchPage(address, unwanted, TIMEOUT_MS);
  return fetchPage(address, unwanted, FIRST_TIMEOUT_MS).catch(() => {
    if (unwanted.aborted) throw new Error("Nobody waits for the preview");
    return fetchPage(fallback, unwanted, TIMEOUT_MS);
  });
}

/**
 * The preview of the first web address in the text. Rejects when there is none, its page can't be had or the preview
 * is `unwanted`.
 */
export const fetchLinkPreview = (text: string, unwanted: AbortSignal): Promise<LinkPreview> =>
  new Promise((resolve, reject) => {
    void inTurn(async () => {
      if (unwanted.aborted) return reject(new Error("Nobody waits for the preview"));
      const preview = fetchPreview(text, unwanted);
      preview.then(resolve, reject);
      return withTimeout(preview, PLACE_MS).catch(() => {});
    });
  });
