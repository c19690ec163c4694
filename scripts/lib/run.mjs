import { spawn } from "node:child_process";
import { createInterface } from "node:readline";
import { inProject } from "./project.mjs";

const INTERRUPTIONS = ["SIGINT", "SIGTERM", "SIGHUP"];

/**
 * Runs a command to its end. Its output is collected, with `live` shown as it comes, or given to `onLine`. With `kill`
 * it ends at once when this process is interrupted. For `turn` see `installInTurn`.
 * @param {string[]} commandLine
 * @param {{ env?: Record<string, string>, cwd?: string, live?: boolean, onLine?: (line: string) => void, kill?: boolean, turn?: number }} [options]
 * @returns {Promise<{ ok: boolean, output: string }>}
 */
export function run(
  [command = "", ...parameters],
  { env, cwd = inProject(), live, onLine, kill, turn } = {},
) {
  return new Promise((resolve) => {
    const child = spawn(command, parameters, {
      cwd,
      env: { ...process.env, ...env },
      stdio: [...(live ? [0, 1, 2] : ["ignore", "pipe", "pipe"]), turn],
      // On Windows npm is a batch file.
      shell: process.platform === "win32" && command === "npm",
    });
    /** @param {NodeJS.Signals} signal */
    const interrupt = (signal) => {
      child.kill("SIGKILL");
      process.kill(process.pid, signal);
    };
    if (kill) for (const signal of INTERRUPTIONS) process.once(signal, interrupt);
    let output = "";
    for (const input of [child.stdout, child.stderr]) {
      if (input && onLine) createInterface({ input }).on("line", onLine);
      else
        input?.on("data", (chunk) => {
          output += chunk;
        });
    }
    child.on("error", (error) => resolve({ ok: false, output: error.message }));
    child.on("close", (code) => {
      for (const signal of INTERRUPTIONS) process.off(signal, interrupt);
      resolve({ ok: code === 0, output });
    });
  });
}

/**
 * Ends a script whose set-up failed with the explanation alone: a stack trace would only bury it.
 * @param {Error} error
 * @returns {never}
 */
export function giveUp(error) {
  console.error(`\n${error.message}`);
  process.exit(1);
}
