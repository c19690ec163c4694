// `npm run screenshot -- PostDetails --as ben`: see e2e/support/screenshot.ts for the options.
import { prepareJourneys } from "./lib/browserBuild.mjs";
import { tool } from "./lib/project.mjs";
import { giveUp, run } from "./lib/run.mjs";

const env = await prepareJourneys().catch(giveUp);
const options = process.argv.slice(2);
const script = options.includes("--readme") ? "e2e/support/readmePictures.ts" : "e2e/support/screenshot.ts";
const { ok } = await run(tool("tsx", script, ...options), {
  env,
  live: true,
});
process.exitCode = ok ? 0 : 1;
