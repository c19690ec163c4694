// `npm run e2e -- posts`: the journeys whose file name matches. Further options go to Playwright.
import { prepareJourneys } from "./lib/browserBuild.mjs";
import { tool } from "./lib/project.mjs";
import { giveUp, run } from "./lib/run.mjs";

const env = await prepareJourneys().catch(giveUp);
const { ok } = await run(tool("@playwright/test", "test", ...process.argv.slice(2)), { env, live: true });
process.exitCode = ok ? 0 : 1;
