import { showMultiOptionAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { storeAsyncStorageData } from "@/core/storage";
import { device } from "@/platform/device";
import { linking } from "@/platform/linking";
import { permissions } from "@/platform/permissions";

const rationale = (message: string) => ({ title: Constant.APP_TITLE, message, buttonPositive: "Ok" });

/** Whether the phone book may be read. Asks nothing. */
export async function contactPermissionChecking(): Promise<boolean> {
  return (await permissions.check("contacts")) === "granted";
}

/** On iOS one permission covers reading and writing; Android asks for the second when it is missing. */
export async function writeContactPermissionChecking(): Promise<boolean> {
  if (device.os === "ios") return contactPermissionChecking();
  return (await permissions.check("contactsWrite")) === "granted" || checkAndroidWriteContactPermission();
}

export async function checkAndroidContactPermission(): Promise<void> {
  const reason = translate(
    "zarnel needs to access your contacts and sync with zarnel server, so that you can connect with your friends easily.",
  );
  if ((await permissions.request("contacts", rationale(reason))) !== "granted") showContactDeniedAlert();
}

export async function checkAndroidWriteContactPermission(): Promise<boolean> {
  const reason = translate("zarnel") + translate(" needs to write into your contact.");
  return (await permissions.request("contactsWrite", rationale(reason))) === "granted";
}

/** Asks once. A refusal in the system's own dialog is not followed by our alert. */
export async function checkiOSContactPermission(): Promise<void> {
  const status = await permissions.check("contacts");
  if (status === "undetermined") await permissions.request("contacts");
  else if (status !== "granted") showContactDeniedAlert();
  await storeAsyncStorageData(Constant.DONE_REQUEST_CONTACT_PERMISSION, "true");
}

export function showContactDeniedAlert(): void {
  showMultiOptionAlert({
    message: translate("This app requires access to Contacts to proceed. Go to Settings to grant access."),
    optionsList: [
      { text: translate("Cancel"), style: "cancel" },
      { text: translate("Open Settings"), onPress: () => void linking.openSettings() },
    ],
  });
}
