import { reloadAppAsync } from "expo";
import { startActivityAsync } from "expo-intent-launcher";
import { Linking as NativeLinking } from "react-native";
import { device } from "@/platform/device";
import type { Linking } from "./types";

// Neither system finds an app for "host/path" without a scheme, which is how a streaming title is opened.
const BARE_ADDRESS = /^[\w-]+(?:\.[\w-]+)+\//;

const CAPITALS_IN_SCHEME = /^[a-z\d+.-]*[A-Z][\w+.-]*:/;
const FLAG_ACTIVITY_NEW_TASK = 0x10000000;

/** React Native spells a scheme in small letters, and Android finds only an app that declares it the same way. */
const openAsWritten = (url: string) =>
  startActivityAsync("android.intent.action.VIEW", { data: url, flags: FLAG_ACTIVITY_NEW_TASK });

/** React Native escapes blanks only in addresses with "//", and iOS 16 opens none that has any. */
const withoutBlanks = (url: string) =>
  device.os === "android" || url.includes("://") ? url : url.replace(/\s/g, /^tel:/i.test(url) ? "" : "%20");

const open = (url: string) =>
  NativeLinking.openURL(BARE_ADDRESS.test(url) ? `https://${url}` : withoutBlanks(url));

export const linking: Linking = {
  async openUrl(url) {
    try {
      // "HTTPS:" and the like are only found in small letters.
      if (device.os === "android" && CAPITALS_IN_SCHEME.test(url))
        await openAsWritten(url).catch(() => open(url));
      else await open(url);
      return true;
    } catch {
      return false;
    }
  },
  openSettings: () => NativeLinking.openSettings(),
  launchUrl: async () => (await NativeLinking.getInitialURL()) ?? null,
  onUrl(listener) {
    const subscription = NativeLinking.addEventListener("url", ({ url }) => listener(url));
    return () => subscription.remove();
  },
  restart: () => reloadAppAsync(),
};
