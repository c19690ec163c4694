import CryptoJS from "crypto-js";

// Callers cut and join these texts, so the case of each is part of the protocol.

/** 32 hexadecimal digits in lower case. */
export function MD5Encryption(text: string): string {
  return CryptoJS.MD5(text).toString();
}

/** 64 hexadecimal digits in upper case. */
export function convertHMACSHA256(message: string, key: string): string {
  return CryptoJS.HmacSHA256(message, key).toString().toUpperCase();
}
