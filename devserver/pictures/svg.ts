// A tiny vocabulary for drawing: every function returns SVG markup.

export function cycle<T>(choices: readonly [T, ...T[]], index: number): T {
  // Takes fractions, so a random number can be passed as it is: with six choices 5.7 gives the
  // last, and 6 wraps round to the first. A negative index can miss the list and then falls back
  // to the first choice.
  return choices[Math.floor(index) % choices.length] ?? choices[0];
}

/**
 * Calls draw in index order, so later copies lie on top. A count of zero or less gives an empty
 * string.
 */
export const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join("");

export const svg = (width: number, height: number, ...content: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content.join("")}</svg>`;

/**
 * Transforms in the list apply from right to left: "translate(…) rotate(…)" turns the content
 * about its own origin and then moves it.
 */
export const group = (transform: string, ...content: string[]) =>
  `<g transform="${transform}">${content.join("")}</g>`;

/**
 * Scaling comes before the move, so x and y stay in the units of the surrounding drawing.
 */
export const at = (x: number, y: number, scale: number, ...content: string[]) =>
  group(`translate(${x} ${y}) scale(${scale})`, ...content);

/**
 * The opacity applies to the group as a whole, so overlapping parts do not add up.
 */
export const faded = (opacity: number, ...content: string[]) =>
  `<g opacity="${opacity}">${content.join("")}</g>`;

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

export const ellipse = (x: number, y: number, radiusX: number, radiusY: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${radiusX}" ry="${radiusY}" fill="${fill}"/>`;

export const circle = (x: number, y: number, radius: number, fill: string) =>
  ellipse(x, y, radius, radius, fill);

/**
 * The stroke straddles the radius: 104 with a width of 14 covers 97 to 111.
 */
export const ring = (x: number, y: number, radius: number, color: string, width: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${color}" stroke-width="${width}"/>`;

export const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`;

export const line = (path: string, color: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A rectangle from the origin whose colour runs from top to bottom. */
export function wash(width: number, height: number, top: string, bottom: string): string {
  // The id comes from the two colours, so different washes in one picture do not clash, and equal
  // ones share an identical gradient. The # is dropped because the id is itself referred to as
  // url(#…).
  const id = `wash${top}${bottom}`.replaceAll("#", "");
  const stops = `<stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/>`;
  return `<linearGradient id="${id}" x2="0" y2="1">${stops}</linearGradient>${rect(0, 0, width, height, `url(#${id})`)}`;
}
