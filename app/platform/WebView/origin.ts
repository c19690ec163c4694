const DEFAULT_PORTS = /^(http:.*):80$|^(https:.*):443$/;

/** Scheme, host and port of a web address, as its page's `location.origin` gives them; "" for any other. */
export function originOf(address: string): string {
  const [, scheme, host] = /^(https?:\/\/)(?:[^/\\?#]*@)?([^/\\?#]+)/i.exec(address) ?? [];
  return scheme && host ? `${scheme}${host}`.toLowerCase().replace(DEFAULT_PORTS, "$1$2") : "";
}

/**
 * Statements that run only in a page of this origin, or of none for "". A web view hands a script to whichever
 * page it shows by then, and that page can redefine everything but its `location`.
 */
export const onlyIn = (origin: string, statements: string) =>
  `if(location.origin===${JSON.stringify(origin || "null")}){${statements}}`;
