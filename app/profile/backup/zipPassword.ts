import { mappingToken, splitDateStringForToken } from "@/core/crypto/dateScramble";
import { convertHMACSHA256, MD5Encryption } from "@/core/crypto/digests";

/**
 * Stored backups are locked with this recipe, so it can never change. The password is never stored,
 * logged or sent. Throws unless the date is a timestamp with milliseconds.
 */
export function buildBackupZipPassword(email: string, userKey: string, date: string): string {
  const base = email + userKey;
  return mappingToken(convertHMACSHA256(base + date, MD5Encryption(base)), splitDateStringForToken(date));
}
