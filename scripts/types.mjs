// Checks the types three times over, side by side: as the phones, the browser and Node see the code.
import { spawn } from "node:child_process";
import { fileURLToPath } from "node:url";

const tsc = fileURLToPath(new URL("../node_modules/typescript/bin/tsc", import.meta.url));
const projects = ["tsconfig.json", "tsconfig.web.json", "tsconfig.node.json"];

/** @param {string} project */
function check(project) {
  return new Promise((resolve) => {
    const child = spawn(process.execPath, [tsc, "-p", project], { stdio: ["ignore", "pipe", "inherit"] });
    let output = "";
    child.stdout.on("data", (chunk) => {
      output += chunk;
    });
    child.on("close", (code) => {
      if (code !== 0) console.log(`${project}:\n${output}`);
      resolve(code === 0);
    });
  });
}

const passed = await Promise.all(projects.map(check));
process.exitCode = passed.every(Boolean) ? 0 : 1;
