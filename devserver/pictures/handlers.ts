/*
 * Makes the demo pictures when they are first asked for. A file name is split at its hyphens,
 * `draw` picks the drawing for those parts, and `render` turns it into a PNG.
 */
import { renderAsync } from "@resvg/resvg-js";
import type { Area } from "../core/area";
import type { StoredFile } from "../core/FileStore";
import { drawAvatar } from "./avatar";
import { drawBanner, drawLogo, drawMap, drawScene, drawSplash, FONT_FILES } from "./drawings";
import { EMBLEMS, type Emblem, SCENES, SPLASH_PARTS } from "./names";

// The app puts a mark for its kind of phone in front of a splash picture's extension.
const PICTURE_NAME = /^demo-([a-zA-Z\d-]+)(?:_a|_i[xs]?)?\.png$/;

const isEmblem = (name: string): name is Emblem => Object.hasOwn(EMBLEMS, name);

function draw([kind, subject = "", ...rest]: string[]): string | undefined {
  const scene = SCENES.find((name) => name === subject);
  const part = SPLASH_PARTS.find((name) => name === rest[0]);
  // "avatar-12" has its number in the subject, "logo-home-1" after it. A banner has words there,
  // which aren't a number and give 0.
  const variant = Number(rest[0] ?? subject) || 0;
  if (kind === "avatar") return drawAvatar(variant);
  if (kind === "map") return drawMap(variant);
  if (kind === "logo" && isEmblem(subject)) return drawLogo(subject, variant);
  if (kind === "scene" && scene) return drawScene(scene, variant);
  if (kind === "banner" && scene) return drawBanner(scene, rest);
  if (kind === "splash" && scene && part) return drawSplash(scene, part);
  return undefined;
}

async function render(drawing: string): Promise<StoredFile> {
  // Fonts are loaded only for drawings with text.
  const fontFiles = drawing.includes("<text") ? FONT_FILES : [];
  const image = await renderAsync(drawing, { font: { loadSystemFonts: false, fontFiles } });
  return new Uint8Array(image.asPng());
}

// Shared by all servers of the process, so a test run draws each picture once.
const rendered = new Map<string, Promise<StoredFile>>();

export const area: Area = {
  demoFile(name) {
    // The promise is stored, not the finished bytes, so requests that arrive during a rendering
    // share it. Names that give no drawing aren't stored.
    if (!rendered.has(name)) {
      const drawing = draw(PICTURE_NAME.exec(name)?.[1]?.split("-") ?? []);
      if (drawing) rendered.set(name, render(drawing));
    }
    return rendered.get(name);
  },
};
