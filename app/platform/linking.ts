import { reloadAppAsync } from "expo";
import { Linking as NativeLinking } from "react-native";
import type { Linking } from "./linking.types";

export const linking: Linking = {
  async openUrl(url) {
    try {
      await NativeLinking.openURL(url);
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
