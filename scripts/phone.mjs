// `npm run phone -- chat`: the phone tests whose path matches, on both systems. `--project ios` picks one.
import { preparePhones } from "./lib/phoneBuilds.mjs";
import { tool } from "./lib/project.mjs";
import { giveUp, run } from "./lib/run.mjs";

await preparePhones().catch(giveUp);
const options = ["--config", "test/phone/vitest.config.ts", ...process.argv.slice(2)];
const { ok } = await run(tool("vitest", "run", ...options), { live: true });
process.exitCode = ok ? 0 : 1;
