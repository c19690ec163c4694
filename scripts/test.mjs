// `npm test` runs every check; `npm test -- posts` only the tests and journeys whose path matches.
import { existsSync, readdirSync, rmSync } from "node:fs";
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
import { inProject, readJson, tool } from "./lib/project.mjs";
import { run } from "./lib/run.mjs";
import { tally } from "./lib/tally.mjs";

/** @typedef {import("./lib/tally.mjs").Outcome} Outcome */

const filters = process.argv.slice(2);
const REPORTS = inProject("build", "reports");
const workers = Math.max(2, Math.floor(availableParallelism() * 0.75));

/**
 * @param {string} name
 * @param {() => Promise<Outcome>} work
 * @returns {Promise<Outcome>}
 */
async function step(name, work) {
  const start = Date.now();
  /** @type {Outcome} */
  const outcome = await work().catch((error) => ({ ok: false, output: error.message }));
  if (!outcome.ok) console.log(`\n${outcome.output}`);
  const tests = outcome.counts ? `${outcome.counts.passed + outcome.counts.failed} run, ` : "";
  console.log(`${outcome.ok ? "✓" : "✗"} ${name} (${tests}${Math.round((Date.now() - start) / 1000)} s)`);
  return outcome;
}

/**
 * @param {string} name
 * @param {string[]} options
 * @returns {Promise<Outcome>}
 */
async function vitest(name, ...options) {
  const report = `${REPORTS}/${name}.json`;
  const reporting = ["--reporter=default", "--reporter=json", `--outputFile=${report}`];
  const filtering = filters.length > 0 ? ["--passWithNoTests", ...filters] : [];
  const result = await run(
    tool("vitest", "run", `--maxWorkers=${workers}`, ...reporting, ...options, ...filtering),
  );
  if (!existsSync(report)) return { ...result, ok: false };
  const { numPassedTests, numFailedTests } = readJson(report);
  return { ...result, counts: { passed: numPassedTests, failed: numFailedTests } };
}

/** What the phone tests and the journeys start from is bundled while the processor has room for it. */
async function buildForTests() {
  // One after the other, as bundlers need a good deal of memory.
  await preparePhones();
  await prepareJourneys();
  return { ok: true, output: "" };
}

const unitTests = () => vitest("unit");

async function phones() {
  await preparePhones();
  forgetExecutedForms();
  const outcome = await vitest("phones", "--config=test/phone/vitest.config.ts");
  if (!outcome.ok || filters.length > 0) return outcome;
  const unexecuted = unexecutedForms();
  return {
    ...outcome,
    ok: unexecuted.length === 0,
    output: `No phone test executes ${unexecuted.join(", ")}.`,
  };
}

async function journeys() {
  const report = `${REPORTS}/playwright.json`;
  const env = { ...(await prepareJourneys()), PLAYWRIGHT_JSON_OUTPUT_FILE: report };
  const options = ["--reporter=dot,json", "--forbid-only", `--workers=${workers}`];
  // CI gives a failed journey a second try. Its first failure is still printed, to be looked into.
  if (process.env.CI) options.push("--retries=1");
  const result = await run(tool("@playwright/test", "test", ...options, ...filters), { env });
  if (!existsSync(report)) return { ...result, ok: false };
  const { expected, unexpected, flaky } = readJson(report).stats;
  if (result.ok && flaky > 0) console.log(`\n${result.output}`);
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
  const has = (folder, ending) =>
    readdirSync(inProject(folder))
      .filter((name) => name.endsWith(ending))
      .some((name) => filters.some((filter) => `${folder}/${name}`.includes(filter)));
  return Promise.all([
    step("unit and integration tests", unitTests),
    ...(has("test/phone", ".phone.ts") ? [step("phones", phones)] : []),
    ...(has("e2e", ".e2e.ts") ? [step("journeys", journeys)] : []),
  ]);
}

rmSync(REPORTS, { recursive: true, force: true });
const { passed, failed } = tally(await (filters.length > 0 ? oneArea() : everything()));
console.log(`\n${passed} passed, ${failed} failed`);
process.exitCode = failed === 0 && passed > 0 ? 0 : 1;
