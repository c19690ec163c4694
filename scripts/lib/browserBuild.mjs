import { buildIfChanged } from "./buildIfChanged.mjs";
import { findChromium } from "./chromium.mjs";
import { inProject, QUIET_EXPO, tool } from "./project.mjs";
import { run } from "./run.mjs";

/**
 * Exports a browser build to `build/<name>`, unless that is up to date, and gives its folder.
 * @param {string} name
 * @param {{ entry?: string, keepNames?: boolean }} [options]
 */
export async function exportIfChanged(name, { entry = "", keepNames = false } = {}) {
  const folder = inProject("build", name);
  await buildIfChanged(folder, ["public", "e2e/support/inPage", "bench/emptyApp.tsx"], async () => {
    console.log(`Exporting the browser build to build/${name}…`);
    const { ok, output } = await run(tool("expo", "export", "-p", "web", "--output-dir", folder), {
      env: {
        ...QUIET_EXPO,
        // Without the developer's .env the build talks to whichever server delivers it.
        EXPO_NO_DOTENV: "1",
        ZARNEL_ENTRY: entry,
        ZARNEL_KEEP_NAMES: keepNames ? "1" : "",
      },
    });
    if (!ok) throw new Error(`${output}\nThe browser build could not be exported.`);
  });
  return folder;
}

/** Gets the browser and an up-to-date build ready; returns the settings that `e2e/support` reads. */
export async function prepareJourneys() {
  const [chromium, build] = await Promise.all([
    findChromium(),
    exportIfChanged("web", { entry: "e2e/support/inPage/entry.ts", keepNames: true }),
  ]);
  return { CHROMIUM_PATH: chromium, ZARNEL_BROWSER_BUILD: build };
}
