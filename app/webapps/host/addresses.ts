/** Also what a page given as text reports. */
export const isBlankAddress = (address: string) => address === "" || address === "about:blank";

/** For receivers that expect a value unencoded: escapes only what would end its parameter. */
export const asRawParameter = (value: string) => value.replace(/[&#]/g, encodeURIComponent);
