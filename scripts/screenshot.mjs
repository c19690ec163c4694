// `npm run screenshot -- PostDetails --as ben`: see e2e/support/screenshot.ts for the options.
import { prepareJourneys } from "./lib/browserBuild.mjs";
import { tool } from "./lib/project.mjs";
import { giveUp, run } from "./lib/run.mjs";

const env = await prepareJourneys().catch(giveUp);
const { ok } = await run(tool("tsx", "e2e/support/screenshot.ts", ...process.argv.slice(2)), {
  env,
  live: true,
});
process.exitCode = ok ? 0 : 1;
