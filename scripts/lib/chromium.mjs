import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";
import { installWithApt } from "./install.mjs";
import { tool } from "./project.mjs";
import { run } from "./run.mjs";

// Draws no browser window, so the journeys take a third less time.
const HEADLESS_SHELL = "chromium-headless-shell";

const NAMES = [
  HEADLESS_SHELL,
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
  "chrome",
];

async function findInstalled() {
  const folders = (process.env.PATH ?? "").split(delimiter);
  const onPath = NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
  if (onPath) return onPath;
  const { chromium } = await import("@playwright/test");
  return [chromium.executablePath()].find(existsSync);
}

/** The browser for the journeys: `CHROMIUM_PATH`, one that is installed, or else a new one. */
export async function findChromium() {
  const chosen = process.env.CHROMIUM_PATH;
  if (chosen && !existsSync(chosen)) throw new Error(`CHROMIUM_PATH names ${chosen}, which does not exist.`);
  let path = chosen || (await findInstalled());
  // Nobody minds a second browser on a machine of CI's.
  if (!path || (process.env.CI && !chosen && !path.endsWith(HEADLESS_SHELL))) {
    const installed =
      (await installWithApt(HEADLESS_SHELL, "fonts-noto-color-emoji")) ||
      path ||
      (await installWithApt("chromium", "fonts-noto-color-emoji"));
    if (!installed) await run(tool("@playwright/test", "install", "chromium"), { live: true });
    path = await findInstalled();
  }
  if (path) return path;
  throw new Error(
    'The journeys need Chromium. Install it ("sudo apt-get install chromium", or ' +
      '"npx playwright install chromium"), or set CHROMIUM_PATH to a Chromium or Chrome.',
  );
}
