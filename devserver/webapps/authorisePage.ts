import { decipherAes, encipherAes } from "../core/ciphers";
import { md5Hex, requestTokensOf, unweaveToken } from "../core/requestTokens";
import type { Server } from "../core/Server";
import { HOSTED_PAGES } from "./hostedPages";

function isKnownPair({ origin, secondOrigin }: Server, pageToken: string, address: string): boolean {
  if (!URL.canParse(address)) return false;
  const url = new URL(address);
  // The server answers under several host names, so its ports stand for it.
  const isOurs = [origin, secondOrigin].some((own) => new URL(own).port === url.port);
  return isOurs && HOSTED_PAGES[url.pathname]?.token === pageToken;
}

/** The enciphered verdict on a page, or nothing when no session of the member made the token. */
export function authorisePage(server: Server, email: string, token: string): string | undefined {
  const { text, date } = unweaveToken(token);
  for (const requestToken of requestTokensOf(server.state, email, date)) {
    const key = md5Hex(requestToken).slice(0, 16);
    const [pageToken = "", , address] = decipherAes(text, key)?.split(":-:") ?? [];
    if (address === undefined) continue;
    const isKnown = isKnownPair(server, pageToken, decodeURIComponent(address));
    return encipherAes(isKnown ? `OK:-:${new Date().toISOString()}` : "Unknown page", key);
  }
  return undefined;
}
