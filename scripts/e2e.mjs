// `npm run e2e -- posts`: the journeys whose file name matches. Further options go to Playwright.
import { prepareJourneys } from "./lib/browserBuild.mjs";
import { tool } from "./lib/project.mjs";
import { giveUp, run } from "./lib/run.mjs";

const options = process.argv.slice(2);
const firstOption = options.findIndex((option) => option.startsWith("-"));
const names = firstOption < 0 ? options : options.slice(0, firstOption);
// Playwright looks at whole paths, in which the project's own folder could match.
const files = names.map((name) => `/e2e/[^/]*${name}`);

const env = await prepareJourneys().catch(giveUp);
const { ok } = await run(tool("@playwright/test", "test", ...files, ...options.slice(names.length)), {
  env,
  live: true,
});
process.exitCode = ok ? 0 : 1;
