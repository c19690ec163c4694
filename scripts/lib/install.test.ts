/*
 * Tests installing with real processes, since what matters is how they behave when killed or
 * interrupted. The commands are programs held in strings and started with `node -e`. Those that
 * install in turn share a notes file in a new folder, which records the order of events and also
 * tells the installers when they may end.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { appendFileSync, mkdirSync, mkdtempSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { expect, it, vi } from "vitest";
import { packagesAreCurrent } from "./install.mjs";

const testFiles = process.env.ZARNEL_TEST_FILES ?? "";
const newFolder = () => mkdtempSync(join(testFiles, "install-"));

/**
 * A full URL, because a program given with -e has no file of its own that a relative import could
 * start from.
 */
const runModule = new URL("run.mjs", import.meta.url);

/**
 * Polls the notes until they say "may end", so the test decides how long an install lasts.
 */
const INSTALLER = `
  const { appendFileSync, readFileSync } = require("node:fs");
  const timer = setInterval(() => {
    if (!readFileSync("notes", "utf8").includes("may end")) return;
    appendFileSync("notes", "ends, ");
    clearInterval(timer);
  }, 100);
`;
/** Has everything once two installers have ended. */
const COMMAND = `
  const [, platform, installer] = process.argv;
  Object.defineProperty(process, "platform", { value: platform });
  const { appendFileSync, readFileSync } = await import("node:fs");
  // Whoever takes an address may be slow to listen there.
  const server = (await import("node:net")).createServer().listen("listener-" + process.pid);
  const addresses = Object.getPrototypeOf(server._handle);
  server.close();
  const { listen } = addresses;
  addresses.listen = function (backlog) {
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 200);
    return listen.call(this, backlog);
  };
  const { run } = await import("${runModule}");
  const { installInTurn } = await import("${new URL("turns.mjs", import.meta.url)}");
  const cwd = process.cwd();
  await installInTurn(
    cwd,
    () => readFileSync("notes", "utf8").split("ends").length > 2,
    (turn) => {
      appendFileSync("notes", "starts, ");
      return run([process.execPath, "-e", installer], { cwd, turn });
    },
  );
`;

// COMMAND sets process.platform before it imports the modules, so they see the platform named
// here.
it.each([process.platform, "darwin"])(
  "installs in turn, also after a killed command, on %s",
  async (platform) => {
    const cwd = newFolder();
    const notes = join(cwd, "notes");
    writeFileSync(notes, "");
    const start = () =>
      spawn(process.execPath, ["--input-type=module", "-e", COMMAND, platform, INSTALLER], {
        cwd,
        env: { ...process.env, TMPDIR: testFiles },
        stdio: ["ignore", "pipe", "inherit"],
      });

    const killed = start();
    await vi.waitFor(() => expect(readFileSync(notes, "utf8")).toBe("starts, "));
    const others = [start(), start()];
    // Each says that it waits.
    await Promise.all(others.map(({ stdout }) => once(stdout, "data")));
    // SIGKILL can't be caught, so the command gets no chance to stop its installer, which is still
    // waiting for "may end".
    killed.kill("SIGKILL");
    await once(killed, "exit");
    appendFileSync(notes, "may end, ");
    await Promise.all(others.map((other) => once(other, "exit")));
    // The killed command's installer writes the first "ends", and only then does a waiting command
    // start its own. COMMAND asks for two ends, so that second install is needed, and the last
    // command finds both and starts none.
    expect(readFileSync(notes, "utf8")).toBe("starts, may end, ends, starts, ends, ");
  },
);

it("ends at once what takes its time to, when it is interrupted", async () => {
  const slow = `process.on("SIGINT", () => {}); setInterval(() => console.log("runs"), 50);`;
  const command = `
    const { run } = await import("${runModule}");
    await run([process.execPath, "-e", ${JSON.stringify(slow)}], { live: true, kill: true });
  `;
  // Being detached, the command leads a process group of its own, so the signal to -pid reaches it
  // and its child but not the test runner.
  const { pid = 0, stdout } = spawn(process.execPath, ["--input-type=module", "-e", command], {
    detached: true,
    stdio: ["ignore", "pipe", "inherit"],
  });
  await once(stdout, "data");
  // As Ctrl-C does, to both.
  process.kill(-pid, "SIGINT");
  // "end" comes only once the remaining output has been read, so the stream is kept flowing.
  await once(stdout.resume(), "end");
});

it("installs again what is listed as installed but isn't there", () => {
  const project = newFolder();
  const packages = JSON.stringify({ packages: { "node_modules/dayjs": { version: "1.2.3" } } });
  mkdirSync(join(project, "node_modules", "dayjs"), { recursive: true });
  writeFileSync(join(project, "package-lock.json"), packages);
  writeFileSync(join(project, "node_modules", ".package-lock.json"), packages);
  // Both lists name the same version, so the missing package.json alone decides this.
  expect(packagesAreCurrent(project)).toBe(false);
  writeFileSync(join(project, "node_modules", "dayjs", "package.json"), "{}");
  expect(packagesAreCurrent(project)).toBe(true);
});
