/*
 * Imitates a phone's link handling in a browser: opening a link records it and shows a banner,
 * incoming links come from the simulated phone's events, and a restart reloads the page.
 */
import { showBanner } from "@/platform/standIn/banner.web";
import { launchParameter } from "@/platform/standIn/launchParameter.web";
import { phone, phoneEvents } from "@/platform/standIn/phone.web";
import type { Linking } from "./types";

export const linking: Linking = {
  async openUrl(url) {
    phone.openedUrls.push(url);
    // Schemes are compared in small letters: "TEL:123" gives "tel", while "host/path" has no
    // scheme and gives an empty string.
    const scheme = /^([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase() ?? "";
    if (!phone.installedSchemes.get().includes(scheme)) return false;
    // Only a web address becomes a link, so that no "javascript:" link can run in the app's page.
    const link = /^https?$/.test(scheme) ? { label: "Open in a new tab", url } : undefined;
    showBanner({ title: "Opened outside the app", text: url, edge: "bottom", link });
    return true;
  },
  async openSettings() {
    phone.openedUrls.push("app-settings:");
    showBanner({ title: "Opened outside the app", text: "The phone's settings", edge: "bottom" });
  },
  launchUrl: async () => launchParameter("link"),
  onUrl: phoneEvents.link.add,
  restart: async () => window.location.reload(),
};
