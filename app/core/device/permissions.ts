import { AppSession } from "@/core/AppSession";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { device } from "@/platform/device";
import { linking } from "@/platform/linking";
import { permissions } from "@/platform/permissions";
import type { PermissionName, PermissionStatus } from "@/platform/permissions/types";

// None of these rejects or shows anything of its own after a refusal.

type Reason = readonly [title: string, sentence: string];

const LOCATION_REASON: Reason = ["Location Permission", " needs access to your location"];

const isIOS = () => device.os === "ios";

function ask(name: PermissionName, [title, sentence]: Reason): Promise<PermissionStatus> {
  return permissions.request(name, {
    title,
    message: translate("zarnel") + translate(sentence),
    buttonNeutral: translate("Ask Me Later"),
    buttonNegative: translate("Cancel"),
    buttonPositive: "OK",
  });
}

const isHeld = async (name: PermissionName) => (await permissions.check(name)) === "granted";
const isGiven = async (name: PermissionName, reason: Reason) => (await ask(name, reason)) === "granted";

/** Android's dialog takes the app out of the foreground; the flag says that the member has not left. */
async function whileAskingToWrite(question: () => Promise<boolean>): Promise<boolean> {
  const session = AppSession.getInstance();
  session.setPermissionWriteExternalStorageRequesting(true);
  try {
    return await question();
  } finally {
    session.setPermissionWriteExternalStorageRequesting(false);
  }
}

export const checkReadStoragePermission = () => isHeld("photoLibrary");

export const requestReadStoragePermission = () =>
  isGiven("photoLibrary", ["Read File Permission", " needs to read file."]);

export const checkWriteStoragePermission = () =>
  isIOS() ? isHeld("photoLibrary") : whileAskingToWrite(() => isHeld("photoLibraryAdd"));

export const requestWriteStoragePermission = () =>
  isIOS() ? requestReadStoragePermission() : requestWriteExternalFilePermission();

/** @public For reading files outside the app. iOS needs no permission for that, only for the photo library. */
export const requestReadExternalFilePermission = async () => isIOS() || requestReadStoragePermission();

export const requestWriteExternalFilePermission = async () =>
  isIOS() ||
  whileAskingToWrite(() => isGiven("photoLibraryAdd", ["Write File Permission", " needs to write file."]));

export const checkCameraPermission = () => isHeld("camera");

export const requestCameraPermission = () =>
  isGiven("camera", ["Camera Permission", " would like to access camera."]);

export const checkMicrophonePermission = () => isHeld("microphone");

export const requestMicrophonePermission = () =>
  isGiven("microphone", ["Microphone Permission", " would like to access microphone."]);

export const globalCheckCalendarPermission = (readOnly = false) =>
  isHeld(readOnly ? "calendar" : "calendarWrite");

export const requestReadCalendarPermission = () =>
  isGiven("calendar", ["Read Calendar Permission", " needs to access calendar."]);

export const requestWriteCalendarPermission = () =>
  isGiven("calendarWrite", ["Write Calendar Permission", " needs to write calendar."]);

export const checkLocationPermission = () => isHeld("location");

export const requestLocationPermission = () =>
  isGiven(isIOS() ? "locationAlways" : "location", LOCATION_REASON);

/** Asks for the location while the app is in use, and gives the status itself. */
export const LocationPermissionWithCallback = () => ask("location", LOCATION_REASON);

/** Explains a refused permission and offers the way to the phone's settings. */
export function showSettingAlert(message: string): void {
  showMultiOptionAlert({
    message: translate(message),
    optionsList: [
      { text: translate("Go to Settings"), style: "cancel", onPress: linking.openSettings },
      { text: translate("OK") },
    ],
  });
}
