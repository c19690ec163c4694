// `npm run soak`: three members chat through a hostile network. `--seed` repeats a run's choices.
import { randomInt } from "node:crypto";
import { parseArgs } from "node:util";
import { tool } from "./lib/project.mjs";
import { run } from "./lib/run.mjs";

const { values } = parseArgs({
  options: {
    seed: { type: "string", default: String(randomInt(2 ** 31)) },
    messages: { type: "string", default: "10000" },
  },
});

const { ok } = await run(tool("vitest", "run", "test/soak", "--disable-console-intercept"), {
  env: { SOAK_SEED: values.seed, SOAK_MESSAGES: values.messages },
  live: true,
});
process.exitCode = ok ? 0 : 1;
