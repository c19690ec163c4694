/*
 * Draws a member's portrait as SVG from a single number. That number picks the style, skin, hair,
 * clothes and backdrop from their lists, so the same person looks the same each time. The layers
 * are painted from back to front, with the face between the two parts that a style returns.
 */
import { BACKDROPS } from "./indoorScenes";
import { BRIGHTS } from "./outdoorScenes";
import { circle, cycle, ellipse, faded, line, rect, ring, shape, svg } from "./svg";

const SKINS = ["#E7B48C", "#F6CFAE", "#FADBC0", "#D39A6E", "#B97C53"] as const;
const HAIR_COLORS = ["#2B2230", "#3F2A22", "#5E3B27"] as const;
/**
 * Both outlines run from x 76 to x 180 at the height of the eyes, just outside the face, which
 * spans 78 to 178. Moving the face means redrawing them.
 */
const PARTED = "M76 122c-6-86 110-86 104 0c-14-14-30-28-36-44c-14 22-44 32-68 44z";
const CROPPED = "M76 122c-18-92 122-92 104 0c-6-14-8-26-14-34c-26 8-52 6-74-2c-8 10-10 22-16 36z";

/** What is drawn behind and in front of the face, given the hair's and the clothes' colour. */
type Style = (hair: string, cloth: string) => [behind: string, inFront: string];

/**
 * Takes no hair colour, as the cloth covers all the hair: one shape behind the head, one over the
 * forehead.
 */
const scarf: Style = (_, cloth) => [
  shape("M128 46c-84 0-76 110-56 150c20 50 92 50 112 0c20-40 28-150-56-150z", cloth),
  shape("M74 124c-4-88 112-88 108 0c-12-52-96-52-108 0z", cloth),
];
const cropped: Style = (hair) => ["", shape(CROPPED, hair)];
const long: Style = (hair) => [rect(62, 50, 132, 170, hair, 62), shape(PARTED, hair)];
const bun: Style = (hair) => [circle(128, 46, 26, hair), shape(PARTED, hair)];
const bearded: Style = (hair) => [
  "",
  shape(CROPPED, hair) +
    shape("M78 128c0 76 100 76 100 0c-8 22-16 24-24 34c-14 10-38 10-52 0c-8-10-16-12-24-34z", hair),
];
const bob: Style = (hair) => [rect(62, 50, 132, 130, hair, 56), shape(PARTED, hair)];

// In the order of the demo members, so that a portrait suits its name.
// biome-ignore format: a table
const STYLES: [Style, ...Style[]] = [
  scarf, cropped, long, bun, bearded, bob, cropped, cropped, long,
  long, bearded, bob, cropped, scarf, cropped, scarf, cropped, scarf, bearded, long, cropped,
  bun, cropped, long, bearded, bob, bearded, bun, cropped, long, cropped, scarf, bearded,
];

export function drawAvatar(person: number): string {
  const style = cycle(STYLES, person);
  const skin = cycle(SKINS, person);
  // Neighbouring numbers are five colours apart: person 1 asks for index 7, person 2 for 12.
  const cloth = cycle(BRIGHTS, person * 5 + 2);
  const [behind, inFront] = style(cycle(HAIR_COLORS, person), cloth);
  // Worn by persons 1, 5, 9 and so on, and painted last to lie over the eyes.
  const glasses =
    ring(108, 124, 15, "#2B2230", 3) + ring(148, 124, 15, "#2B2230", 3) + line("M123 122h10", "#2B2230", 3);
  // The eyes and mouth come after `inFront`, or a beard would hide the mouth. A scarf gets no
  // neck, which would be painted over the cloth behind it.
  return svg(
    256,
    256,
    rect(0, 0, 256, 256, cycle(BACKDROPS, person)),
    behind,
    ellipse(128, 268, 92, 74, cloth),
    style === scarf ? "" : rect(110, 160, 36, 54, skin, 18),
    ellipse(128, 124, 50, 58, skin),
    inFront,
    circle(108, 124, 5, "#2B2230"),
    circle(148, 124, 5, "#2B2230"),
    faded(0.25, circle(98, 143, 9, "#F0625D"), circle(158, 143, 9, "#F0625D")),
    shape("M113 148h30c-2 18-28 18-30 0z", "#fff"),
    person % 4 === 1 ? glasses : "",
  );
}
