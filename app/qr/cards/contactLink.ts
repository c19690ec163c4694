import { encodeUriPart } from "@/platform/support/encodeUriPart";

/** A scanned card is anybody's: its number or e-mail must not add parameters to the link. */
export const contactLink = (scheme: "tel" | "mailto", value = "") =>
  `${scheme}:${encodeUriPart(value).replaceAll("%2B", "+").replaceAll("%40", "@")}`;
