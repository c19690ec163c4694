import { openURLLink, openURLScheme } from "./openLink";

export interface TextPiece {
  /** Where it starts in the text. */
  at: number;
  text: string;
  open?(): Promise<void>;
}

// Apps name their schemes "com.example.app" too, but a sentence's end is no part of the web address after it.
// Bounded, so that a long word from a peer cannot make the search slow. Scripts that leave no blank after an address,
// and their punctuation, end it.
const LINK =
  /\b(?:www\.|[a-z](?:[a-z\d+-]|\.(?!https?:)){0,99}:\/\/)[^\s<>"\u3000-\u30ff\u3400-\u9fff\uac00-\ud7af\uf900-\ufaff\uff00-\uffef]+/gi;

const CLOSING = new Map([
  [")", "("],
  ["]", "["],
]);

/** Without the punctuation of the sentence around it. A bracket that the address has opened belongs to it. */
function withoutSentenceEnd(found: string): string {
  let end = found.length;
  const counts = new Map<string, number>();
  for (const letter of found) counts.set(letter, (counts.get(letter) ?? 0) + 1);
  for (; end > 0; end--) {
    const last = found.charAt(end - 1);
    const opening = CLOSING.get(last);
    const isSpare = opening !== undefined && (counts.get(last) ?? 0) > (counts.get(opening) ?? 0);
    if (!isSpare && !/[.,;:!?'”’]/.test(last)) break;
    counts.set(last, (counts.get(last) ?? 0) - 1);
  }
  return found.slice(0, end);
}

function opener(link: string) {
  if (/^www/i.test(link)) return () => openURLLink(`https://${link}`);
  return /^https?:/i.test(link) ? () => openURLLink(link) : () => openURLScheme(link);
}

/** A view for each of thousands would freeze the screen. */
const MOST_LINKS = 100;

/** Cuts a text into plain text, web addresses and other apps' addresses. Those after the hundredth stay plain. */
export function splitAtLinks(text: string): TextPiece[] {
  const pieces: TextPiece[] = [];
  let at = 0;
  for (const { 0: found, index } of text.matchAll(LINK)) {
    const link = withoutSentenceEnd(found);
    if (/^www$|:\/*$/i.test(link)) continue;
    pieces.push({ at, text: text.slice(at, index) }, { at: index, text: link, open: opener(link) });
    at = index + link.length;
    if (pieces.length === 2 * MOST_LINKS) break;
  }
  return [...pieces, { at, text: text.slice(at) }].filter((piece) => piece.text !== "");
}
