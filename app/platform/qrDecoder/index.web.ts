/*
 * Turns a stored picture's bytes into a bitmap, whose own pixel size goes along so that the reader
 * can scale it.
 */
import { files } from "@/platform/files";
import { readQrCode } from "./readQrCode.web";
import type { QrDecoder } from "./types";

export const qrDecoder: QrDecoder = {
  async decode(path) {
    const picture = await createImageBitmap(new Blob([await files.readBytes(path)]));
    return readQrCode(picture, picture.width, picture.height);
  },
};
