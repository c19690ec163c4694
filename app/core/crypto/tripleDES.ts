import type { Bytes } from "node-forge";
import { decipher, encipher, joinToBase64, parseBase64, randomBytes } from "./cbc";
import { md5 } from "./digests";
import { encodeUtf8 } from "./forge";

const ALGORITHM = "3DES-CBC";
const MARKER = "Salted__";

/** OpenSSL's EVP_BytesToKey with MD5 and one round. */
function deriveKeyAndIV(passPhrase: string, salt: Bytes): [key: Bytes, iv: Bytes] {
  const secret = encodeUtf8(passPhrase) + salt;
  const first = md5(secret);
  const derived = first + md5(first + secret);
  return [derived.slice(0, 24), derived.slice(24)];
}

/** A chat text in OpenSSL's salted form. Throws when it cannot be enciphered, so it is never sent in the clear. */
export function tripleDESEncryption(text: string, passPhrase: string): string {
  const salt = randomBytes(8);
  return joinToBase64(MARKER, salt, encipher(ALGORITHM, text, ...deriveKeyAndIV(passPhrase, salt)));
}

/** Gives "" for anything that is not a text enciphered with this pass phrase. */
export function tripleDESDecryption(cipherText: string, passPhrase: string): string {
  try {
    const bytes = parseBase64(cipherText);
    if (!bytes.startsWith(MARKER)) return "";
    return decipher(ALGORITHM, bytes.slice(16), ...deriveKeyAndIV(passPhrase, bytes.slice(8, 16)));
  } catch {
    return "";
  }
}
