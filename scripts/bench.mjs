// `npm run bench`: each figure beside its floor. `-- chat` or `-- browser` measures one half.
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { exportIfChanged, prepareJourneys } from "./lib/browserBuild.mjs";
import { inProject, tool } from "./lib/project.mjs";
import { giveUp, run } from "./lib/run.mjs";

/**
 * The measuring processes get this path through their environment, and printTable reads one JSON
 * result per line from it.
 */
const BENCH_RESULTS = inProject("build", "bench.jsonl");

const chat = () =>
  run(tool("vitest", "run", "--config", "bench/vitest.config.ts"), { env: { BENCH_RESULTS } });

async function browser() {
  // These awaits run one after the other, so the exports don't compete for the machine.
  const env = {
    ...(await prepareJourneys()),
    BENCH_RESULTS,
    BENCH_APP: await exportIfChanged("minified"),
    BENCH_EMPTY_APP: await exportIfChanged("empty", { entry: "bench/emptyApp.tsx" }),
  };
  return run(tool("tsx", "bench/browser.ts"), { env });
}

/** @param {import("../bench/measure").Result} result */
function toCells({ work, against, figure, floor, unit, atMost }) {
  /** @param {number} value */
  const amount = (value) => `${Number(value.toPrecision(3))} ${unit}`;
  // The verdict uses the unrounded ratio. With at most 1.5, a figure of 30 against a floor of 20
  // is ok, while 1.504 shows as 1.50 and is still MISSED.
  const ratio = figure / floor;
  const verdict = ratio <= atMost ? "ok" : "MISSED";
  return [work, amount(figure), against, amount(floor), ratio.toFixed(2), String(atMost), verdict];
}

function printTable() {
  const head = ["work", "figure", "measured against", "floor", "ratio", "at most", ""];
  // JSON.parse would throw on the empty string that follows a closing line break.
  const lines = readFileSync(BENCH_RESULTS, "utf8").split("\n").filter(Boolean);
  const rows = [head, ...lines.map((line) => toCells(JSON.parse(line)))];
  const widths = head.map((_, column) => Math.max(...rows.map((row) => row[column]?.length ?? 0)));
  console.log();
  for (const row of rows) console.log(row.map((cell, column) => cell.padEnd(widths[column] ?? 0)).join("  "));
}

mkdirSync(inProject("build"), { recursive: true });
// Empties the file, or the table would repeat an earlier run's results.
writeFileSync(BENCH_RESULTS, "");
const [only] = process.argv.slice(2);
const halves = Object.entries({ chat, browser }).filter(([name]) => !only || name === only);
if (halves.length === 0) giveUp(new Error('Name "chat", "browser" or nothing.'));
for (const [name, measure] of halves) {
  console.log(`Measuring: ${name}…`);
  // A result that isn't ok doesn't end the loop, so the other half is still measured and the table
  // printed.
  const { ok, output } = await measure().catch(giveUp);
  // A missed target is a finding; only a measurement that broke fails the command.
  if (ok) continue;
  console.error(output);
  process.exitCode = 1;
}
printTable();
