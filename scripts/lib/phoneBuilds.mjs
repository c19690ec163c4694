import { cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { buildIfChanged } from "./buildIfChanged.mjs";
import { inProject, QUIET_EXPO, readJson, tool } from "./project.mjs";
import { run } from "./run.mjs";

const PLATFORMS = ["android", "ios"];
const OUTPUT = inProject("build", "phones");

/** A bundle without these has lost its phone forms. */
const REQUIRED = [
  /\/app\/platform\/sqlite\/index\.ts$/,
  /\/expo-file-system\//,
  /\/react-native-tcp-socket\//,
];
/** The development server, the journeys' handle, tests, and the browser and Node forms. */
const FORBIDDEN = /^\/(devserver|e2e|test)\/|^\/app\/.*\.(web|node|test)\.tsx?$/;

/**
 * What is wrong with a phone bundle made of these source files (paths from the project's root).
 * @param {string[]} sources
 */
export function bundleFaults(sources) {
  return [
    ...REQUIRED.filter((pattern) => !sources.some((path) => pattern.test(path))).map(
      (pattern) => `lacks ${pattern.source.replaceAll("\\", "")}`,
    ),
    ...sources.filter((path) => FORBIDDEN.test(path)).map((path) => `holds ${path}`),
  ];
}

/** @param {string} platform */
function sourcesOf(platform) {
  const folder = join(OUTPUT, "_expo", "static", "js", platform);
  return readdirSync(folder)
    .filter((name) => name.endsWith(".hbc.map"))
    .flatMap((name) => readJson(join(folder, name)).sources);
}

/** Exports both Hermes bundles and looks at what went into them. */
export async function checkPhoneBundles() {
  const platforms = PLATFORMS.flatMap((platform) => ["-p", platform]);
  const exported = await run(tool("expo", "export", ...platforms, "--source-maps", "--output-dir", OUTPUT), {
    env: QUIET_EXPO,
  });
  if (!exported.ok) return exported;
  const faults = PLATFORMS.flatMap((platform) =>
    bundleFaults(sourcesOf(platform)).map((fault) => `The ${platform} bundle ${fault}`),
  );
  return { ok: faults.length === 0, output: faults.join("\n") };
}

/**
 * Generates both native projects in an empty folder, from a copy of the project. Prebuild rewrites package.json,
 * android/ and ios/, and the modules that our plugins change.
 * @param {string} folder
 * @param {Record<string, string>} [env]
 */
export async function generateNativeProjects(folder, env) {
  for (const name of readdirSync(inProject())) {
    if (name.startsWith(".") || ["node_modules", "build", ...PLATFORMS].includes(name)) continue;
    cpSync(inProject(name), join(folder, name), { recursive: true });
  }
  mkdirSync(join(folder, "node_modules"));
  for (const name of readdirSync(inProject("node_modules"))) {
    const [installed, copy] = [inProject("node_modules", name), join(folder, "node_modules", name)];
    if (["@hmscore", "expo-image-manipulator", "expo-image-picker", "react-native-webview"].includes(name))
      cpSync(installed, copy, { recursive: true });
    else symlinkSync(installed, copy, "junction");
  }
  return run(tool("expo", "prebuild", "--no-install"), {
    cwd: folder,
    env: { ...QUIET_EXPO, CI: "1", ...env },
  });
}

/** @param {string} platform */
async function bundleForTests(platform) {
  const output = inProject("build", "phoneTests", `${platform}.js`);
  const options = ["--platform", platform, "--dev", "true", "--entry-file", "index.ts"];
  const result = await run(
    tool(
      "expo",
      "export:embed",
      ...options,
      "--bundle-output",
      output,
      "--sourcemap-output",
      `${output}.map`,
    ),
    {
      env: {
        ...QUIET_EXPO,
        // Without the developer's .env the bundle talks to the development server's usual address.
        EXPO_NO_DOTENV: "1",
        EXPO_OVERRIDE_METRO_CONFIG: inProject("test/phone/metro.config.js"),
        ZARNEL_ENTRY: "test/phone/inside/entry.ts",
      },
    },
  );
  if (!result.ok) throw new Error(`${result.output}\nThe ${platform} bundle could not be built.`);
}

/** Gets up-to-date bundles ready for `test/phone`: development ones, in which React Native warns. */
export async function preparePhones() {
  const folder = inProject("build", "phoneTests");
  mkdirSync(folder, { recursive: true });
  await buildIfChanged(folder, ["test/phone/inside", "test/phone/metro.config.js"], async () => {
    console.log("Bundling the app for the phone tests…");
    await Promise.all(PLATFORMS.map(bundleForTests));
  });
}

/** Where the phone tests note which phone forms have run. */
const EXECUTED = inProject("build", "phoneTests", "executed.txt");

export const forgetExecutedForms = () => rmSync(EXECUTED, { force: true });

/** The phone forms that no phone test has executed. */
export function unexecutedForms() {
  const executed = new Set(readFileSync(EXECUTED, "utf8").split("\n"));
  return readdirSync(inProject("app", "platform"), { recursive: true, encoding: "utf8" })
    .map((name) => `app/platform/${name.replaceAll("\\", "/")}`)
    .filter((path) => /\.tsx?$/.test(path) && !/[./](web|node|test|types)\.tsx?$/.test(path))
    .filter((path) => !executed.has(path));
}

export async function checkPrebuild() {
  const folder = mkdtempSync(join(tmpdir(), "zarnel-prebuild-"));
  try {
    return await generateNativeProjects(folder);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
