import { readFileSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

const root = fileURLToPath(new URL("../..", import.meta.url));

/** @param {string[]} parts */
export const inProject = (...parts) => join(root, ...parts);

/** @param {string} file */
export const readJson = (file) => JSON.parse(readFileSync(file, "utf8"));

/**
 * The command line of an installed tool. Run through Node itself, it needs no shell on any system.
 * @param {string} packageName
 * @param {string[]} parameters
 */
export function tool(packageName, ...parameters) {
  const { bin } = readJson(inProject("node_modules", packageName, "package.json"));
  const script = typeof bin === "string" ? bin : (bin[packageName] ?? Object.values(bin)[0]);
  return [process.execPath, inProject("node_modules", packageName, script), ...parameters];
}

/** Keeps Expo's command line off the network and out of our files. */
export const QUIET_EXPO = { EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1", EXPO_NO_TYPESCRIPT_SETUP: "1" };
