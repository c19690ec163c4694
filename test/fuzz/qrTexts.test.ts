/*
 * Hands sound and damaged QR texts to the scan handler one at a time, once online and once
 * offline. A scan that rejects fails the test.
 */
import fc from "fast-check";
import { it } from "vitest";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { AESEncrypt } from "@/core/crypto/aes";
import { processScanPrambQRData } from "@/qr/attendance/scanPrambUtil";
import { writeVCard } from "@/qr/cards/vCard";
import { qrKey } from "@/qr/qrKey";
import { DEMO } from "../../devserver/members/demoMembers";
import { setUpApp } from "../setUpApp";
import { mutatedText, runs } from "./mutations";
import { watchForHarm } from "./watchForHarm";

const app = setUpApp();

it.each([false, true])("survives any scanned text (offline: %s)", async (isOffline) => {
  await app.signIn(DEMO.amira);
  AppSession.getInstance().setInternetIsOffline(isOffline);
  const expectNoHarm = watchForHarm();
  const record = ["Lobby", "0", "IN"].join(Constant.SCAN_PRAMB_QR_SEPARATOR);
  // A text that can't be enciphered becomes "", which leaves a code of the bare prefix.
  const encipher = (text: string) => AESEncrypt(text, qrKey()).catch(() => "");
  const contents = [
    record,
    await encipher(record),
    ...(await Promise.all(fc.sample(mutatedText(record), runs(5)).map(encipher))),
  ];
  // Each prefix gets the plain record, the enciphered one and, by default, five that were damaged
  // before enciphering, whose damage only shows once they are deciphered.
  const codes = Constant.SCAN_PRAMB_QR_TYPES.flatMap((kind) => contents.map((content) => kind + content));

  // Here the finished codes are damaged, prefix and ciphertext included.
  const damaged = fc.sample(mutatedText(...codes, writeVCard({ name: "Ben" })), runs(200));
  for (const scanned of [...codes, ...damaged]) await processScanPrambQRData({ scanned, invalidAction() {} });
  expectNoHarm();
});
