// Scenes are 1200 × 800.
import type { Random } from "../core/seededRandom";
import { at, circle, cycle, ellipse, faded, group, line, rect, ring, shape, times, wash } from "./svg";

/**
 * The names far, middle and near are depths: scenes paint them in that order so that nearer ground
 * covers what lies behind. LIGHTS is typed as a list with at least one entry, which is what cycle
 * accepts.
 */
type Light = Record<"top" | "bottom" | "sun" | "far" | "middle" | "near" | "water", string>;

// biome-ignore format: a table
export const LIGHTS: [Light, ...Light[]] = [
  { top: "#6EC3F0", bottom: "#E3F6FB", sun: "#FFE27A", far: "#9CCFC4", middle: "#55AD8B", near: "#23745F", water: "#49B2D4" },
  { top: "#F77F6E", bottom: "#FFE1A3", sun: "#FFF6D6", far: "#DE8A84", middle: "#9C5A78", near: "#4D3562", water: "#EE9A82" },
  { top: "#A9B4F5", bottom: "#FFE4D6", sun: "#FFFBEA", far: "#A7B4DB", middle: "#6C92B5", near: "#35607F", water: "#8DB6E2" },
  { top: "#1F2A63", bottom: "#9A6BB0", sun: "#FFF1C2", far: "#5B4E96", middle: "#383A78", near: "#1C2150", water: "#454B98" },
];

/**
 * The order matters to callers that pass a smaller range to cycle: bicycle draws from 0 to 2 to
 * get one of the first two colours for its frame.
 */
export const BRIGHTS = ["#F0625D", "#F9B233", "#2FB5A3", "#7C6FE0", "#F78FB3", "#4A9BE8"] as const;

/**
 * Fills the whole canvas, so a scene has to put it first. The plain rectangle starts at 619, one
 * unit inside the wash of 620, so that no seam shows, and ends at 800.
 */
function sky(light: Light, random: Random): string {
  // Picked once because the glow and the disc share this centre.
  const [x, y] = [random(720, 1020), random(170, 260)];
  const cloud = rect(0, 0, 220, 46, "#fff", 23) + circle(75, 4, 42, "#fff") + circle(136, 8, 32, "#fff");
  return (
    wash(1200, 620, light.top, light.bottom) +
    rect(0, 619, 1200, 181, light.bottom) +
    faded(0.25, circle(x, y, 120, light.sun)) +
    circle(x, y, 76, light.sun) +
    faded(
      0.6,
      times(3, (i) => at(i * 400 + random(0, 140), random(80, 240), random(0.6, 1), cloud)),
    ) +
    times(3, (i) => at(330 + i * 64, random(150, 230), 1, line("M0 0q12-12 22 2q10-14 22-2", light.near, 4)))
  );
}

/**
 * The ridge passes through y at x = 0, 400, 800 and 1200 and bows up, down and up between them by
 * a random amount. Each S command mirrors the control point before it, which keeps the joins
 * smooth. The shape is closed along the bottom edge, so it covers everything below the ridge that
 * was drawn earlier.
 */
function hills(y: number, color: string, random: Random): string {
  const bends = times(
    3,
    (i) => `S${i * 400 + 200} ${y + (i % 2 ? 1 : -1) * random(30, 90)} ${i * 400 + 400} ${y}`,
  );
  return shape(`M0 ${y}${bends}V800H0z`, color);
}

/**
 * The origin is at the foot of the trunk and the tip is at -190, so scaling a tree leaves it
 * standing where it was placed.
 */
const pine = (color: string) =>
  rect(-6, -24, 12, 30, color) + shape("M0-190l42 72h-20l38 56h-24l36 46h-144l36-46h-24l38-56h-20z", color);

/**
 * The width is cut into count equal slots with one tree in each, which prevents large gaps and
 * clumps. With 12 trees a slot is 100 wide, and tree 3 stands between 310 and 390.
 */
const pines = (count: number, y: number, scale: number, color: string, random: Random) =>
  times(count, (i) => at(((i + random(0.1, 0.9)) * 1200) / count, y, scale * random(0.75, 1.2), pine(color)));

const tree = (color: string) =>
  rect(-7, -70, 14, 72, "#6B4A35") +
  circle(0, -112, 52, color) +
  circle(-36, -80, 34, color) +
  circle(36, -82, 36, color);

/**
 * The strokes start between 10 and depth below y, so depth should stay within the water that the
 * scene shows. A stroke may run past the right edge.
 */
const ripples = (y: number, depth: number, random: Random) =>
  faded(
    0.45,
    times(18, () => rect(random(0, 1120), y + random(10, depth), random(50, 150), 6, "#fff", 3)),
  );

const sailboat =
  shape("M-80 0h160l-30 36h-104z", "#B8433A") +
  shape("M4-10v-170l92 170z", "#fff") +
  shape("M-8-10v-130l-64 130z", "#FFE9C7");

/**
 * The distant pines stand at 524 and the water starts at 520, so it has to follow them to cover
 * their feet. The near bank ends at x = 400, while the boat's hull starts at 440 or further right.
 */
export function lake(light: Light, random: Random): string {
  return (
    sky(light, random) +
    hills(400, light.far, random) +
    hills(470, light.middle, random) +
    pines(14, 524, 0.42, light.near, random) +
    rect(0, 520, 1200, 280, light.water) +
    ripples(520, 260, random) +
    at(random(520, 760), 610, 1, sailboat) +
    shape("M0 660q220 10 400 140H0z", light.near) +
    at(70, 700, 1.7, pine(light.near)) +
    at(200, 730, 1.2, pine(light.near))
  );
}

export function mountains(light: Light, random: Random): string {
  // The base lies on y = 0 and the summit at -420. A dark overlay shades the right-hand side, and
  // the snow goes on last so that it stays bright.
  const peak = (color: string) =>
    shape("M-380 0L0-420L380 0z", color) +
    faded(0.14, shape("M0-420L380 0H70L10-200l40-70z", "#000")) +
    faded(0.9, shape("M0-420l95 105l-50-18l-30 40l-40-42l-70 20z", "#fff"));
  // The ground rectangle starts at 655, above the bases at 660 and 700, and so hides them. It has
  // the colour of the front peak, which therefore merges into it.
  return (
    sky(light, random) +
    times(3, (i) => at(130 + i * 480, 660, random(0.7, 0.9), peak(light.far))) +
    at(random(420, 600), 700, 1.15, peak(light.middle)) +
    rect(0, 655, 1200, 145, light.middle) +
    hills(690, light.near, random) +
    pines(12, 760, 0.8, light.near, random)
  );
}

export function beach(light: Light, random: Random): string {
  const frond = shape("M0 0q90-80 210 10q-110-30-210-10z", "#23745F");
  const parasol =
    line("M0 0v-190", "#6B4A35", 8) +
    shape("M-140-170a140 100 0 0 1 280 0z", "#F0625D") +
    shape("M-50-170q0-100 50-100t50 100z", "#fff");
  // The trunk's curve ends at (250, 310), exactly where the fronds are placed; move both together.
  // The seven fronds turn from -205 to 35 degrees in steps of 40. The white shape starts 20 above
  // the sand and shows as a strip of foam along the water.
  return (
    sky(light, random) +
    rect(0, 420, 1200, 380, light.water) +
    ripples(420, 150, random) +
    at(random(480, 700), 440, 0.4, sailboat) +
    shape("M0 570q300-30 600 30t600 10V800H0z", "#fff") +
    shape("M0 590q300-30 600 34t600 12V800H0z", "#F8DFAE") +
    line("M170 740q-10-250 80-430", "#8A5F40", 30) +
    at(
      250,
      310,
      1,
      times(7, (i) => group(`rotate(${i * 40 - 205})`, frond)),
    ) +
    shape("M760 715h260l50 45h-270z", "#2FB5A3") +
    group("translate(860 720) rotate(-10)", parasol)
  );
}

/**
 * The four nearest pines stand at y = 810, so their feet fall below the picture. Their fixed
 * places at 60, 250, 980 and 1150 keep the middle open for the path.
 */
export function forest(light: Light, random: Random): string {
  return (
    sky(light, random) +
    pines(16, 500, 1, light.far, random) +
    hills(480, light.far, random) +
    pines(11, 620, 1.3, light.middle, random) +
    rect(0, 590, 1200, 210, light.middle) +
    shape("M590 590q-120 60 0 110t-110 100h360q60-70-110-120t-100-90z", "#F3DDB3") +
    [60, 250, 980, 1150].map((x) => at(x, 810, random(2, 2.7), pine(light.near))).join("")
  );
}

export function garden(light: Light, random: Random): string {
  // Seven petals at 51.4 degrees make 359.8, close enough to a full turn. The flower's centre sits
  // at -140, just above the stem's end at -130.
  const plant = (color: string) =>
    line("M0 0v-130", "#2E8B57", 8) +
    shape("M0-30q-60-4-62-56q56 2 62 56zM0-54q56-4 60-52q-54 0-60 52z", "#43A968") +
    at(
      0,
      -140,
      1,
      times(7, (i) => group(`rotate(${i * 51.4})`, ellipse(0, -26, 14, 22, color))),
      circle(0, 0, 16, "#FFF3C9"),
    );
  // What comes later hides the feet of what came before: the lawn from 560 covers the pickets that
  // end at 570, and the planks from 665 cover the plants that stand at 680.
  return (
    sky(light, random) +
    hills(430, light.far, random) +
    times(4, (i) => at(100 + i * 330 + random(-50, 50), 500, random(1.1, 1.6), tree(light.middle))) +
    rect(0, 470, 1200, 16, "#F1E6D2") +
    times(24, (i) => shape(`M${i * 52} 570v-120l18-22l18 22v120z`, "#FFFAF0")) +
    rect(0, 560, 1200, 240, "#7CC27A") +
    times(9, (i) => at(150 + i * 112, 680, random(0.85, 1.35), plant(cycle(BRIGHTS, random(0, 5))))) +
    rect(70, 665, 1060, 48, "#B57A4A", 8) +
    rect(70, 717, 1060, 48, "#9A643A", 8)
  );
}

export function city(light: Light, random: Random): string {
  // There are three windows to a row and one row fewer than would fit, which leaves the foot of
  // the tower plain. A height of 200 gives 4 * 3 - 3 = 9 windows, in rows at y = 524, 572 and 620.
  const tower = (x: number, height: number, color: string) =>
    rect(x, 700 - height, 128, height, color, 6) +
    times(Math.floor(height / 48) * 3 - 3, (i) => {
      const pane = rect(x + 18 + (i % 3) * 35, 724 - height + Math.floor(i / 3) * 48, 22, 26, "#FFEDB0", 3);
      // A dark window is the same pane at a lower opacity, so the grid has no holes.
      return faded(random(0, 1) > 0.4 ? 0.95 : 0.2, pane);
    });
  // The back row's blocks are 500 tall from 260 or lower, so they end at 760 or below, and the
  // road from 700 hides their uneven ends.
  return (
    sky(light, random) +
    times(12, (i) => rect(i * 104 - 20, random(260, 440), 96, 500, light.far, 4)) +
    times(8, (i) => tower(i * 152 + 4, random(200, 430), i % 2 ? light.middle : light.near)) +
    times(7, (i) => at(70 + i * 178, 704, 0.66, tree("#43A968"))) +
    rect(0, 700, 1200, 100, "#3B4159") +
    times(9, (i) => rect(i * 140 + 10, 748, 76, 8, "#FFF6D6", 4))
  );
}

export function market(light: Light, random: Random): string {
  // Fruits 0 to 3 form the lower row, and 4 to 6 lie above it, shifted by 10 to sit between them.
  // The box is drawn afterwards and covers the lower part of the front row.
  const crate = (x: number, color: string) =>
    times(7, (i) => circle(x + 14 + (i % 4) * 21 + (i > 3 ? 10 : 0), i > 3 ? -132 : -116, 13, color)) +
    rect(x, -112, 92, 26, "#C98F5A", 4);
  // The origin is the bottom left corner. Three crates at 22, 119 and 216, each 92 wide, end at
  // 308 on a counter of 330, and the six awning strips of 55 fill those 330 exactly.
  const stall = (color: string) =>
    line("M16 0v-290M314 0v-290", "#6B4A35", 10) +
    times(3, (i) => crate(22 + i * 97, cycle(["#F0625D", "#F9B233", "#7DBE4B", "#FF8A3D"], random(0, 4)))) +
    rect(0, -88, 330, 92, "#9A643A", 6) +
    rect(0, -88, 330, 22, color, 6) +
    times(6, (i) => shape(`M${i * 55} -330h55v70a27.5 27.5 0 0 1-55 0z`, i % 2 ? "#FFFAF0" : color));
  return (
    sky(light, random) +
    hills(520, light.far, random) +
    rect(0, 660, 1200, 140, "#EBD3AE") +
    times(3, (i) => at(55 + i * 380, 710, 1, stall(cycle(BRIGHTS, i)))) +
    line("M0 60q600 200 1200 0", "#FFFAF0", 4) +
    times(15, (i) => {
      // The string is a quadratic curve from (0, 60) with its control point 200 lower, so its
      // height at this fraction is 60 + 400 * along * (1 - along). Flag 7 has 0.5 and hangs at
      // (600, 160). If the string's path changes, the formula must change with it.
      const along = (i + 0.5) / 15;
      return at(
        along * 1200,
        60 + 400 * along * (1 - along),
        1,
        shape("M-26 0h52l-26 56z", cycle(BRIGHTS, i)),
      );
    })
  );
}

export function bicycle(light: Light, random: Random): string {
  // Six lines across the full diameter, turned by 30 degrees each, look like twelve spokes.
  const wheel = (x: number) =>
    at(
      x,
      0,
      1,
      times(6, (i) => group(`rotate(${i * 30})`, line("M-100 0H100", "#FFFAF0", 2))),
      ring(0, 0, 104, "#2B2D42", 14),
    );
  // The frame's lines end at -170 and 170, the wheel centres, so these numbers belong together.
  // The basket follows the flowers to hide their lower halves.
  const bike =
    wheel(-170) +
    wheel(170) +
    line("M-170 0H-20L118-150H-82zM-20 0L-94-182M170 0L106-190", cycle(BRIGHTS, random(0, 2)), 15) +
    line("M-126-188h66M106-190q-10-34-56-26M-20 0l24 42h24", "#2B2D42", 14) +
    times(4, (i) => circle(142 + i * 20, -196 - (i % 2) * 12, 15, cycle(BRIGHTS, i + 1))) +
    shape("M124-190h96l-14 62h-68z", "#C98F5A");
  // The tyre's outer radius is 104 + 7 = 111, so wheels centred at 624 touch the ground at 735, on
  // the shadow around 738.
  return (
    sky(light, random) +
    hills(440, light.far, random) +
    hills(560, light.middle, random) +
    [90, 230, 1080].map((x) => at(x, 660, random(1.2, 1.7), tree(light.near))).join("") +
    rect(0, 660, 1200, 140, "#F3DDB3") +
    faded(0.12, ellipse(620, 738, 320, 14, "#000")) +
    at(620, 624, 1, bike)
  );
}
