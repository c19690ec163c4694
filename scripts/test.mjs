// `npm test` runs every check; `npm test -- posts` only the tests and journeys whose path matches.
import { existsSync, mkdirSync, readdirSync, rmSync } from "node:fs";
import { availableParallelism } from "node:os";
import { prepareJourneys } from "./lib/browserBuild.mjs";
import { checkImportOrder } from "./lib/importOrder.mjs";
import {
  checkPhoneBundles,
  checkPrebuild,
  forgetExecutedForms,
  preparePhones,
  unexecutedForms,
} from "./lib/phoneBuilds.mjs";
import { pathsWith, playwright } from "./lib/playwright.mjs";
import { inProject, readJson, tool } from "./lib/project.mjs";
import { run } from "./lib/run.mjs";
import { step } from "./lib/step.mjs";
import { tally } from "./lib/tally.mjs";

/** @typedef {import("./lib/tally.mjs").Outcome} Outcome */
/** @typedef {import("./lib/step.mjs").OnLine} OnLine */

const filters = process.argv.slice(2);
const REPORTS = inProject("build", "reports");
const workers = Math.max(2, Math.floor(availableParallelism() * 0.75));

/**
 * @param {string} name
 * @param {OnLine} onLine
 * @param {string[]} options
 * @returns {Promise<Outcome>}
 */
async function vitest(name, onLine, ...options) {
  const report = `${REPORTS}/${name}.json`;
  const reporting = ["--reporter=./scripts/lib/vitestReporter.mjs", `--outputFile=${report}`];
  const filtering = filters.length > 0 ? ["--passWithNoTests", ...filters] : [];
  const result = await run(
    tool("vitest", "run", `--maxWorkers=${workers}`, ...reporting, ...options, ...filtering),
    { env: { VITE_CONFIG_NATIVE_IGNORE_WARNING: "true" }, onLine },
  );
  return existsSync(report) ? { ...result, counts: readJson(report) } : { ...result, ok: false };
}

/** What the phone tests and the journeys start from is bundled while the processor has room for it. */
async function buildForTests() {
  // One after the other, as bundlers need a good deal of memory.
  await preparePhones();
  await prepareJourneys();
  return { ok: true, output: "" };
}

/** @param {OnLine} onLine */
const unitTests = (onLine) => vitest("unit", onLine);

/** @param {OnLine} onLine */
async function phones(onLine) {
  await preparePhones();
  forgetExecutedForms();
  const outcome = await vitest("phones", onLine, "--config=test/phone/vitest.config.ts");
  if (!outcome.ok || filters.length > 0) return outcome;
  const unexecuted = unexecutedForms();
  return {
    ...outcome,
    ok: unexecuted.length === 0,
    output: `No phone test executes ${unexecuted.join(", ")}.`,
  };
}

/** @param {OnLine} onLine */
async function journeys(onLine) {
  const report = `${REPORTS}/playwright.json`;
  // With colours, it would move the cursor.
  const env = { ...(await prepareJourneys()), PLAYWRIGHT_JSON_OUTPUT_FILE: report, FORCE_COLOR: "0" };
  const options = ["--reporter=line,json", "--forbid-only", `--workers=${workers}`];
  // CI gives a failed journey a second try. Its first failure is still printed, to be looked into.
  if (process.env.CI) options.push("--retries=1");
  const result = await run(playwright(filters, ...options), { env, onLine });
  if (!existsSync(report)) return { ...result, ok: false };
  const { expected, unexpected, flaky } = readJson(report).stats;
  return { ...result, counts: { passed: expected + flaky, failed: unexpected } };
}

async function everything() {
  const checks = await Promise.all([
    step("lint", () => run(tool("@biomejs/biome", "ci", "--error-on-warnings"))),
    step("import order", async () => checkImportOrder()),
    step("unused code", () => run(tool("knip"))),
    step("types", () => run([process.execPath, "scripts/types.mjs"])),
    step("native projects", checkPrebuild),
    step("phone bundles", checkPhoneBundles),
    step("builds for the tests", buildForTests),
  ]);
  // Tests have time limits, so they compete for the processor neither with the bundler nor with each other.
  return [
    ...checks,
    await step("unit and integration tests", unitTests),
    await step("phones", phones),
    await step("journeys", journeys),
  ];
}

async function oneArea() {
  /** @param {string} folder @param {string} ending */
  const has = (folder, ending) => {
    const patterns = filters.map((filter) => new RegExp(pathsWith(folder, filter), "i"));
    return readdirSync(inProject(folder))
      .filter((name) => name.endsWith(ending))
      .some((name) => patterns.some((pattern) => pattern.test(`/${folder}/${name}`)));
  };
  return Promise.all([
    step("unit and integration tests", unitTests),
    ...(has("test/phone", ".phone.ts") ? [step("phones", phones)] : []),
    ...(has("e2e", ".e2e.ts") ? [step("journeys", journeys)] : []),
  ]);
}

rmSync(REPORTS, { recursive: true, force: true });
mkdirSync(REPORTS, { recursive: true });
const { passed, failed } = tally(await (filters.length > 0 ? oneArea() : everything()));
console.log(`\n${passed} passed, ${failed} failed`);
process.exitCode = failed === 0 && passed > 0 ? 0 : 1;
