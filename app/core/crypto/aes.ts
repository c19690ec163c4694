import CryptoJS from "crypto-js";
import { decipher, encipher, joinToBase64, parseBase64, randomBytes, sliceBytes } from "./cbc";

const IV_SIZE = 16;

/** AES-256-CBC under the SHA-256 of the key text, as Base64 of the IV and then the cipher text. */
export async function AESEncrypt(text: string, key: string): Promise<string> {
  const iv = randomBytes(IV_SIZE);
  return joinToBase64(iv, encipher(CryptoJS.AES, text, CryptoJS.SHA256(key), iv));
}

/** Rejects for anything that is not a text enciphered with this key. */
export async function AESDecrypt(cipherText: string, key: string): Promise<string> {
  const bytes = parseBase64(cipherText);
  return decipher(
    CryptoJS.AES,
    sliceBytes(bytes, IV_SIZE),
    CryptoJS.SHA256(key),
    sliceBytes(bytes, 0, IV_SIZE),
  );
}
