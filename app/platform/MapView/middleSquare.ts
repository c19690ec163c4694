import { files } from "@/platform/files";
import { images } from "@/platform/images";

/** The middle of the picture at an app path or data address, as a square JPEG in Base64. */
export async function middleSquare(source: string, side: number): Promise<string> {
  const { width, height } = await images.size(source);
  const cut = Math.min(width, height);
  const area = {
    x: Math.floor((width - cut) / 2),
    y: Math.floor((height - cut) / 2),
    width: cut,
    height: cut,
  };
  return files.readBase64((await images.crop(source, area, { width: side, height: side })).path);
}
