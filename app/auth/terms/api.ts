import { Constant } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { asList, readList, type ServerList, sameId } from "@/core/json";
import { WebServiceURL } from "@/core/WebServiceURL";
import { callPreLoginPostWebservice } from "@/core/webService/apiClient";
import { checkedRequest } from "@/core/webService/checkedRequest";
import type { WebSource } from "@/platform/WebView/types";

/** One of the server's legal and help documents. */
export interface HtmlEntry {
  id?: number | string;
  name?: string;
  /** A query text that names the document for "media". */
  path?: string | null;
  /** "Y" when the user accepts it by continuing. */
  agreementAcceptance?: string;
}

declare module "@/core/webService/operations" {
  interface Operations {
    getHtml: { body: { flag?: string }; answer: { htmllist?: ServerList<HtmlEntry> } };
  }
}

/** Gives nothing on a failure, which a missing list is too; a refusal has been alerted. */
export async function listDocuments(flag = "T"): Promise<HtmlEntry[] | undefined> {
  return readList((await checkedRequest(WebServiceURL.GET_HTML, { flag }))?.htmllist);
}

/** The help pages too. Gives nothing on a failure; a refusal has been alerted. */
export async function listAllDocuments(): Promise<HtmlEntry[] | undefined> {
  const answer = await checkedRequest(WebServiceURL.GET_HTML, {});
  return answer && asList(answer.htmllist);
}

/** Nothing is decoded, and a value ends at its own "=". */
function pairsOf(path: string): Record<string, string | undefined> {
  const pieces = path.replace("?", "").replaceAll("&amp;", "&").split("&");
  return Object.fromEntries(pieces.map((piece) => piece.split("=")));
}

const VIEWPORT = '<meta name="viewport" content="width=device-width">';

/** Without the tag, a phone draws a page small, as if for a desk. Before the doctype it would change the layout. */
function withViewport(html: string): string {
  if (/<meta\s[^<>]*\bname\s*=\s*["']?viewport\b/i.test(html)) return html;
  const doctype = /<!doctype[^<>]*>/i.exec(html);
  const start = doctype ? doctype.index + doctype[0].length : 0;
  return html.slice(0, start) + VIEWPORT + html.slice(start);
}

/** What a web view shows for the document. Gives nothing when it could not be had. */
export async function loadDocument({ id, path }: HtmlEntry): Promise<WebSource | undefined> {
  if (sameId(id, Constant.EULA_ID) && Constant.CUSTOM_EULA) return { uri: Constant.CUSTOM_EULA };
  if (sameId(id, Constant.PDPA_ID) && Constant.CUSTOM_PDPA) return { uri: Constant.CUSTOM_PDPA };
  try {
    // The one operation that takes no envelope and answers with a page.
    const { data } = await callPreLoginPostWebservice<unknown>(WebServiceURL.MEDIA, pairsOf(path ?? ""));
    return typeof data === "string" && data !== "" ? { html: withViewport(data) } : undefined;
  } catch (error) {
    logFailure(WebServiceURL.MEDIA, error);
    return undefined;
  }
}
