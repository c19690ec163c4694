// The server's side of docs/protocol.md, on node:crypto so that a mistake in the app is not mirrored.
import { createCipheriv, createDecipheriv, createHash, randomBytes } from "node:crypto";

const SALT_BYTES = 8;
const PASSWORD_ROUNDS = 1000;
const SALTED_MARKER = Buffer.from("Salted__");
const TRIPLE_DES = "des-ede3-cbc";
const AES = "aes-256-cbc";
const AES_IV_BYTES = 16;

type KeyAndIv = [key: Buffer, iv: Buffer];

function md5(...parts: Buffer[]): Buffer {
  return createHash("md5").update(Buffer.concat(parts)).digest();
}

function encipher(algorithm: string, [key, iv]: KeyAndIv, text: string): Buffer {
  const cipher = createCipheriv(algorithm, key, iv);
  return Buffer.concat([cipher.update(text, "utf8"), cipher.final()]);
}

/**
 * Gives undefined instead of throwing, both for an IV of the wrong length, which createDecipheriv
 * rejects, and for incomplete blocks or bad padding, which final() rejects.
 */
function decipher(algorithm: string, [key, iv]: KeyAndIv, bytes: Buffer): string | undefined {
  try {
    const cipher = createDecipheriv(algorithm, key, iv);
    return Buffer.concat([cipher.update(bytes), cipher.final()]).toString("utf8");
  } catch {
    return undefined;
  }
}

// OpenSSL 3 has retired single DES, but Triple-DES with one key three times is the same cipher.
function passwordKey(passPhrase: string, salt: Buffer): KeyAndIv {
  // This first digest counts as a round, so the loop starts at 1 and MD5 runs 1000 times in all.
  // Of the 16 bytes that result, the first 8 are the key and the last 8 the IV.
  let digest = md5(Buffer.from(passPhrase), salt);
  for (let round = 1; round < PASSWORD_ROUNDS; round++) digest = md5(digest);
  const key = digest.subarray(0, 8);
  return [Buffer.concat([key, key, key]), digest.subarray(8)];
}

export function encipherPassword(password: string, deviceId: string): string {
  // A new salt makes the same password encipher differently each time. It travels in front of the
  // cipher text, because decipherPassword needs it to derive the same key.
  const salt = randomBytes(SALT_BYTES);
  return Buffer.concat([salt, encipher(TRIPLE_DES, passwordKey(deviceId, salt), password)]).toString(
    "base64",
  );
}

export function decipherPassword(cipherText: string, deviceId: string): string | undefined {
  const bytes = Buffer.from(cipherText, "base64");
  return decipher(
    TRIPLE_DES,
    passwordKey(deviceId, bytes.subarray(0, SALT_BYTES)),
    bytes.subarray(SALT_BYTES),
  );
}

/**
 * Two chained MD5 digests give 32 bytes: 24 for three different DES keys and 8 for the IV. This is
 * OpenSSL's own derivation with a single round.
 */
function chatKey(passPhrase: string, salt: Buffer): KeyAndIv {
  const first = md5(Buffer.from(passPhrase), salt);
  const derived = Buffer.concat([first, md5(first, Buffer.from(passPhrase), salt)]);
  return [derived.subarray(0, 24), derived.subarray(24)];
}

export function encipherChatText(text: string, passPhrase: string): string {
  const salt = randomBytes(SALT_BYTES);
  const cipherText = encipher(TRIPLE_DES, chatKey(passPhrase, salt), text);
  return Buffer.concat([SALTED_MARKER, salt, cipherText]).toString("base64");
}

export function decipherChatText(cipherText: string, passPhrase: string): string | undefined {
  // Bytes 0 to 7 are the marker, 8 to 15 the salt, and the cipher text starts at 16. The salt is
  // therefore at the front once the marker is cut off.
  const bytes = Buffer.from(cipherText, "base64").subarray(SALTED_MARKER.length);
  return decipher(TRIPLE_DES, chatKey(passPhrase, bytes.subarray(0, SALT_BYTES)), bytes.subarray(SALT_BYTES));
}

/**
 * The digest is 32 bytes long, the key size of AES-256, whatever the length of the given key.
 */
const aesKey = (key: string) => createHash("sha256").update(key).digest();

export function encipherAes(text: string, key: string): string {
  const iv = randomBytes(AES_IV_BYTES);
  // Padding always adds 1 to 16 bytes, so a text of 5 bytes gives 16 + 16 = 32 bytes before
  // base64, and one of 16 bytes gives 16 + 32 = 48.
  return Buffer.concat([iv, encipher(AES, [aesKey(key), iv], text)]).toString("base64");
}

export function decipherAes(cipherText: string, key: string): string | undefined {
  const bytes = Buffer.from(cipherText, "base64");
  return decipher(AES, [aesKey(key), bytes.subarray(0, AES_IV_BYTES)], bytes.subarray(AES_IV_BYTES));
}
