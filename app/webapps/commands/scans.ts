/*
 * Starts scans for a page, and stores, clears or shows what it sends about offline attendance. A
 * scan command is done once the scanner has started, and the code arrives later through
 * `onResult`.
 */
import { translate } from "@/core/i18n/translate";
import { asText } from "@/core/json";
import { device } from "@/platform/device";
import {
  resetQRAttendanceOfflineData,
  storeQRAttendanceOfflineData,
} from "@/qr/model/attendance/offlineAttendance";
import { type QROfflinePrompt, showOfflineDataPromptDialog } from "@/qr/model/attendance/offlinePrompts";
import { leaveHost } from "@/webapps/host/leaveHost";
import type { CommandCall, CommandFamily } from "./Command";

const scan = ({ scanner, answer, answerRaw }: CommandCall, onAbandon?: () => void) =>
  scanner.start({
    // The quoted form of the answer is used for gallery scans on iOS only.
    onResult: (text, source) =>
      source === "gallery" && device.os === "ios" ? answer(text) : answerRaw(text),
    onAbandon,
  });

function promptOf(text: string): QROfflinePrompt {
  // "Late|Try again|Retry" fills the three fields. "Late|Try again" lacks a button, so the whole
  // text becomes the description.
  const [title = "", desc = "", buttonTitle] = text.split("|");
  if (buttonTitle !== undefined) return { title, desc, buttonTitle };
  return { title: translate("Info"), desc: text, buttonTitle: translate("OK") };
}

/** QR codes, and the attendance records that a page keeps while offline. */
export const scanCommands: CommandFamily = {
  bare: {
    FIELDTYPE_SCAN_QR: (call) => scan(call),
    FIELDTYPE_SCAN_SPECIAL_QR: (call) =>
      scan(call, () => {
        // A `scanPrambLanding` host doesn't get here, since `abandon` then leaves the host itself.
        call.view()?.goBack();
        leaveHost(call.host);
      }),
  },
  json: {
    FIELDTYPE_STORE_ATTENDANCE: ({ type, data }) => storeQRAttendanceOfflineData(Number(type), asText(data)),
    FIELDTYPE_CLEAR_ATTENDANCE: ({ type }) => resetQRAttendanceOfflineData(Number(type)),
    FIELDTYPE_PROMPT_DIALOG: ({ data }) =>
      asText(data) && showOfflineDataPromptDialog([promptOf(asText(data))]),
  },
};
