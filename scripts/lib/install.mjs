import { existsSync, rmSync } from "node:fs";
import { dirname, join } from "node:path";
import { inProject, readJson } from "./project.mjs";
import { run } from "./run.mjs";
import { installInTurn } from "./turns.mjs";

// npm writes this list last, so an interrupted install has none.
const INSTALLED_LIST = join("node_modules", ".package-lock.json");

export function packagesAreCurrent(project = inProject()) {
  if (!existsSync(join(project, INSTALLED_LIST))) return false;
  const installed = readJson(join(project, INSTALLED_LIST)).packages;
  return Object.entries(readJson(join(project, "package-lock.json")).packages).every(
    ([path, { version, optional }]) =>
      path === "" ||
      optional ||
      (installed[path]?.version === version && existsSync(join(project, path, "package.json"))),
  );
}

export async function installPackages() {
  const [major = 0, minor = 0] = process.versions.node.split(".").map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    throw new Error(`zarnel needs Node 20.19 or later; this is ${process.version}.`);
  }
  await installInTurn(inProject(), packagesAreCurrent, async (turn) => {
    console.log("Installing packages…");
    // npm removes the old packages in no order, and may be interrupted at it.
    rmSync(inProject(INSTALLED_LIST), { force: true });
    // The only install script that matters compiles SQLite, which just the tests need.
    const command = ["npm", "ci", "--include=dev", "--ignore-scripts", "--no-audit", "--no-fund"];
    // By itself, an interrupted npm takes up to a minute to undo what it did.
    const { ok } = await run(command, { live: true, kill: true, turn });
    if (!ok) throw new Error("The packages could not be installed.");
  });
}

/**
 * Installs system packages where that needs no question: as root, with apt.
 * @param {string[]} names
 */
export async function installWithApt(...names) {
  if (process.getuid?.() !== 0 || !(await run(["apt-get", "update"])).ok) return false;
  console.log(`Installing ${names.join(", ")}…`);
  const command = ["apt-get", "install", "--yes", "--no-install-recommends", ...names];
  return (await run(command, { env: { DEBIAN_FRONTEND: "noninteractive" } })).ok;
}

async function sqliteLoads() {
  return (await run([process.execPath, "-e", 'new (require("better-sqlite3"))(":memory:")'])).ok;
}

/** @param {number} [turn] */
async function buildSqlite(turn) {
  console.log("Building SQLite for the tests (up to two minutes, once)…");
  // Node's own headers spare the build a download.
  const prefix = dirname(dirname(process.execPath));
  const hasHeaders = existsSync(join(prefix, "include", "node", "node.h"));
  const env = { JOBS: "max", ...(hasHeaders && { npm_config_nodedir: prefix }) };
  const build = () => run(["npm", "rebuild", "better-sqlite3"], { env, turn });

  let result = await build();
  if (!result.ok && (await installWithApt("g++", "make", "python3"))) result = await build();
  if (!result.ok) {
    throw new Error(
      `${result.output}\nSQLite could not be built. Install Python 3, make and a C++ compiler.`,
    );
  }
}

/** Builds the SQLite module that the tests run on, unless it already loads. */
export const installSqlite = () => installInTurn(inProject(), sqliteLoads, buildSqlite);
