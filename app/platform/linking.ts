import { reloadAppAsync } from "expo";
import { Linking as NativeLinking } from "react-native";
import type { Linking } from "./linking.types";

// Neither system finds an app for "host/path" without a scheme, which is how a streaming title is opened.
const BARE_ADDRESS = /^[\w-]+(?:\.[\w-]+)+\//;

export const linking: Linking = {
  async openUrl(url) {
    try {
      await NativeLinking.openURL(BARE_ADDRESS.test(url) ? `https://${url}` : url);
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
