/** `encodeURIComponent` for text from outside, where half an emoji must not throw. */
export const encodeUriPart = (text: string): string =>
  encodeURIComponent(text.replace(/[\ud800-\udfff]/gu, "\ufffd"));
