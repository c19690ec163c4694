/*
 * Checks which screen each launcher opens for a given profile, and that it shows the switched-off
 * message where it opens none. A separate test covers the plug-in page, which depends on a file.
 */
import { expect, it, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { storeAsyncStorageData } from "@/core/storage";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import { NavigationService } from "@/navigation/NavigationService";
import { files } from "@/platform/files";
import { setUpApp } from "../../../test/setUpApp";
import {
  checkScanQR,
  proceedMarketplace,
  proceedPrambApp,
  proceedScanPramb,
  proceedSirenta,
} from "./launchers";

const app = setUpApp();
/**
 * Replaces navigate with a function that does nothing and returns its list of calls. The reset
 * drops the calls of earlier rows, since spying on a method twice gives the same spy.
 */
const watchNavigation = () =>
  vi
    .spyOn(NavigationService, "navigate")
    .mockReset()
    .mockImplementation(() => {}).mock.calls;
const store = (value: string) => ({ configList: [{ name: "PrambStoreURL", value }], myTheme: { cmntId: 2 } });

// A row without a route expects no navigation and one alert. Theme 78 leads to "MarketPlace" and
// theme 2 to "Marketplace", two routes that differ only in the capital P.
it.each<[() => unknown, UserProfileInfo | undefined, unknown[]?]>([
  [checkScanQR, { isScanPrambBeta: true }, ["QRScanner", { openFrom: 2 }]],
  [checkScanQR, undefined],
  [proceedMarketplace, { myTheme: { cmntId: 78 } }, ["MarketPlace", { backButton: true }]],
  [proceedMarketplace, { myTheme: { cmntId: 2 } }, ["Marketplace"]],
  [proceedPrambApp, store("https://store.example"), ["WebViewScreen", { currentCommunityId: "2" }]],
  [proceedPrambApp, store("")],
  [proceedSirenta, {}],
])("%o opens its feature for %j, or announces it", async (launcher, profile, route) => {
  const opened = watchNavigation();
  AppSession.getInstance().setUserInfo(profile);
  await launcher();
  // toMatchObject lets a row name just the parameters it cares about, yet the number of calls must
  // still agree.
  expect(opened).toMatchObject(route ? [route] : []);
  expect(app.alerts()).toMatchObject(route ? [] : [{ message: Constant.FEATURE_SWITCHED_OFF_MSG }]);
});

it("opens a web plug-in's scanning page only once it is there", async () => {
  const opened = watchNavigation();
  const url = "/documents/zarnel/WebPlugin/RevampWebPluginVersion38/QRScanning.html";
  await storeAsyncStorageData(Constant.WEBPLUGIN_VERSION, "38");
  // The version is stored but its page is not written yet, so this call must add nothing to
  // opened.
  await proceedScanPramb();
  await files.writeText(url, "<p>Scan</p>");
  await proceedScanPramb();
  expect(opened).toMatchObject([["WebViewScreen", { url }]]);
});
