/*
 * Scans a stored picture with expo-camera and answers with the first code's raw text, else its
 * data.
 */
import { scanFromURLAsync } from "expo-camera";
import { files } from "./files";
import type { QrDecoder } from "./qrDecoder.types";

export const qrDecoder: QrDecoder = {
  async decode(path) {
    const [code] = await scanFromURLAsync(files.displayUri(path), ["qr"]);
    return code?.raw ?? code?.data ?? "";
  },
};
