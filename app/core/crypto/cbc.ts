import CryptoJS from "crypto-js";
import { checkIsBase64 } from "@/core/text/textChecks";
import { random } from "@/platform/random";

export type Bytes = CryptoJS.lib.WordArray;
type Cipher = typeof CryptoJS.AES;

const { Base64, Hex, Utf8 } = CryptoJS.enc;

// crypto-js has no randomness of its own on Hermes, so it is never left to make a salt or an IV.
export function randomBytes(count: number): Bytes {
  return CryptoJS.lib.WordArray.create(random.bytes(count));
}

export function sliceBytes(bytes: Bytes, start: number, end = bytes.sigBytes): Bytes {
  return Hex.parse(Hex.stringify(bytes).slice(start * 2, end * 2));
}

export function joinToBase64(...parts: Bytes[]): string {
  return Base64.stringify(
    parts.reduce((joined, part) => joined.concat(part), CryptoJS.lib.WordArray.create()),
  );
}

export function parseBase64(text: string): Bytes {
  const compact = text.replace(/\s/g, "");
  if (!checkIsBase64(compact)) throw new Error("The cipher text is not Base64");
  return Base64.parse(compact);
}

/** CBC with PKCS #7 padding over the text's UTF-8 bytes. */
export function encipher(cipher: Cipher, text: string, key: Bytes, iv: Bytes): Bytes {
  return cipher.encrypt(text, key, { iv }).ciphertext;
}

/** Throws on a wrong key. crypto-js would strip padding unchecked and give back noise, so we check it here. */
export function decipher(cipher: Cipher, ciphertext: Bytes, key: Bytes, iv: Bytes): string {
  const blockSize = iv.sigBytes;
  if (ciphertext.sigBytes === 0 || ciphertext.sigBytes % blockSize !== 0)
    throw new Error("The cipher text is cut short");

  const padded = Hex.stringify(
    cipher.decrypt(CryptoJS.lib.CipherParams.create({ ciphertext }), key, {
      iv,
      padding: CryptoJS.pad.NoPadding,
    }),
  );
  const lastByte = padded.slice(-2);
  const count = Number.parseInt(lastByte, 16);
  if (count < 1 || count > blockSize || !padded.endsWith(lastByte.repeat(count)))
    throw new Error("The padding is wrong");
  return Utf8.stringify(Hex.parse(padded.slice(0, -2 * count)));
}
