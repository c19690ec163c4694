// Draws the app's pictures from their SVG sources. The animations need ImageMagick.
import { execFileSync } from "node:child_process";
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { basename, join } from "node:path";
import { Resvg } from "@resvg/resvg-js";

const ASSETS = "app/assets";
/**
 * Frames lie 360 / 24 = 15 degrees apart.
 */
const FRAMES = 24;

/**
 * System fonts are switched off in `render`, so these files are all it has for text, and the
 * pictures don't depend on the machine.
 */
const fontFiles = [
  "mulish/400Regular/Mulish_400Regular.ttf",
  "mulish/600SemiBold/Mulish_600SemiBold.ttf",
  "mulish/700Bold/Mulish_700Bold.ttf",
  "pacifico/400Regular/Pacifico_400Regular.ttf",
].map((file) => join("node_modules/@expo-google-fonts", file));

function render(svg: string, zoom: number) {
  return new Resvg(svg, { fitTo: { mode: "zoom", value: zoom }, font: { fontFiles, loadSystemFonts: false } })
    .render()
    .asPng();
}

/**
 * `target` comes without an ending, as in "app/assets/icon/name", and `draw` adds the one for its
 * format.
 */
function forEachSource(folder: string, draw: (svg: string, target: string) => void) {
  mkdirSync(join(ASSETS, folder), { recursive: true });
  for (const file of readdirSync(join(ASSETS, "artwork", folder))) {
    draw(
      readFileSync(join(ASSETS, "artwork", folder, file), "utf8"),
      join(ASSETS, folder, basename(file, ".svg")),
    );
  }
}

/** Whatever the source rotates by 0 degrees makes one full turn. */
function animate(svg: string, target: string) {
  const folder = mkdtempSync(join(tmpdir(), "frames-"));
  const frames = Array.from({ length: FRAMES }, (_, frame) => {
    const file = join(folder, `${frame}.png`);
    // Frame 6 gets "rotate(90 " and the last one 345 degrees. A frame at 360 would repeat the
    // first and make the loop stutter.
    writeFileSync(file, render(svg.replace("rotate(0 ", `rotate(${(360 * frame) / FRAMES} `), 2));
    return file;
  });
  // The delay is in hundredths of a second, so a turn takes 24 × 0.05 = 1.2 seconds; a loop of 0
  // repeats for ever.
  execFileSync("convert", ["-delay", "5", "-loop", "0", ...frames, "-layers", "Optimize", `${target}.gif`]);
  rmSync(folder, { recursive: true });
}

forEachSource("images", (svg, target) => writeFileSync(`${target}.png`, render(svg, 3)));
forEachSource("icon", (svg, target) => writeFileSync(`${target}.png`, render(svg, 1)));
forEachSource("gifs", animate);
