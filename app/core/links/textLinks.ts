import { openURLLink, openURLScheme } from "./openLink";

export interface TextPiece {
  /** Where it starts in the text. */
  at: number;
  text: string;
  open?(): Promise<void>;
}

// Apps name their schemes "com.example.app" too, but a sentence's end is no part of the web address after it.
// Bounded, so that a long word from a peer cannot make the search slow.
const LINK = /\b(?:www\.|[a-z](?:[a-z\d+-]|\.(?!https?:)){0,99}:\/\/)\S*[^\s.,;:!?)"'”’]/gi;

function opener(link: string) {
  if (/^www/i.test(link)) return () => openURLLink(`https://${link}`);
  return /^https?:/i.test(link) ? () => openURLLink(link) : () => openURLScheme(link);
}

/** Cuts a text into plain text, web addresses and other apps' addresses. */
export function splitAtLinks(text: string): TextPiece[] {
  const pieces: TextPiece[] = [];
  let at = 0;
  for (const { 0: link, index } of text.matchAll(LINK)) {
    pieces.push({ at, text: text.slice(at, index) }, { at: index, text: link, open: opener(link) });
    at = index + link.length;
  }
  return [...pieces, { at, text: text.slice(at) }].filter((piece) => piece.text !== "");
}
