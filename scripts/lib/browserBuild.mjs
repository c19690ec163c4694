import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { findChromium } from "./chromium.mjs";
import { inProject, QUIET_EXPO, tool } from "./project.mjs";
import { run } from "./run.mjs";

const SOURCES = [
  "app",
  "public",
  "e2e/support/inPage",
  "bench/emptyApp.tsx",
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

/**
 * Exports a browser build to `build/<name>`, unless that is up to date, and gives its folder.
 * @param {string} name
 * @param {{ entry?: string, minify?: boolean }} [options]
 */
export async function exportIfChanged(name, { entry = "", minify = true } = {}) {
  const folder = inProject("build", name);
  const stamp = join(folder, "sources.sha256");
  const sources = fingerprint();
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === sources) return folder;
  console.log(`Exporting the browser build to build/${name}…`);
  const { ok, output } = await run(
    tool("expo", "export", "-p", "web", ...(minify ? [] : ["--no-minify"]), "--output-dir", folder),
    {
      // Without the developer's .env the build talks to whichever server delivers it.
      env: { ...QUIET_EXPO, EXPO_NO_DOTENV: "1", ZARNEL_ENTRY: entry },
    },
  );
  if (!ok) throw new Error(`${output}\nThe browser build could not be exported.`);
  writeFileSync(stamp, sources);
  return folder;
}

/** Gets the browser and an up-to-date build ready; returns the settings that `e2e/support` reads. */
export async function prepareJourneys() {
  const [chromium, build] = await Promise.all([
    findChromium(),
    exportIfChanged("web", { entry: "e2e/support/inPage/entry.ts", minify: false }),
  ]);
  return { CHROMIUM_PATH: chromium, ZARNEL_BROWSER_BUILD: build };
}
