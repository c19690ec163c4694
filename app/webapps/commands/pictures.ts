/*
 * Lets the member pick or take pictures and sends their contents to the page. One command opens
 * the gallery for one or several pictures, the other takes a single one from the camera or the
 * library. Both ignore a call without data.
 */
import { AppSession } from "@/core/AppSession";
import { getFileBase64WithAbsoultePath } from "@/core/files/localFiles";
import { resizeImage } from "@/core/files/upload";
import { asRecord } from "@/core/json";
import { inputCamera, inputGallery, openMultipleImagePicker } from "@/core/media/pickMedia";
import { setIsLoading } from "@/store/actions/overlays";
import type { CommandCall, CommandFamily } from "./Command";
import { offerChoice } from "./offerChoice";

const DEFAULT_MAX_PICTURES = 5;
const CROP = { circle: false };

async function pickFromGallery({ data, answerRaw }: CommandCall) {
  if (!data) return;
  const { option, maxSelectionNumber } = asRecord(data);
  const isSingle = option === "Single";
  // "3" gives 3 and 2.9 gives 2. Text that is no number, or 0, falls back to 5, and -2 is raised
  // to 1.
  const limit = isSingle ? 1 : Math.max(1, Math.floor(Number(maxSelectionNumber)) || DEFAULT_MAX_PICTURES);
  AppSession.getInstance().dispatch(setIsLoading(false));
  const pictures = await openMultipleImagePicker({
    selectionLimit: limit,
    crop: isSingle ? CROP : undefined,
  });
  if (pictures.length === 0) return;

  // Filled one picture at a time, which keeps the order of the picks. A single picture is read as
  // it is, several are resized.
  const imageData = [];
  // Not every picker enforces its limit.
  for (const { path, type } of pictures.slice(0, limit))
    imageData.push(await (isSingle ? getFileBase64WithAbsoultePath(path) : resizeImage(path, type)));
  // All or nothing: if one of three pictures yields no data, the page doesn't get the other two.
  if (imageData.every(Boolean)) answerRaw({ imageData });
}

function pickOnePicture({ data, answerRaw }: CommandCall) {
  if (!data) return undefined;
  async function pick(source: "Camera" | "Library") {
    const picture = await (source === "Camera"
      ? inputCamera({ crop: CROP })
      : inputGallery({ mediaType: "photo", crop: CROP }));
    const imageData = picture && (await getFileBase64WithAbsoultePath(picture.path));
    if (imageData) answerRaw({ source, imageData });
  }
  const { option } = asRecord(data);
  // Any other option lets the member choose, and `source` then tells the page which it was.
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
