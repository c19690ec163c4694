import CryptoJS from "crypto-js";
import { type Bytes, decipher, encipher, joinToBase64, parseBase64, randomBytes, sliceBytes } from "./cbc";

const MARKER = CryptoJS.enc.Utf8.parse("Salted__");

/** OpenSSL's EVP_BytesToKey with MD5 and one round. */
function deriveKeyAndIV(passPhrase: string, salt: Bytes): [key: Bytes, iv: Bytes] {
  const derived = CryptoJS.EvpKDF(passPhrase, salt, { keySize: 8, iterations: 1 });
  return [sliceBytes(derived, 0, 24), sliceBytes(derived, 24, 32)];
}

/** A chat text in OpenSSL's salted form. Throws when it cannot be enciphered, so it is never sent in the clear. */
export function tripleDESEncryption(text: string, passPhrase: string): string {
  const salt = randomBytes(8);
  return joinToBase64(MARKER, salt, encipher(CryptoJS.TripleDES, text, ...deriveKeyAndIV(passPhrase, salt)));
}

/** Gives "" for anything that is not a text enciphered with this pass phrase. */
export function tripleDESDecryption(cipherText: string, passPhrase: string): string {
  try {
    const bytes = parseBase64(cipherText);
    if (sliceBytes(bytes, 0, 8).toString() !== MARKER.toString()) return "";
    return decipher(
      CryptoJS.TripleDES,
      sliceBytes(bytes, 16),
      ...deriveKeyAndIV(passPhrase, sliceBytes(bytes, 8, 16)),
    );
  } catch {
    return "";
  }
}
