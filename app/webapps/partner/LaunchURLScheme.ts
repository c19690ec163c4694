import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { settings } from "@/core/settings";
import { device } from "@/platform/device";
import { linking } from "@/platform/linking";

async function openStorePage(packageId: string, storePath: string): Promise<void> {
  if (device.os === "ios") {
    if (storePath) await linking.openUrl(`itms-apps://${settings.appStoreHost}/app/${storePath}`);
  } else if (packageId && !(await linking.openUrl(`market://details?id=${packageId}`))) {
    await linking.openUrl(`appmarket://details?id=${packageId}`);
  }
}

/** Opens the address in the app for its scheme, or offers to install that app. */
export async function LaunchURLScheme(
  address: string,
  appName: string,
  packageId: string,
  storePath: string,
): Promise<void> {
  if (await linking.openUrl(address)) return;
  showMultiOptionAlert({
    message: appName + translate(" is not installed"),
    optionsList: [
      { text: translate("Cancel"), style: "cancel" },
      { text: translate("Install Now"), onPress: () => openStorePage(packageId, storePath) },
    ],
  });
}
