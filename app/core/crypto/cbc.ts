import type { Bytes } from "node-forge";
import "node-forge/lib/aes";
import "node-forge/lib/des";
import { random } from "@/platform/random";
import { encodeUtf8, forge } from "./forge";

const { createBuffer, decodeUtf8 } = forge.util;

// forge has no good randomness of its own on Hermes, so it is never left to make a salt or an IV.
export const randomBytes = (count: number): Bytes => String.fromCharCode(...random.bytes(count));

export const joinToBase64 = (...parts: Bytes[]): string => btoa(parts.join(""));

export function parseBase64(text: string): Bytes {
  const compact = text.replace(/\s/g, "");
  // `atob` refuses anything else that is no Base64.
  if (compact.length % 4 !== 0) throw new Error("The cipher text is cut short");
  return atob(compact);
}

/** CBC with PKCS #7 padding over the text's UTF-8 bytes. */
export function encipher(algorithm: forge.cipher.Algorithm, text: string, key: Bytes, iv: Bytes): Bytes {
  const cipher = forge.cipher.createCipher(algorithm, key);
  cipher.start({ iv });
  cipher.update(createBuffer(encodeUtf8(text)));
  cipher.finish();
  return cipher.output.getBytes();
}

/** Throws on a wrong key, where forge's own end of a decipherment would hardly look at the padding. */
export function decipher(
  algorithm: forge.cipher.Algorithm,
  cipherText: Bytes,
  key: Bytes,
  iv: Bytes,
): string {
  const blockSize = iv.length;
  if (cipherText.length === 0 || cipherText.length % blockSize !== 0)
    throw new Error("The cipher text is cut short");

  const cipher = forge.cipher.createDecipher(algorithm, key);
  cipher.start({ iv });
  cipher.update(createBuffer(cipherText));
  const padded = cipher.output.getBytes();
  const lastByte = padded.slice(-1);
  const count = lastByte.charCodeAt(0);
  if (count < 1 || count > blockSize || !padded.endsWith(lastByte.repeat(count)))
    throw new Error("The padding is wrong");
  return decodeUtf8(padded.slice(0, -count));
}
