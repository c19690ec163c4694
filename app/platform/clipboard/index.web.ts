import { phone } from "@/platform/standIn/phone.web";
import type { Clipboard } from "./types";

export const clipboard: Clipboard = {
  async setText(text) {
    phone.clipboard = text;
    // A browser may refuse its own clipboard to a framed page.
    await globalThis.navigator?.clipboard?.writeText(text).catch(() => {});
  },
  getText: async () => phone.clipboard,
};
