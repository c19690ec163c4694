/*
 * Keeps the colour on the make-believe phone and paints the page's body with it, where there is a
 * page.
 */
import { phone } from "@/platform/standIn/phone.web";
import type { SystemBars } from "./types";

export const systemBars: SystemBars = {
  async setWindowColor(color) {
    phone.windowColor = color;
    if (typeof document !== "undefined") document.body.style.backgroundColor = color;
  },
};
