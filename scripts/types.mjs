// Checks the types three times over, side by side: as the phones, the browser and Node see the code.
import { tool } from "./lib/project.mjs";
import { run } from "./lib/run.mjs";

/** @param {string} project */
async function check(project) {
  const { ok, output } = await run(tool("typescript", "-p", project));
  if (!ok) console.log(`${project}:\n${output}`);
  return ok;
}

const passed = await Promise.all(["tsconfig.json", "tsconfig.web.json", "tsconfig.node.json"].map(check));
process.exitCode = passed.every(Boolean) ? 0 : 1;
