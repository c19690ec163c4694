// Wraps drawings in self-running pages, which the app bundles as text.
import { readFileSync, writeFileSync } from "node:fs";

const DRAWINGS = {
  logoloop: "logoloop.svg",
  onboarding01: "images/onboarding_intro1.svg",
  onboarding02: "images/onboarding_intro2.svg",
  onboarding03: "images/onboarding_intro3.svg",
  onboarding04: "images/onboarding_intro4.svg",
};
const HEAD = '<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">';

/**
 * Each run of whitespace, line breaks included, becomes one space. The path is relative, so the
 * script must run from the project's root.
 */
const read = (name: string) => readFileSync(`app/assets/artwork/${name}`, "utf8").replace(/\s+/g, " ");

/**
 * Pairs each name with a whole page that carries motion.css inline, ahead of its drawing.
 */
const pages = Object.entries(DRAWINGS).map(([name, drawing]) => [
  name,
  `${HEAD}<style>${read("motion.css")}</style>${read(drawing)}`,
]);
writeFileSync("app/assets/Animated/pages.json", `${JSON.stringify(Object.fromEntries(pages), null, 2)}\n`);
