import { decipher, encipher, joinToBase64, parseBase64, randomBytes } from "./cbc";
import { sha256 } from "./digests";
import { encodeUtf8 } from "./forge";

const ALGORITHM = "AES-CBC";
const IV_SIZE = 16;

const keyOf = (text: string) => sha256(encodeUtf8(text));

/** AES-256-CBC under the SHA-256 of the key text, as Base64 of the IV and then the cipher text. */
export async function AESEncrypt(text: string, key: string): Promise<string> {
  const iv = randomBytes(IV_SIZE);
  return joinToBase64(iv, encipher(ALGORITHM, text, keyOf(key), iv));
}

/** Rejects for anything that is not a text enciphered with this key. */
export async function AESDecrypt(cipherText: string, key: string): Promise<string> {
  const bytes = parseBase64(cipherText);
  return decipher(ALGORITHM, bytes.slice(IV_SIZE), keyOf(key), bytes.slice(0, IV_SIZE));
}
