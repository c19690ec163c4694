// The server's side of the tokens in docs/protocol.md.
import { createHash, createHmac } from "node:crypto";
import type { State } from "./state";

const CHUNK_WIDTH = 5;
/** Where each inserted date part stands in an ISO timestamp, in the order of insertion. */
const DATE_PARTS = [
  [17, 19],
  [8, 10],
  [20, 23],
  [0, 4],
  [11, 13],
  [5, 7],
  [14, 16],
] as const;

export const md5Hex = (text: string) => createHash("md5").update(text).digest("hex");

/** Separates a token into the text that it carries and the timestamp woven into it. */
export function unweaveToken(token: string): { text: string; date: string } {
  const date = [..."0000-00-00T00:00:00.000Z"];
  let text = "";
  let at = 0;
  for (const [from, to] of DATE_PARTS) {
    text += token.slice(at, at + CHUNK_WIDTH);
    at += CHUNK_WIDTH;
    date.splice(from, to - from, ...token.slice(at, at + to - from));
    at += to - from;
  }
  return { text: text + token.slice(at), date: date.join("") };
}

function weaveToken(text: string, date: string): string {
  const woven = DATE_PARTS.map(
    ([from, to], index) => text.slice(index * CHUNK_WIDTH, (index + 1) * CHUNK_WIDTH) + date.slice(from, to),
  );
  return woven.join("") + text.slice(DATE_PARTS.length * CHUNK_WIDTH);
}

/** The request token that each of the member's sessions would have built at that time. */
export function requestTokensOf(state: State, email: string, date: string): string[] {
  return state.sessions
    .filter((session) => session.email === email && session.deviceId)
    .map(({ deviceId, id }) => {
      const identity = `${deviceId}${id}${email}`;
      const digest = createHmac("sha256", md5Hex(identity))
        .update(identity + date)
        .digest("hex");
      return weaveToken(digest.toUpperCase(), date);
    });
}
