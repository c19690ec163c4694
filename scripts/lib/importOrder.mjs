import { readdirSync, readFileSync } from "node:fs";
import { posix } from "node:path";
import { inProject } from "./project.mjs";

/**
 * The folders of `app/`, from the top down. Code may import what stands on its own line or below it.
 * docs/architecture.md draws the same order.
 */
const ORDER = [
  ["core/root", "navigation/tree"],
  ["landing"],
  ["profile"],
  ["auth"],
  ["community/home"],
  ["community/admin"],
  ["community/discovery"],
  ["chat/room"],
  ["chat/lists"],
  ["qr"],
  ["webapps"],
  ["qr/model"],
  ["marketplace"],
  ["events"],
  ["posts/composer"],
  ["posts/details"],
  ["posts/feed"],
  ["posts/model"],
  ["community/model"],
  ["chat/engine"],
  ["chat/database", "chat/protocol"],
  ["components", "store", "navigation"],
  // The last three are leaves. Wrapping each in a handler for the core would only hide what the code does.
  ["core", "navigation/NavigationService", "navigation/routeParams", "store/actions"],
  ["assets", "platform"],
];

const IMPORT = /\b(?:from|import|require)\s*\(?\s*"([^"]+)"/g;

/**
 * The most particular folder of the order that holds a path (from `app/`), and its line.
 * @param {string} path
 */
const placeOf = (path) =>
  ORDER.flatMap((folders, line) => folders.map((folder) => ({ folder, line })))
    .filter(({ folder }) => `${path}/`.startsWith(`${folder}/`))
    .sort((a, b) => b.folder.length - a.folder.length)[0];

const ADVICE = `
scripts/lib/importOrder.mjs holds the order of the folders. A screen of a higher one is opened by its route's
name, and anything else there is set off through core/eventBus or core/handlers (docs/architecture.md).`;

/**
 * What is wrong with the imports of one file, given by its path from `app/`.
 * @param {string} file
 * @param {string} source
 */
export function importFaults(file, source) {
  const place = placeOf(file);
  if (!place) {
    const folder = `app/${posix.dirname(file)}`;
    return [`${folder} is new to the order of the folders. Give it a line above all that it imports.`];
  }
  return [...source.matchAll(IMPORT)].flatMap(([, name = ""]) => {
    if (!/^(@|\.\.?)\//.test(name)) return [];
    const target = name.startsWith("@/") ? name.slice(2) : posix.join(posix.dirname(file), name);
    if (target.startsWith("../")) return [`app/${file} imports ${name}, which is no part of the app.`];
    const other = placeOf(target);
    if (!other || other.line >= place.line) return [];
    return [
      `app/${file} imports ${name}, but ${other.folder} stands above ${place.folder}. ` +
        `Code that both need belongs in app/${place.folder} or below it.`,
    ];
  });
}

/** Looks at the imports of the whole app. Tests may import anything. */
export function checkImportOrder() {
  const faults = readdirSync(inProject("app"), { recursive: true, encoding: "utf8" })
    .map((name) => name.replaceAll("\\", "/"))
    .filter((name) => /\.tsx?$/.test(name) && !/\.(test|d)\.tsx?$/.test(name) && name.includes("/"))
    .flatMap((name) => importFaults(name, readFileSync(inProject("app", name), "utf8")));
  return { ok: faults.length === 0, output: [...new Set(faults), ADVICE].join("\n") };
}
