/**
 * Converts between bytes and base64 by way of a string that holds one character for each byte.
 */
const CHUNK = 0x2000;

export function toBase64(bytes: Uint8Array): string {
  let binary = "";
  for (let start = 0; start < bytes.length; start += CHUNK) {
    // Engines limit how many arguments a call can take, so the bytes are spread in slices: 20000
    // bytes go as 8192, 8192 and 3616.
    binary += String.fromCharCode(...bytes.subarray(start, start + CHUNK));
  }
  return btoa(binary);
}

export const fromBase64 = (text: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
