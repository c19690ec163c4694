import type { Bytes } from "node-forge";
import "node-forge/lib/hmac";
import "node-forge/lib/md5";
import "node-forge/lib/sha256";
import { encodeUtf8, forge } from "./forge";

const { bytesToHex } = forge.util;

// One for all texts: making another costs more than a short text's digest. Each `start` begins afresh.
const md5Digest = forge.md.md5.create();

export const md5 = (bytes: Bytes): Bytes => md5Digest.start().update(bytes).digest().getBytes();

export const sha256 = (bytes: Bytes): Bytes => forge.md.sha256.create().update(bytes).digest().getBytes();

// Callers cut and join these texts, so the case of each is part of the protocol.

/** 32 hexadecimal digits in lower case. */
export function MD5Encryption(text: string): string {
  return bytesToHex(md5(encodeUtf8(text)));
}

/** 64 hexadecimal digits in upper case. */
export function convertHMACSHA256(message: string, key: string): string {
  const hmac = forge.hmac.create();
  hmac.start("sha256", encodeUtf8(key));
  hmac.update(encodeUtf8(message));
  return hmac.digest().toHex().toUpperCase();
}
