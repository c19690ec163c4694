// In characters. Members need no more, and with a text of megabytes a phone would stand still for seconds, at every
// opening of its room.

export const LONGEST_MESSAGE = 30_000;

/** What the longest message can come to: up to three bytes for each character, and Base64 makes four of three. */
export const LONGEST_CIPHER_TEXT = 4 * LONGEST_MESSAGE + 100;

/** For whatever else a packet says, such as names and addresses. */
export const LONGEST_FIELD = 4_000;

/** More than the few lines of a text that a list or a quote shows. */
const LONGEST_PREVIEW = 500;

export const previewOf = (text: string | null | undefined): string => text?.slice(0, LONGEST_PREVIEW) ?? "";
