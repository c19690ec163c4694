import { translate } from "@/core/i18n/translate";
import { inputGallery } from "@/core/media/pickMedia";
import { showToast } from "@/core/toast";
import { qrDecoder } from "@/platform/qrDecoder";

export const UNREADABLE_CODE = "Error: Invalid QR Code";

/** The code in a picture that the member picks. When there is none, a toast says so. */
export async function scanFromGallery(noCodeText = "No QR code found."): Promise<string | undefined> {
  const picture = await inputGallery({ mediaType: "photo" });
  if (!picture) return undefined;
  const text = await qrDecoder.decode(picture.path).catch(() => undefined);
  if (!text) showToast(translate(text === "" ? noCodeText : UNREADABLE_CODE), { duration: 3000 });
  return text || undefined;
}
