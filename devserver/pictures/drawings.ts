/*
 * Composes the SVG text of scenes, logos, banners, splash pictures and maps. Scenes, banners and
 * splashes share `sceneContent`, and place the same scene at different scales. Random details come
 * from seeded generators, so a picture's arguments settle how it looks.
 */
import glyphs from "@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json";
import { seededRandom } from "../core/seededRandom";
import { BACKDROPS, books, coffee, music, noodles } from "./indoorScenes";
import { EMBLEMS, type Emblem, SCENES, type Scene, type SplashPart } from "./names";
import { beach, bicycle, city, forest, garden, LIGHTS, lake, market, mountains } from "./outdoorScenes";
import { at, circle, cycle, ellipse, faded, group, line, rect, shape, svg, times, wash } from "./svg";

/**
 * Whoever renders these drawings must load both files: `glyph` and `words` name their font
 * families, and system fonts can't be counted on.
 */
export const FONT_FILES = [
  require.resolve("@expo-google-fonts/mulish/800ExtraBold/Mulish_800ExtraBold.ttf"),
  require.resolve(
    "@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf",
  ),
];

const OUTDOOR = { beach, bicycle, city, forest, garden, lake, market, mountains };
const INDOOR = { books, coffee, music, noodles };
/**
 * Logos use both colours of a pair as a gradient; banners take only the second.
 */
const LOGO_COLORS: [[string, string], ...[string, string][]] = [
  ["#FFC145", "#F2792B"],
  ["#3CCFB4", "#0F766E"],
  ["#8ED16B", "#2E8B57"],
  ["#FF8E8E", "#E11D48"],
  ["#9D9BFF", "#4338CA"],
  ["#66C4F5", "#1D6FD1"],
  ["#D9A273", "#7A4526"],
  ["#F9A3D0", "#B03A9B"],
];

/**
 * Also narrows the type, so that in `sceneContent` the compiler knows that any other scene is a
 * key of `OUTDOOR`.
 */
const isIndoor = (scene: Scene): scene is keyof typeof INDOOR => scene in INDOOR;

function sceneContent(scene: Scene, variant: number): string {
  // Names of equal length share a seed: "lake" and "city" in variant 2 both get 2 * 31 + 4 = 66.
  const random = seededRandom(variant * 31 + scene.length);
  return isIndoor(scene)
    ? INDOOR[scene](cycle(BACKDROPS, variant), random)
    : OUTDOOR[scene](cycle(LIGHTS, variant), random);
}

/**
 * Centres the icon on x and y, though SVG places text by its left edge and baseline. The logo's
 * icon, at 128, 119 with size 108, starts at x 74 with its baseline at y 159.5.
 */
const glyph = (emblem: Emblem, x: number, y: number, size: number, color: string) =>
  `<text x="${x - size / 2}" y="${y + size * 0.375}" font-family="Material Design Icons" font-size="${size}" fill="${color}">&#${glyphs[EMBLEMS[emblem]]};</text>`;

/**
 * The text goes into the markup as it is, so it mustn't contain "&" or "<".
 */
const words = (text: string, x: number, y: number, size: number, color: string, anchor = "start") =>
  `<text x="${x}" y="${y}" font-family="Mulish" font-size="${size}" fill="${color}" text-anchor="${anchor}">${text}</text>`;

/**
 * Scenes are drawn 1200 by 800, which this scale brings to 900 by 600.
 */
export const drawScene = (scene: Scene, variant: number) =>
  svg(900, 600, at(0, 0, 0.75, sceneContent(scene, variant)));

export function drawLogo(emblem: Emblem, variant: number): string {
  const sheen = faded(0.14, circle(40, 20, 130, "#fff"));
  return svg(
    256,
    256,
    wash(256, 256, ...cycle(LOGO_COLORS, variant)),
    sheen,
    // Clear of the lower third, where a tile writes the title.
    glyph(emblem, 128, 119, 108, "#fff"),
  );
}

export function drawBanner(scene: Scene, headline: string[]): string {
  // The first line gets the extra word: five words split into three and two. A single word leaves
  // the second line empty.
  const half = Math.ceil(headline.length / 2);
  const [, color] = cycle(LOGO_COLORS, SCENES.indexOf(scene) + 6);
  return svg(
    1038,
    380,
    at(440, -10, 0.5, sceneContent(scene, 0)),
    shape("M0 0h560q-90 190-20 380H0z", color),
    words(headline.slice(0, half).join(" "), 48, 128, 56, "#fff"),
    words(headline.slice(half).join(" "), 48, 196, 56, "#fff"),
    rect(48, 246, 236, 66, "#fff", 33),
    words("Find out more", 166, 288, 27, color, "middle"),
  );
}

/**
 * The scene starts at y 990, ten above the end of the wash, so no gap shows. At 0.795 it is 954
 * wide and 636 high, enough to reach the right and bottom edges of 750 by 1624.
 */
export function drawSplash(scene: Scene, part: SplashPart): string {
  const background = wash(750, 1000, "#0F766E", LIGHTS[0].top) + at(-100, 990, 0.795, sceneContent(scene, 0));
  const emblem =
    circle(375, 560, 130, "#fff") +
    glyph("home", 375, 556, 160, "#0F766E") +
    words("Welcome back", 375, 800, 60, "#fff", "middle");
  const motto =
    rect(135, 560, 480, 76, "#fff", 38) + words("Good to have you here", 375, 610, 34, "#0F766E", "middle");
  if (part === "bottom") return svg(750, 1000, motto);
  // "classic" has both layers. "emblem" and "background" have one each, on the same canvas, so
  // that laid over each other they line up.
  return svg(750, 1624, part === "emblem" ? "" : background, part === "background" ? "" : emblem);
}

export function drawMap(variant: number): string {
  const random = seededRandom(variant);
  // Ten columns by eight rows, with 16 left between blocks as streets. Block 23 is in column 3 of
  // row 2, at x 190 and y 70. The grid starts and ends outside the canvas because it is turned
  // afterwards.
  const blocks = times(80, (i) =>
    rect(
      (i % 10) * 130 - 200,
      Math.floor(i / 10) * 110 - 150,
      114,
      94,
      random(0, 1) > 0.85 ? "#BFE3B4" : "#F1ECE2",
      8,
    ),
  );
  // The pin's tip is at 0, 0, so placing it at 450, 300 makes it point at the middle of the map.
  const marker =
    faded(0.2, ellipse(0, 0, 22, 8, "#000")) +
    shape("M0 0C-70-80-36-120 0-120S70-80 0 0z", "#E5484D") +
    circle(0, -80, 15, "#fff");
  return svg(
    900,
    600,
    rect(0, 0, 900, 600, "#fff"),
    group(`rotate(${random(-18, 18)} 450 300)`, blocks, line("M-100 390H1000", "#FFD98A", 22)),
    line("M620-20q-40 180 120 280t120 360", "#A9D6F2", 70),
    at(450, 300, 1, marker),
  );
}
