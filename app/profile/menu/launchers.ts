/*
 * Decides what opens when the member taps a feature. Depending on the feature, a launcher goes
 * straight to a screen, or first consults the profile, the configuration or a build constant and
 * may show the switched-off message instead. These are read at the tap and nothing is kept here,
 * so a changed profile counts from the next tap on.
 */
import { AppSession } from "@/core/AppSession";
import { showAlert } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { checkIsFilePathExist, getAbsoluePathForFilePath } from "@/core/files/localFiles";
import { translate } from "@/core/i18n/translate";
import { asText } from "@/core/json";
import { navigateToWebScreen } from "@/core/links/webScreen";
import { getStoredText } from "@/core/storage";
import { getUserProfileConfigListValueWith, hasAttendanceTheme } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import { ScannerOpenFrom } from "@/qr/ScannerOpenFrom";

const profile = () => AppSession.getInstance().userInfo;

/**
 * Shared by the launchers that open web pages. The id is passed on as text, so 2 becomes "2", and
 * a null title becomes undefined.
 */
function themeCommunity() {
  const theme = profile()?.myTheme;
  return { currentCommunityId: asText(theme?.cmntId), currentCommunityTitle: theme?.cmntTitle ?? undefined };
}

const showAnnouncementAlert = () => showAlert(translate(Constant.FEATURE_SWITCHED_OFF_MSG));

export const proceedMyQR = () => NavigationService.navigate("MyQRScreen");

export const proceedBusinessCard = () => NavigationService.navigate("BusinessCard", {});

export function checkScanQR() {
  if (!profile()?.isScanPrambBeta) return showAnnouncementAlert();
  NavigationService.navigate("QRScanner", {
    openFrom: ScannerOpenFrom.SCAN_PRAMB,
    headerTitle: translate("Scan Pramb"),
  });
}

/**
 * The route with its own back button and the tab are different places, although their names are
 * nearly the same.
 */
export function proceedMarketplace() {
  if (hasAttendanceTheme()) NavigationService.navigate("MarketPlace", { backButton: true });
  else NavigationService.navigate(Constant.TAB_NAME_MARKETPLACE);
}

export async function proceedPrambApp() {
  const webUrl = getUserProfileConfigListValueWith(
    Constant.IS_PEBLO_DEMO ? "PebloPrambStoreURL" : "PrambStoreURL",
  );
  // An empty address counts as a feature that is switched off.
  if (!webUrl) return showAnnouncementAlert();
  await navigateToWebScreen({
    ...themeCommunity(),
    webUrl,
    webTitle: translate("Pramb Store"),
    hideMoreOptions: true,
    hideWebviewForward: true,
  });
}

/** @public Opens the emergency screens, in the builds that have them. No tile offers it yet. */
export function proceedSirenta() {
  if (Constant.ENABLE_SIRENTA) NavigationService.navigate("Sirenta");
  else showAnnouncementAlert();
}

/** @public Opens the scanning page of the installed web plug-in. Without one there is nothing to open. */
export async function proceedScanPramb() {
  const version = await getStoredText(Constant.WEBPLUGIN_VERSION);
  // Ends silently, unlike the launchers above, which show an alert.
  if (version === "" || version === "1") return;
  const { ZR_WEBPLUGIN_PATH, WEB_PLUGIN_STANDARD_FILE_NAME, WEB_PLUGIN_HTML } = Constant;
  // The version is joined directly to the folder name: with "38" the path ends in
  // RevampWebPluginVersion38/QRScanning.html.
  const page = getAbsoluePathForFilePath(
    `${ZR_WEBPLUGIN_PATH}${WEB_PLUGIN_STANDARD_FILE_NAME}${version}/${WEB_PLUGIN_HTML}`,
  );
  // A stored version does not prove that its page is on the device, so the file itself is checked
  // before the web screen opens.
  if (!(await checkIsFilePathExist(page))) return;
  await navigateToWebScreen({
    ...themeCommunity(),
    webUrl: page,
    webTitle: translate("Scan Pramb"),
    runLocalQRScan: false,
  });
}
