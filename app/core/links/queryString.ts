import { encodeUriPart } from "@/platform/support/encodeUriPart";

export type QueryParameters = Readonly<Record<string, string | number | boolean>>;

export function objToQueryString(parameters: QueryParameters): string {
  return Object.entries(parameters)
    .map(([name, value]) => `${encodeUriPart(name)}=${encodeUriPart(String(value))}`)
    .join("&");
}

/** A link's parameters with their values as they stand, not decoded. Of two with one name, the later wins. */
export function grabParamsFromURL(link: string): Record<string, string> {
  // A stretch without "=" matches too: else it is searched anew from each "?" in it, which can take seconds.
  const matches = [...link.matchAll(/[?&]([^=#]+)(?:=([^&#]*))?/g)];
  return Object.fromEntries(
    matches.flatMap(([, name, value]) => (value === undefined ? [] : [[name, value]])),
  );
}
