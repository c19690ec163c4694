// `npm run e2e -- posts`: the journeys whose file name matches. Further options go to Playwright.
import { prepareJourneys } from "./lib/browserBuild.mjs";
import { playwright } from "./lib/playwright.mjs";
import { giveUp, run } from "./lib/run.mjs";

const options = process.argv.slice(2);
const firstOption = options.findIndex((option) => option.startsWith("-"));
const names = firstOption < 0 ? options : options.slice(0, firstOption);

const env = await prepareJourneys().catch(giveUp);
const { ok } = await run(playwright(names, ...options.slice(names.length)), { env, live: true });
process.exitCode = ok ? 0 : 1;
