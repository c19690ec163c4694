/*
 * Recognises share links by the identifier right after their "?" and cuts out the id or keyword
 * that follows it. Each grab function trims the link first and gives null when its identifier is
 * absent or nothing follows it.
 */
import { Constant } from "@/core/Constant";

/**
 * The base address is taken out, as `isShareLink` tries every remaining value as an identifier.
 */
const { url: _base, ...identifiers } = Constant.ZR_CUSTOM_URL;

type ShareIdentifier = (typeof identifiers)[keyof typeof identifiers];

export function namesIdentifier(link: string, identifier: ShareIdentifier): boolean {
  return link.includes(`?${identifier}`);
}

export function isShareLink(link: string): boolean {
  return Object.values(identifiers).some((identifier) => namesIdentifier(link, identifier));
}

/** The address and its first query piece, without what other apps append when they pass a link on. */
function trimURLParams(link: string): string {
  // "/shared?CMTPabc&utm=1?EVTD7" becomes "/shared?CMTPabc": a second "?" ends the query too.
  const [address, query = ""] = link.split("?");
  return `${address}?${query.split("&")[0]}`;
}

function valueAfter(identifier: ShareIdentifier, cutLink: string): string | null {
  // For "EVTD7" this gives "7". A bare "EVTD" leaves an empty text, which becomes null.
  const start = cutLink.indexOf(identifier);
  return (start >= 0 && cutLink.slice(start + identifier.length)) || null;
}

/**
 * `decodeURI` throws on a stray "%", as in "100%"; the link is then used as it is.
 */
function decodeIfWellFormed(link: string): string {
  try {
    return decodeURI(link);
  } catch {
    return link;
  }
}

export const grabPostUuid = (link: string) =>
  valueAfter(identifiers.communityPostIdentifier, trimURLParams(link));

export const grabCmntUuid = (link: string) =>
  valueAfter(identifiers.communityIdentifier, trimURLParams(link));

export const grabMarketPlaceItemId = (link: string) =>
  valueAfter(identifiers.marketplaceItemDetailsIdentifier, trimURLParams(link));

/**
 * Only the keyword is decoded, since it is free text: "red%20bike" becomes "red bike".
 */
export const grabMarketPlaceSearchKeyword = (link: string) =>
  valueAfter(identifiers.marketplaceSearchIdentifier, decodeIfWellFormed(trimURLParams(link)));

export const grabEventId = (link: string) =>
  valueAfter(identifiers.eventDetailsIdentifier, trimURLParams(link));
