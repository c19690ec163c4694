/*
 * Decodes a stored picture's bytes into a bitmap in the browser and passes it on with its full
 * size.
 */
import { files } from "./files";
import { readQrCode } from "./picture/readQrCode.web";
import type { QrDecoder } from "./qrDecoder.types";

export const qrDecoder: QrDecoder = {
  async decode(path) {
    const picture = await createImageBitmap(new Blob([await files.readBytes(path)]));
    return readQrCode(picture, picture.width, picture.height);
  },
};
