import CryptoJS from "crypto-js";
import { encipher, joinToBase64, randomBytes, sliceBytes } from "./cbc";

const ROUNDS = 1000;

/** A password as the server expects it: PKCS #5 PBES1 (MD5, DES), as Base64 of the salt and then the cipher text. */
export async function convertPBEWithMD5AndDES(text: string, passPhrase: string): Promise<string> {
  const salt = randomBytes(8);
  let derived = CryptoJS.enc.Utf8.parse(passPhrase).concat(salt);
  for (let round = 0; round < ROUNDS; round++) derived = CryptoJS.MD5(derived);
  return joinToBase64(
    salt,
    encipher(CryptoJS.DES, text, sliceBytes(derived, 0, 8), sliceBytes(derived, 8, 16)),
  );
}
