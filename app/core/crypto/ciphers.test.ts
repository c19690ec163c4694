/*
 * Checks the digests and ciphers against fixed texts and against the development server's
 * counterparts. Each cipher with a random salt or IV is read by the other side, because a mistake
 * made alike in enciphering and deciphering would pass a round trip within the app's own code.
 */
import { expect, it, vi } from "vitest";
import { random } from "@/platform/random";
import {
  decipherAes,
  decipherChatText,
  decipherPassword,
  encipherAes,
  encipherChatText,
} from "../../../devserver/core/ciphers";
import { AESDecrypt, AESEncrypt } from "./aes";
import { mappingToken, splitDateStringForToken } from "./dateScramble";
import { convertHMACSHA256, MD5Encryption } from "./digests";
import { convertPBEWithMD5AndDES } from "./passwordCipher";
import { tripleDESDecryption, tripleDESEncryption } from "./tripleDES";

const TEXT = "Selamat pagi é 🌞";
// Both made with the openssl commands in docs/protocol.md.
const CHAT_VECTOR = "U2FsdGVkX18s/KTmvH8A8z2tXe3tdhwpk5dA80Z2z6P18+G1zu6Pvw==";
const AES_VECTOR = "QUJDREVGR0hJSktMTU5PUJvbWJzqMyp/TgTFe+yJbNs=";

it("gives the published digests, each in its own case", () => {
  expect(MD5Encryption("abc")).toBe("900150983cd24fb0d6963f7d28e17f72");
  expect(convertHMACSHA256("what do ya want for nothing?", "Jefe")).toBe(
    "5BDCC146BF60754E6A042426089575C75A003F089D2739839DEC58B964EC3843",
  );
});

it("speaks OpenSSL's Triple-DES form both ways, salted afresh each time", () => {
  expect(tripleDESDecryption(CHAT_VECTOR, "ZGV2a2V5")).toBe(TEXT);
  const cipherText = tripleDESEncryption(TEXT, "key");
  expect(decipherChatText(cipherText, "key")).toBe(TEXT);
  expect(tripleDESDecryption(encipherChatText(TEXT, "key"), "key")).toBe(TEXT);
  expect(tripleDESEncryption(TEXT, "key")).not.toBe(cipherText);
});

// Each row fails at another step: "Hello there!" has 11 characters without its space, no multiple
// of four; the AES text lacks the salt marker; 36 characters give 27 bytes, which leaves 11 after
// the 16-byte header, no whole number of 8-byte blocks; the wrong key spoils the padding.
it.each([
  ["plain text", "Hello there!", "ZGV2a2V5"],
  ["an AES text", AES_VECTOR, "secret"],
  ["a text cut short", CHAT_VECTOR.slice(0, 36), "ZGV2a2V5"],
  ["the wrong key", CHAT_VECTOR, "other"],
])("deciphers %s to nothing", (_, cipherText, key) => {
  expect(tripleDESDecryption(cipherText, key)).toBe("");
});

it("enciphers half an emoji, as a keyboard may leave it", () => {
  expect(decipherChatText(tripleDESEncryption("Hi \ud83d", "key"), "key")).toBe("Hi \ufffd");
});

it("fails rather than give a chat text back in the clear", () => {
  // Fails only the next call, the one for the salt. Encryption must let the error through, unlike
  // decryption, which turns errors into "".
  vi.spyOn(random, "bytes").mockImplementationOnce(() => {
    throw new Error("No entropy");
  });
  expect(() => tripleDESEncryption(TEXT, "key")).toThrow();
});

it("speaks the AES form and rejects a wrong key", async () => {
  expect(await AESDecrypt(AES_VECTOR, "secret")).toBe("ann@example.com");
  expect(decipherAes(await AESEncrypt(TEXT, "key"), "key")).toBe(TEXT);
  expect(await AESDecrypt(encipherAes(TEXT, "key"), "key")).toBe(TEXT);
  await expect(AESDecrypt(AES_VECTOR, "other")).rejects.toThrow();
});

it("enciphers a password so that the server can read it", async () => {
  expect(decipherPassword(await convertPBEWithMD5AndDES(TEXT, "device-1"), "device-1")).toBe(TEXT);
});

it("scrambles in the one frozen order", () => {
  const parts = splitDateStringForToken("2026-03-05T07:04:09.123Z");
  // The 42 characters make nine chunks. The first seven are followed by seconds, day,
  // milliseconds, year, hours, month and minutes; the last two get nothing.
  expect(mappingToken("aaaaabbbbbcccccdddddeeeeefffffggggghhhhhii", parts)).toBe(
    "aaaaa09bbbbb05ccccc123ddddd2026eeeee07fffff03ggggg04hhhhhii",
  );
  // Two chunks take only the first two parts, and the other five are left out.
  expect(mappingToken("aaaaab", parts)).toBe("aaaaa09b05");
  expect(mappingToken("", parts)).toBe("");
  expect(() => splitDateStringForToken("2026-03-05T07:04:09Z")).toThrow();
});
