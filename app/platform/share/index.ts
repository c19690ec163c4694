/*
 * Opens the system's share sheet, with the title serving also as Android's dialog title and as an
 * email's subject.
 */
import { Share as NativeShare } from "react-native";
import type { Share } from "./types";

export const share: Share = {
  async text({ title, message }) {
    await NativeShare.share({ title, message }, { dialogTitle: title, subject: title });
  },
};
