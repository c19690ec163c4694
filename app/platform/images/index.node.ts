/*
 * Measures, scales and cuts pictures under Node. The bytes come from a data URI or a file, and
 * their header gives the type and size. To draw, the picture is wrapped in an SVG whose view box
 * is the wanted area, and the rendering is written to a temporary path; resizing is the same
 * drawing with the whole picture as its area.
 */
import { Resvg } from "@resvg/resvg-js";
import { files } from "@/platform/files";
import { fitInside } from "./fitInside";
import type { Images, Rectangle, Size, StoredImage } from "./types";

const read = async (source: string) =>
  Buffer.from(
    source.startsWith("data:") ? source.replace(/^.*?,/, "") : await files.readBase64(source),
    "base64",
  );

/**
 * A JPEG segment's length counts its own two bytes but not the two of the marker: a length of 16
 * at offset 2 leads to offset 20.
 */
function inspect(bytes: Buffer): Size & { type: string } {
  if (bytes.toString("latin1", 1, 4) === "PNG") {
    return { type: "image/png", width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  }
  // A JPEG is a chain of segments; the frame header (C0 to C2) holds the size.
  for (let at = 2; bytes[at] === 0xff; at += 2 + bytes.readUInt16BE(at + 2)) {
    if ([0xc0, 0xc1, 0xc2].includes(bytes.readUInt8(at + 1))) {
      // Height comes before width in the frame header.
      return { type: "image/jpeg", width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) };
    }
  }
  throw new Error("Not a picture");
}

async function draw(source: string, area: Rectangle, output: Size): Promise<StoredImage> {
  const bytes = await read(source);
  const { type, width, height } = inspect(bytes);
  // The view box picks the area and the outer size stretches it: an area of 400 by 400 drawn at
  // 200 by 200 is halved.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${output.width}" height="${output.height}"
    viewBox="${area.x} ${area.y} ${area.width} ${area.height}" preserveAspectRatio="none">
    <image width="${width}" height="${height}" href="data:${type};base64,${bytes.toString("base64")}"/></svg>`;
  const path = files.temporaryPath("picture.png");
  await files.writeBytes(path, new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng());
  return { path, ...output };
}

/** Really scales and cuts, but writes PNG whatever format is asked for. */
export const images: Images = {
  async size(source) {
    const { width, height } = inspect(await read(source));
    return { width, height };
  },
  async resize(source, { maxWidth, maxHeight }) {
    const size = await images.size(source);
    return draw(source, { x: 0, y: 0, ...size }, fitInside(size, maxWidth, maxHeight));
  },
  crop: (source, area, output = { width: area.width, height: area.height }) => draw(source, area, output),
};
