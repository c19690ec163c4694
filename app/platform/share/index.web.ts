import { showBanner } from "@/platform/standIn/banner.web";
import { phone } from "@/platform/standIn/phone.web";
import type { Share } from "./types";

export const share: Share = {
  async text(content) {
    phone.shares.push(content);
    showBanner({ title: "Share sheet", text: content.message, edge: "bottom" });
  },
};
