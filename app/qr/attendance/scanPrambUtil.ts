/*
 * Sorts a scanned text by how it begins and acts on it: a vCard goes to the card collection in the
 * background, an attendance code is sent through recordAttendance, and other texts are handed
 * back. An attendance code first becomes an Attendance, either directly or by decrypting it,
 * adding position and stamp, and encrypting it again; its fields then fill the URL template. The
 * returned text is for the result page, and undefined means that an attendance code could not be
 * read.
 */
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { AESDecrypt, AESEncrypt } from "@/core/crypto/aes";
import { DATE_TIME_FORMAT, formatDate } from "@/core/dates/dateFormat";
import { inBackground, logFailure, writeLog } from "@/core/debugLog";
import { getCurrentLocation } from "@/core/device/currentLocation";
import { LocationPermissionWithCallback } from "@/core/device/permissions";
import { encodeUriPart } from "@/platform/support/encodeUriPart";
import { addScannedBusinessCard } from "@/qr/cards/addScannedBusinessCard";
import { VCARD_BEGIN } from "@/qr/cards/vCard";
import { qrKey } from "@/qr/qrKey";
import { recordAttendance } from "./offlineCalls";

const { SCAN_PRAMB_QR_SEPARATOR: SEPARATOR, SCAN_PRAMB_QR_NETWORK: NETWORK } = Constant;
const PREFIX_LENGTH = 3;
const PLAIN_KIND = "LQR";

interface Scan {
  scanned: string;
  /** Called for a text that is no usable attendance code, once the caller has its result. */
  invalidAction(): void;
  /** The scan comes from the landing's tab. */
  fromLanding?: boolean;
}

interface Attendance {
  type: string;
  /** The encoded record. */
  data: string;
  /** What to show when there is no answer of the server. */
  offlineText: string;
  failureText: string;
}

/** What ends every record: the network flag and the local time of the scan. */
type Stamp = [network: number, time: string];

const trace = (text: string) => writeLog(`>>>>[scanPrambUtil] ${text}`);

/**
 * A refused permission and a failed position both end as undefined, so the attendance goes on
 * without a position instead of being lost.
 */
async function askForPosition() {
  if ((await LocationPermissionWithCallback()) !== "granted") return undefined;
  return getCurrentLocation().catch(() => undefined);
}

function plainAttendance(scanned: string, stamp: Stamp): Attendance {
  const data = encodeUriPart([scanned, ...stamp].join(SEPARATOR));
  return { type: PLAIN_KIND, data, offlineText: scanned, failureText: scanned };
}

async function encipheredAttendance(scanned: string, stamp: Stamp): Promise<Attendance | undefined> {
  const plainText = await AESDecrypt(scanned.slice(PREFIX_LENGTH), qrKey());
  const parts = plainText.split(SEPARATOR);
  trace(`scanned decrypt data:${plainText}`);
  trace(`scanned dataArray:${parts}`);
  // The first part is skipped, the second says whether a position is wanted and the third goes
  // into the URL as the type. Parts "a", "1", "X" ask for the position and give type "X"; with "0"
  // in the middle nobody is asked.
  const [, positionFlag, type] = parts;
  // Tested before the position is requested, so a text with fewer than three parts never raises a
  // permission prompt.
  if (type === undefined) return undefined;

  const position = positionFlag === "1" ? await askForPosition() : undefined;
  // The decrypted text stays whole at the front. A position that is missing or was not wanted is
  // written as 0 and 0, which keeps the number of appended fields at four.
  const record = [plainText, position?.latitude ?? 0, position?.longitude ?? 0, ...stamp].join(SEPARATOR);
  const data = encodeURIComponent(await AESEncrypt(record, qrKey()));
  trace(`continueQRProcess processData:${record}`);
  trace(`continueQRProcess encryptedData:${data}`);
  return { type, data, offlineText: plainText, failureText: record };
}

/** Nothing for a code that cannot be read. */
async function attendanceOf(scanned: string, stamp: Stamp): Promise<Attendance | undefined> {
  try {
    // The await has to stay inside the try: without it a rejected decryption would leave this
    // function instead of being logged and turned into undefined.
    return scanned.startsWith(PLAIN_KIND)
      ? plainAttendance(scanned, stamp)
      : await encipheredAttendance(scanned, stamp);
  } catch (error) {
    logFailure("attendance code", error);
    return undefined;
  }
}

/** Records an attendance or collects a business card. Gives the text for the result page, if there is one. */
export async function processScanPrambQRData({
  scanned,
  invalidAction,
  fromLanding = false,
}: Scan): Promise<string | undefined> {
  // Taken before anything is awaited, so time spent on the permission prompt or the position does
  // not shift the recorded moment.
  const scanTime = formatDate(new Date(), DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_4);
  if (scanned.startsWith(VCARD_BEGIN)) {
    inBackground("scanned card", () => addScannedBusinessCard(scanned, fromLanding));
    return scanned;
  }
  if (scanned.length < PREFIX_LENGTH) return scanned;
  if (!Constant.SCAN_PRAMB_QR_TYPES.some((kind) => scanned.startsWith(kind))) {
    // The zero timer runs after the pending promise steps, so the awaiting caller continues with
    // its result before this callback starts.
    setTimeout(invalidAction, 0);
    return scanned;
  }

  const { internetIsOffline, userEmailAddress, token } = AppSession.getInstance();
  const network = internetIsOffline ? NETWORK.OFFLINE : NETWORK.ONLINE;
  trace(`networkAbility:${network}`);
  const attendance = await attendanceOf(scanned, [network, scanTime]);
  if (!attendance) {
    setTimeout(invalidAction, 0);
    return undefined;
  }

  const { type, data, offlineText, failureText } = attendance;
  // The data was already URI-encoded when the Attendance was built, so it goes in as it is;
  // encoding it here would double the escapes.
  const apiURL = Constant.SCAN_PRAMB_API.replace("#USERID#", encodeURIComponent(userEmailAddress))
    .replace("#TOKEN#", token)
    .replace("#TYPE#", encodeUriPart(type))
    .replace("#ENCRYPTED#", data);
  const answer = await recordAttendance({ apiURL, data }, internetIsOffline);
  // Only null or undefined counts as no answer; an empty answer is returned as it is. For
  // enciphered codes the offline text is the decrypted code, while the online fallback also holds
  // position and stamp.
  return answer ?? (internetIsOffline ? offlineText : failureText);
}
