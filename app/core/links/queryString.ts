export type QueryParameters = Readonly<Record<string, string | number | boolean>>;

export function objToQueryString(parameters: QueryParameters): string {
  return Object.entries(parameters)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
    .join("&");
}

/** A link's parameters with their values as they stand, not decoded. Of two with one name, the later wins. */
export function grabParamsFromURL(link: string): Record<string, string> {
  const matches = [...link.matchAll(/[?&]([^=#]+)=([^&#]*)/g)];
  return Object.fromEntries(matches.map(([, name, value]) => [name, value]));
}
