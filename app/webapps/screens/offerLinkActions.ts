import { showActionSheet } from "@/core/actionSheet";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { openURLSchemeWithCallback } from "@/core/links/openLink";
import { showToast } from "@/core/toast";
import { clipboard } from "@/platform/clipboard";
import { device } from "@/platform/device";

export function offerLinkActions(url: string): void {
  async function copy() {
    await clipboard.setText(url);
    showToast(translate("Link copied"));
  }
  showActionSheet({
    options: [
      { text: translate("Copy Link"), onPress: () => inBackground("copy link", copy) },
      {
        text: translate(device.os === "ios" ? "Open in Safari" : "Open in Browser"),
        onPress: () => void openURLSchemeWithCallback(url),
      },
    ],
  });
}
