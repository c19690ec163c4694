/** Also what a page given as text reports. */
export const isBlankAddress = (address: string) => address === "" || address === "about:blank";

/** Scheme, host and port of a web address; "" for any other. */
export const originOf = (address: string) => /^https?:\/\/[^/\\?#]+/i.exec(address)?.[0].toLowerCase() ?? "";

/** For receivers that expect a value unencoded: escapes only what would end its parameter. */
export const asRawParameter = (value: string) => value.replace(/[&#]/g, encodeURIComponent);
