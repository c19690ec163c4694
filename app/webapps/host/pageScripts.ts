import { Constant } from "@/core/Constant";

const { SCAN_PRAMB_QR_SEPARATOR: SEPARATOR } = Constant;

export type PageAnswer = string | number | object;

/** Older engines take the two Unicode separators for line ends, even inside a string. */
const literal = (value: unknown) =>
  JSON.stringify(value).replaceAll("\u2028", "\\u2028").replaceAll("\u2029", "\\u2029");

/** The page gets the id and the value as texts. */
export const quotedAnswer = (id: string, value: PageAnswer) =>
  `javascript:nativeCallback(${literal(id)},${literal(String(value))});`;

/** The page gets the id as a number and the value as it is. */
export const rawAnswer = (id: string, value: PageAnswer) =>
  `javascript:nativeCallback(${id},${literal(value)});`;

const withoutApostrophes = (result: string) => result.replaceAll("'", "&#39;");

export const qrResultScript = (result: string) =>
  `javascript:handleCallback('${literal(withoutApostrophes(result)).slice(1, -1)}');`;

/** The web address that a scan's result sends the member on to, if it names one. */
export function qrRedirectOf(result: string): string | undefined {
  if (!result.includes(`ROT${SEPARATOR}`)) return undefined;
  const address = withoutApostrophes(result).split(SEPARATOR)[1]?.trim() ?? "";
  return /^https?:\/\//i.test(address) ? address : undefined;
}
