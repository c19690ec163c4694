/*
 * Measures, scales and crops pictures in a browser: a source is decoded to a bitmap, drawn on a
 * canvas of the wanted size, and stored from the canvas's data URL through the files module.
 */
import { files } from "@/platform/files";
import { drawOnCanvas } from "./drawOnCanvas.web";
import { fitInside } from "./fitInside";
import type { Images, ResizeOptions, Size, StoredImage } from "./types";

async function decode(source: string): Promise<ImageBitmap> {
  const content = files.isAppPath(source)
    ? await files.readBytes(source)
    : await (await fetch(source)).blob();
  return createImageBitmap(new Blob([content]));
}

async function save(
  picture: ImageBitmap,
  size: Size,
  options: Partial<ResizeOptions> = {},
): Promise<StoredImage> {
  const { format = "jpeg", quality = 0.9 } = options;
  // JPEG has no alpha channel, so it gets white where a PNG gets a transparent background.
  const { canvas } = drawOnCanvas(
    picture,
    size.width,
    size.height,
    format === "png" ? "transparent" : "#fff",
  );
  const name = format === "png" ? "picture.png" : "picture.jpg";
  return { path: await files.importUri(canvas.toDataURL(`image/${format}`, quality), name), ...size };
}

export const images: Images = {
  async size(source) {
    const { width, height } = await decode(source);
    return { width, height };
  },
  async resize(source, options) {
    const picture = await decode(source);
    return save(picture, fitInside(picture, options.maxWidth, options.maxHeight), options);
  },
  // Without an output the area keeps its own size: a cut of 300 by 200 is saved as 300 by 200.
  crop: async (source, { x, y, width, height }, output = { width, height }) =>
    save(await createImageBitmap(await decode(source), x, y, width, height), output),
};
