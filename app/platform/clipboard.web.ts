import type { Clipboard } from "./clipboard.types";
import { phone } from "./standIn/phone.web";

export const clipboard: Clipboard = {
  async setText(text) {
    phone.clipboard = text;
    // A browser may refuse its own clipboard to a framed page.
    await globalThis.navigator?.clipboard?.writeText(text).catch(() => {});
  },
  getText: async () => phone.clipboard,
};
