/*
 * Measures, scales and crops pictures on a phone with expo-image-manipulator. Each operation goes
 * through one helper, which renders the source with an edit, hands the image to a reader and then
 * frees the native objects. For resizing and cropping, the reader encodes the image and imports
 * the file under an app path.
 */
import {
  ImageManipulator,
  type ImageManipulatorContext,
  type ImageRef,
  SaveFormat,
} from "expo-image-manipulator";
import { files } from "@/platform/files";
import { fitInside } from "./fitInside";
import type { Images, ResizeOptions, StoredImage } from "./types";

/** Decoded pictures are large and live outside the script's heap, so they are released by hand. */
async function render<T>(
  source: string,
  edit: (context: ImageManipulatorContext) => ImageManipulatorContext,
  read: (image: ImageRef) => Promise<T> | T,
): Promise<T> {
  const context = ImageManipulator.manipulate(files.displayUri(source));
  let image: ImageRef | undefined;
  try {
    image = await edit(context).renderAsync();
    // The await holds back the finally block until the reader is done. Returning the bare promise
    // would release the image while it is still being saved.
    return await read(image);
  } finally {
    image?.release();
    context.release();
  }
}

async function save(
  image: ImageRef,
  { quality = 0.9, format }: Partial<ResizeOptions> = {},
): Promise<StoredImage> {
  const isPng = format === "png";
  const { uri, width, height } = await image.saveAsync({
    compress: quality,
    format: isPng ? SaveFormat.PNG : SaveFormat.JPEG,
  });
  return { path: await files.importUri(uri, isPng ? "picture.png" : "picture.jpg"), width, height };
}

export const images: Images = {
  size: (source) =>
    render(
      source,
      (context) => context,
      ({ width, height }) => ({ width, height }),
    ),
  async resize(source, options) {
    // Measuring is a render of its own, so a resize renders the source twice.
    const size = fitInside(await images.size(source), options.maxWidth, options.maxHeight);
    return render(
      source,
      (context) => context.resize(size),
      (image) => save(image, options),
    );
  },
  crop: (source, { x, y, width, height }, output = { width, height }) =>
    render(source, (context) => context.crop({ originX: x, originY: y, width, height }).resize(output), save),
};
