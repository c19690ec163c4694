/*
 * Opens the camera, the library or the document picker, and copies what was chosen into the app's
 * own files, where its size is read. Pictures and videos go through one path that also scales down
 * large pictures. Each picker runs inside a wrapper that turns an empty choice or an error into a
 * result, so callers need no catch.
 */
import { getDocumentAsync } from "expo-document-picker";
import * as ImagePicker from "expo-image-picker";
import { files } from "@/platform/files";
import { nameOf } from "@/platform/files/appPath";
import { mimeTypeOf } from "@/platform/files/mimeType";
import { images } from "@/platform/images";
import { wholeWithin } from "@/platform/support/wholeWithin";
import type { PickedFile, Pickers, PickOptions, PickResult } from "./types";

const MEDIA_TYPES: Record<NonNullable<PickOptions["mediaType"]>, ImagePicker.MediaType[]> = {
  photo: ["images"],
  video: ["videos"],
  mixed: ["images", "videos"],
};

const { Low, Medium, High } = ImagePicker.UIImagePickerControllerQualityType;
const VIDEO_QUALITIES = { low: Low, medium: Medium, high: High };

/** Android's picker opens for no more. */
const MOST_PICTURES = 100;

/**
 * Both 0 and 5 differ from 1 and so allow several choices; a missing limit counts as 1.
 */
const nativeOptions = (options: PickOptions): ImagePicker.ImagePickerOptions => ({
  mediaTypes: MEDIA_TYPES[options.mediaType ?? "photo"],
  cameraType: options.cameraType === "front" ? ImagePicker.CameraType.front : ImagePicker.CameraType.back,
  quality: options.quality ?? 1,
  videoQuality: VIDEO_QUALITIES[options.videoQuality ?? "high"],
  videoMaxDuration: options.durationLimit ?? 0,
  allowsMultipleSelection: (options.selectionLimit ?? 1) !== 1,
  selectionLimit: wholeWithin(options.selectionLimit ?? 1, 0, MOST_PICTURES),
  // JPEG and H.264 in place of formats that other members' phones may not show.
  preferredAssetRepresentationMode: ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
});

/**
 * A file whose details cannot be found gets size 0. Documents pass no dimensions and so get 0 by
 * 0.
 */
async function describe(path: string, fileName: string, type: string, size = { width: 0, height: 0 }) {
  const fileSize = (await files.stat(path))?.size ?? 0;
  return { path, fileName, fileSize, type, width: size.width, height: size.height };
}

async function keepAsset(asset: ImagePicker.ImagePickerAsset, options: PickOptions): Promise<PickedFile> {
  const { maxWidth = Infinity, maxHeight = Infinity, quality } = options;
  const name = asset.fileName || nameOf(asset.uri);
  const type = asset.mimeType || mimeTypeOf(name);
  // The copy is made before the size test, so the picked address is not needed after this step.
  const path = await files.importUri(asset.uri, name);
  // One side over its limit is enough: 4000 by 3000 is too large for a maxWidth of 1000. A missing
  // limit is Infinity, which no side exceeds.
  const tooLarge = asset.width > maxWidth || asset.height > maxHeight;
  // Videos keep their file, and so do GIFs, since the output below is only PNG or JPEG and would
  // lose the animation.
  if (!tooLarge || !type.startsWith("image/") || type === "image/gif")
    return describe(path, name, type, asset);

  const format = type === "image/png" ? "png" : "jpeg";
  const resized = await images.resize(path, { maxWidth, maxHeight, quality, format });
  // The full-size copy is the source of the resizing, so it can go only once that has finished.
  await files.remove(path);
  // The ending must match the new format: "photo.heic" becomes "photo.jpg", and "scan", which has
  // none, becomes "scan.jpg".
  const newName = name.replace(/(\.[^.]*)?$/, format === "png" ? ".png" : ".jpg");
  return describe(resized.path, newName, `image/${format}`, resized);
}

async function settle(pick: () => Promise<PickedFile[]>): Promise<PickResult> {
  try {
    // The pick is awaited inside the try, so a failed copy or resize also ends as "failed". One
    // bad file fails the whole choice.
    const [first, ...others] = await pick();
    return first ? { status: "picked", files: [first, ...others] } : { status: "cancelled" };
  } catch (error) {
    return { status: "failed", error };
  }
}

const pickMedia = (launch: typeof ImagePicker.launchCameraAsync, options: PickOptions = {}) =>
  settle(async () => {
    // A cancelled picker has null assets, which become an empty list and then "cancelled".
    const { assets } = await launch(nativeOptions(options));
    // Not every system picker keeps to the limit.
    const chosen = (assets ?? []).slice(0, options.selectionLimit || undefined);
    return Promise.all(chosen.map((asset) => keepAsset(asset, options)));
  });

export const pickers: Pickers = {
  camera: (options) => pickMedia(ImagePicker.launchCameraAsync, options),
  library: (options) => pickMedia(ImagePicker.launchImageLibraryAsync, options),
  document: (mimeTypes) =>
    settle(async () => {
      // Android's module would make its copy on the thread that takes the taps.
      const options = { type: mimeTypes ?? "*/*", base64: false, copyToCacheDirectory: false };
      // Only the first document is kept; a cancelled picker leaves none.
      const [asset] = (await getDocumentAsync(options)).assets ?? [];
      if (!asset) return [];
      const path = await files.importUri(asset.uri, asset.name);
      return [await describe(path, asset.name, asset.mimeType || mimeTypeOf(asset.name))];
    }),
  latePictures: () =>
    settle(async () => {
      // The answer may be null or an error without assets, and both end as "cancelled".
      const result = await ImagePicker.getPendingResultAsync();
      const assets = result && "assets" in result ? (result.assets ?? []) : [];
      // The options of the interrupted pick are not known here, so these pictures keep their full
      // size.
      return Promise.all(assets.map((asset) => keepAsset(asset, {})));
    }),
};
