import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { inProject } from "./project.mjs";

const SOURCES = ["app", "index.ts", "app.config.ts", "metro.config.js", "package-lock.json"];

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

/** @param {string[]} sources */
function fingerprint(sources) {
  const hash = createHash("sha256");
  for (const file of sources.flatMap((source) => filesUnder(inProject(source)))) {
    hash.update(file).update(readFileSync(file));
  }
  return hash.digest("hex");
}

/**
 * Builds into `folder`, unless what is there was built from the same app and the same `ownSources`.
 * @param {string} folder
 * @param {string[]} ownSources
 * @param {() => Promise<void>} build
 */
export async function buildIfChanged(folder, ownSources, build) {
  const stamp = join(folder, "sources.sha256");
  const current = fingerprint([...SOURCES, ...ownSources]);
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === current) return;
  await build();
  writeFileSync(stamp, current);
}
