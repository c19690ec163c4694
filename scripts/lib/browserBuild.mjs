import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { findChromium } from "./chromium.mjs";
import { inProject, QUIET_EXPO, tool } from "./project.mjs";
import { run } from "./run.mjs";

const OUTPUT = inProject("build", "web");
const STAMP = join(OUTPUT, "sources.sha256");
const SOURCES = [
  "app",
  "public",
  "e2e/support/inPage",
  "index.ts",
  "app.config.ts",
  "metro.config.js",
  "package-lock.json",
];

/**
 * @param {string} path
 * @returns {string[]}
 */
function filesUnder(path) {
  if (!existsSync(path) || /\.test\.tsx?$/.test(path)) return [];
  return statSync(path).isDirectory()
    ? readdirSync(path).flatMap((name) => filesUnder(join(path, name)))
    : [path];
}

function fingerprint() {
  const hash = createHash("sha256");
  for (const file of SOURCES.flatMap((source) => filesUnder(inProject(source)))) {
    hash.update(file).update(readFileSync(file));
  }
  return hash.digest("hex");
}

async function exportIfChanged() {
  const sources = fingerprint();
  if (existsSync(STAMP) && readFileSync(STAMP, "utf8") === sources) return;
  console.log("Exporting the browser build…");
  const { ok, output } = await run(
    tool("expo", "export", "-p", "web", "--no-minify", "--output-dir", OUTPUT),
    {
      // Without the developer's .env the build talks to whichever server delivers it.
      env: { ...QUIET_EXPO, EXPO_NO_DOTENV: "1", ZARNEL_JOURNEYS: "1" },
    },
  );
  if (!ok) throw new Error(`${output}\nThe browser build could not be exported.`);
  writeFileSync(STAMP, sources);
}

/** Gets the browser and an up-to-date build ready; returns the settings that `e2e/support` reads. */
export async function prepareJourneys() {
  const [chromium] = await Promise.all([findChromium(), exportIfChanged()]);
  return { CHROMIUM_PATH: chromium, ZARNEL_BROWSER_BUILD: OUTPUT };
}
