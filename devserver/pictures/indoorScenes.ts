// Scenes are 1200 × 800.
import type { Random } from "../core/seededRandom";
import { BRIGHTS } from "./outdoorScenes";
import { at, circle, cycle, ellipse, faded, group, line, rect, ring, shape, times, wash } from "./svg";

export const BACKDROPS = ["#FBD9B5", "#BFE3DA", "#F8CFD3", "#CFD6F6"] as const;

/**
 * The white bands are 60 wide and start at every 160 both ways. They share one faded group, so
 * crossings look no brighter than single bands. Rows from i = 5 on start at y = 850, below the
 * picture.
 */
const table = (color: string) =>
  rect(0, 0, 1200, 800, color) +
  faded(
    0.22,
    times(8, (i) => rect(i * 160 + 20, 0, 60, 800, "#fff") + rect(0, i * 160 + 50, 1200, 60, "#fff")),
  );

/**
 * Drawn around the origin, for the caller to place. The shadow lies 14 to the right and 18 down,
 * and must come first because later markup paints over earlier markup.
 */
const plate = (radius: number, color: string) =>
  faded(0.12, circle(14, 18, radius, "#000")) + circle(0, 0, radius, color);

export function coffee(backdrop: string, random: Random): string {
  const bean = ellipse(0, 0, 24, 16, "#6B4226") + line("M-20 2q10-8 20-2t20-2", "#3E2413", 3);
  // The handle runs from 150 to 280 along its own axis. The inner plate of radius 180 is painted
  // after it and hides its inner end, which leaves the part from 180 outwards to be seen.
  const cup =
    plate(250, "#FFFDF8") +
    ring(0, 0, 226, "#2FB5A3", 6) +
    group(`rotate(${random(10, 60)})`, rect(150, -30, 130, 60, "#EFE8DC", 30)) +
    plate(180, "#fff") +
    circle(0, 0, 156, "#8B5330") +
    circle(0, 0, 140, "#C68B55") +
    shape("M0 92C-150-10-62-124 0-46C62-124 150-10 0 92z", "#FFF4E0");
  // Built once and placed twice, so both biscuits show the same chips.
  const biscuit =
    circle(0, 0, 66, "#E2A865") + times(7, () => circle(random(-38, 38), random(-38, 38), 8, "#5A3720"));
  return (
    table(backdrop) +
    times(14, () =>
      group(`translate(${random(50, 200)} ${random(120, 720)}) rotate(${random(0, 180)})`, bean),
    ) +
    at(510, 420, 1, cup) +
    at(980, 270, 1, plate(150, "#FFFDF8"), at(-40, -26, 1, biscuit), at(42, 40, 1, biscuit))
  );
}

export function noodles(backdrop: string, random: Random): string {
  const egg = ellipse(0, 0, 52, 66, "#fff") + circle(0, 8, 30, "#F9A826");
  // The layers go from the outside in: rim, inner wall, broth, and then what floats on it. Moving
  // a circle further down would cover what comes before it.
  const bowl =
    plate(320, "#27406B") +
    circle(0, 0, 296, "#FFFDF8") +
    circle(0, 0, 270, "#E8843C") +
    times(26, () => {
      // Picked once for both rings, so the narrow light one lies on the wide dark one and leaves
      // an edge of 2.5 on either side. At the furthest, a centre of (-90, 90) and a radius of 120
      // reach about 255, still inside the broth's 270.
      const [x, y, radius] = [random(-90, 50), random(-60, 90), random(50, 120)];
      return ring(x, y, radius, "#E9B95C", 15) + ring(x, y, radius, "#FCE3A1", 10);
    }) +
    times(4, (i) =>
      group(`rotate(${i * 20 - 70})`, ellipse(0, -180, 32, 74, i % 2 ? "#43A968" : "#2E8B57")),
    ) +
    group("translate(120 -110) rotate(30)", egg) +
    group("translate(180 0) rotate(70)", egg) +
    times(9, () => ring(random(-120, 130), random(20, 200), 12, "#D7342A", 8)) +
    times(14, () => ring(random(-150, 110), random(-90, 160), 7, "#5DBB63", 6));
  return (
    table(backdrop) +
    at(540, 400, 1, bowl) +
    line("M960 720l70-620M1010 724l80-616", "#6B4226", 16) +
    at(120, 660, 1, plate(76, "#FFFDF8"), circle(0, 0, 54, "#B3261E"))
  );
}

export function books(backdrop: string, random: Random): string {
  // Books stand on y = 0 and grow upwards into negative y, so differing heights still share one
  // base line.
  const spine = (x: number, height: number) =>
    rect(x, -height, 54, height, cycle(BRIGHTS, random(0, 6)), 6) +
    faded(
      0.75,
      rect(x + 9, 26 - height, 36, 8, "#fff", 4),
      rect(x + 20, 54 - height, 14, height / 2.6, "#fff", 7),
    );
  const pot =
    times(5, (i) =>
      group(
        `translate(0 -80) rotate(${i * 28 - 56})`,
        ellipse(0, -76, 22, 76, i % 2 ? "#43A968" : "#2E8B57"),
      ),
    ) + shape("M-62-100h124l-18 100h-88z", "#FFFAF0");
  // Books are 54 wide at steps of 59. From 100 the last one ends at 862, short of the pot at 1010;
  // from 330 it ends at 1092, and the pot stands to the left at 190.
  const shelf = (firstBook: number, potAt: number) =>
    times(13, (i) => spine(firstBook + i * 59, random(170, 260))) +
    at(potAt, 0, 1, pot) +
    rect(60, 0, 1080, 26, "#9A643A", 8);
  // A book of 260 on the lower shelf reaches up to y = 450, which clears the upper board's
  // underside at 376.
  return (
    wash(1200, 800, "#FFF8EE", backdrop) + at(0, 350, 1, shelf(100, 1010)) + at(0, 710, 1, shelf(330, 190))
  );
}

export function music(backdrop: string, random: Random): string {
  const record =
    plate(250, "#23243A") +
    times(6, (i) => ring(0, 0, 115 + i * 22, "#3C3E5C", 3)) +
    circle(0, 0, 86, cycle(BRIGHTS, random(0, 6))) +
    circle(0, 0, 10, "#fff");
  // The sound hole comes after the neck to cover its lower end, and the strings come last so that
  // they run over both.
  const guitar =
    shape(
      "M0-150c130 0 120 90 100 140c-12 36 60 70 60 150c0 150-320 150-320 0c0-80 72-114 60-150c-20-50-30-140 100-140z",
      "#E39A4B",
    ) +
    rect(-22, -440, 44, 420, "#5A3720") +
    rect(-34, -520, 68, 96, "#8B5330", 14) +
    circle(0, 10, 52, "#3E2413") +
    rect(-56, 130, 112, 24, "#5A3720", 8) +
    times(4, (i) => line(`M${i * 10 - 15} 140V-480`, "#FFF4E0", 2));
  const note = (color: string) => ellipse(0, 0, 22, 16, color) + line("M18-2v-74q8 24 32 30", color, 8);
  return (
    wash(1200, 800, "#FFF8EE", backdrop) +
    at(340, 470, 1, record) +
    group("translate(790 520) rotate(28)", guitar) +
    times(6, (i) => at(110 + i * 135, random(110, 190), 1, note(cycle(BRIGHTS, i))))
  );
}
