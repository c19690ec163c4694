import { AppSession } from "@/core/AppSession";
import { delay } from "@/core/delay";
import { getFileBase64WithAbsoultePath } from "@/core/files/localFiles";
import { resizeImage } from "@/core/files/upload";
import { asRecord } from "@/core/json";
import { openImageCropper } from "@/core/media/photoEditing";
import { inputCamera, inputGallery, openMultipleImagePicker } from "@/core/media/pickMedia";
import { setIsLoading } from "@/store/actions/overlays";
import type { CommandCall, CommandFamily } from "./Command";
import { offerChoice } from "./offerChoice";

const DEFAULT_MAX_PICTURES = 5;
// The picker has to be gone before the cropper can open.
const PICKER_CLOSE_MS = 500;

async function cropToBase64(path: string): Promise<string | undefined> {
  await delay(PICKER_CLOSE_MS);
  const cropped = await openImageCropper(path, { circle: false });
  return cropped && getFileBase64WithAbsoultePath(cropped.path);
}

async function pickFromGallery({ data, answerRaw }: CommandCall) {
  if (!data) return;
  const { option, maxSelectionNumber } = asRecord(data);
  const isSingle = option === "Single";
  const limit = isSingle ? 1 : Math.max(1, Math.floor(Number(maxSelectionNumber)) || DEFAULT_MAX_PICTURES);
  // Not every picker enforces its limit.
  const pictures = (await openMultipleImagePicker({ selectionLimit: limit })).slice(0, limit);
  if (pictures.length === 0) return;

  AppSession.getInstance().dispatch(setIsLoading(false));
  const imageData = [];
  for (const { path, type } of pictures)
    imageData.push(await (isSingle ? cropToBase64(path) : resizeImage(path, type)));
  if (imageData.every(Boolean)) answerRaw({ imageData });
}

function pickOnePicture({ data, answerRaw }: CommandCall) {
  if (!data) return undefined;
  async function pick(source: "Camera" | "Library") {
    const picture = await (source === "Camera" ? inputCamera() : inputGallery({ mediaType: "photo" }));
    const imageData = picture && (await cropToBase64(picture.path));
    if (imageData) answerRaw({ source, imageData });
  }
  const { option } = asRecord(data);
  if (option === "Camera" || option === "Library") return pick(option);
  return offerChoice({ Camera: () => pick("Camera"), "Photo Library": () => pick("Library") });
}

/** Pictures for the page, as Base64. A cancelled choice gets no answer. */
export const pictureCommands: CommandFamily = {
  json: {
    SHOW_GALLERY_SELECTOR_WITH_FLEXI_CROP: pickFromGallery,
    SHOW_CAMERA_OR_LIBRARY_PICKER: pickOnePicture,
  },
};
