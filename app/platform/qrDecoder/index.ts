/*
 * Hands a picture's displayable address to expo-camera, looks for QR codes alone and keeps the
 * first result's text.
 */
import { scanFromURLAsync } from "expo-camera";
import { files } from "@/platform/files";
import type { QrDecoder } from "./types";

export const qrDecoder: QrDecoder = {
  async decode(path) {
    const [code] = await scanFromURLAsync(files.displayUri(path), ["qr"]);
    return code?.raw ?? code?.data ?? "";
  },
};
