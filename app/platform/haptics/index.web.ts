/*
 * Adds one to a count on `phone` for each impact, ignoring its strength.
 */
import { phone } from "@/platform/standIn/phone.web";
import type { Haptics } from "./types";

export const haptics: Haptics = {
  impact() {
    phone.haptics += 1;
  },
};
