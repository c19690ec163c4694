import { Constant } from "@/core/Constant";
import { logFailure } from "@/core/debugLog";
import { getRandomUUID } from "@/core/deviceFacts";
import { getAbsoluePathForFilePath, storeChatImage } from "@/core/files/localFiles";
import { translate } from "@/core/i18n/translate";
import { files } from "@/platform/files";
import { type CropOptions, imageEditor } from "@/platform/imageEditor";
import type { PickedFile } from "@/platform/pickers/types";

function giveUp(error: unknown): undefined {
  logFailure("photo editing", error);
}

/** Edits the file in place. Gives nothing when the member cancels. */
async function continuePhotoEditor(asset: PickedFile, screen?: string): Promise<PickedFile | undefined> {
  const edited = await imageEditor.edit(asset.path, screen);
  if (!edited) return undefined;
  return { ...asset, ...edited, fileSize: (await files.stat(edited.path))?.size ?? asset.fileSize };
}

const EDITED_COPY = /^[0-9a-f-]{36}\.jpg$/i;

let removal: Promise<void> | undefined;

/**
 * For a start of the app: only what `findKept` gives is still in use of the pictures that its last run has picked and
 * edited. Android can start the screens again within one run, which may still be sending a file.
 */
export function removeLeftOverPictures(findKept: () => Promise<string[]>): Promise<void> {
  removal ??= removePicturesOfLastRun(findKept);
  return removal;
}

async function removePicturesOfLastRun(findKept: () => Promise<string[]>): Promise<void> {
  // Looked up at once, as the member may edit the next ones meanwhile.
  const [images] = await Promise.all([
    files.list(getAbsoluePathForFilePath(Constant.ZR_COMMUNITY_IMAGE_PATH)),
    files.removeTemporary(findKept),
  ]);
  for (const { name, path } of images) if (EDITED_COPY.test(name)) await files.remove(path);
}

/**
 * Edits a copy in the community folder, on the screen that the picture was picked for. Gives nothing when the member
 * cancels or the file is no picture.
 */
export async function openPhotoEditor(asset: PickedFile, screen?: string): Promise<PickedFile | undefined> {
  const path = await storeChatImage(
    `${getRandomUUID()}.jpg`,
    asset.path,
    Constant.ZR_COMMUNITY_IMAGE_PATH,
  ).catch(giveUp);
  if (!path) return undefined;
  const edited = await continuePhotoEditor({ ...asset, path }, screen).catch(giveUp);
  if (!edited) await files.remove(path).catch(giveUp);
  return edited;
}

/** A round 400 × 400 crop unless told otherwise. Gives nothing when it is cancelled or fails. */
export async function openImageCropper(
  asset: PickedFile,
  options: Partial<CropOptions>,
  screen?: string,
): Promise<PickedFile | undefined> {
  const defaults = { width: 400, height: 400, circle: true, title: translate("Edit Photo") };
  const cropped = await imageEditor.crop(asset.path, { ...defaults, ...options }, screen).catch(giveUp);
  return cropped ? { ...asset, ...cropped, type: "image/jpeg" } : undefined;
}
