import type { Share } from "./share.types";
import { showBanner } from "./standIn/banner.web";
import { phone } from "./standIn/phone.web";

export const share: Share = {
  async text(content) {
    phone.shares.push(content);
    showBanner({ title: "Share sheet", text: content.message, edge: "bottom" });
  },
};
