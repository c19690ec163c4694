/*
 * Counts impacts on `phone`, whatever strength was asked for.
 */
import type { Haptics } from "./haptics.types";
import { phone } from "./standIn/phone.web";

export const haptics: Haptics = {
  impact() {
    phone.haptics += 1;
  },
};
