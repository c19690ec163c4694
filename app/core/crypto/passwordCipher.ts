import { encipher, joinToBase64, randomBytes } from "./cbc";
import { md5 } from "./digests";
import { encodeUtf8 } from "./forge";

const ROUNDS = 1000;

/** A password as the server expects it: PKCS #5 PBES1 (MD5, DES), as Base64 of the salt and then the cipher text. */
export async function convertPBEWithMD5AndDES(text: string, passPhrase: string): Promise<string> {
  const salt = randomBytes(8);
  let derived = encodeUtf8(passPhrase) + salt;
  for (let round = 0; round < ROUNDS; round++) derived = md5(derived);
  return joinToBase64(salt, encipher("DES-CBC", text, derived.slice(0, 8), derived.slice(8)));
}
