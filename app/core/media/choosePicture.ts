import { type UploadCategory, uploadFile } from "@/core/files/upload";
import { translate } from "@/core/i18n/translate";
import { files } from "@/platform/files";
import { openImagePicker } from "./pickMedia";

/** What the member did to a logo or avatar. A form holds none while the stored picture is untouched. */
export type PictureChoice = { kind: "cropped"; path: string } | { kind: "deleted" };

/** Offers camera, library and "Delete Photo...", and crops what is picked. Gives nothing on a cancel. */
export async function choosePicture(
  title: "Select Avatar" | "Add a Photo",
): Promise<PictureChoice | undefined> {
  const deleteLabel = translate("Delete Photo...");
  let isDeleted = false;
  const cropped = await openImagePicker({
    title: translate(title),
    sources: { camera: true, photo: true },
    crop: {},
    extraLabels: [deleteLabel],
    onOtherChoice(label) {
      isDeleted = label === deleteLabel;
    },
  });
  if (isDeleted) return { kind: "deleted" };
  return cropped && { kind: "cropped", path: cropped.path };
}

/** What an image view shows for the choice; `storedUri` while there is none. */
export function chosenPictureUri(choice: PictureChoice | undefined, storedUri?: string | null) {
  if (!choice) return storedUri || undefined;
  return choice.kind === "cropped" ? files.displayUri(choice.path) : undefined;
}

/**
 * The name to save: that of the uploaded crop, "" for a deleted picture, `storedName` for an untouched
 * one. Rejects, with a message fit for a toast, when the picture was not stored.
 */
export async function storeChosenPicture(
  choice: PictureChoice | undefined,
  category: UploadCategory,
  storedName = "",
): Promise<string> {
  if (!choice) return storedName;
  return choice.kind === "cropped" ? uploadFile({ path: choice.path, type: "image/jpeg" }, category) : "";
}
