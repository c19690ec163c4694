import { createHash } from "node:crypto";
import { once } from "node:events";
import { connect, createServer } from "node:net";
import { tmpdir } from "node:os";
import { setTimeout } from "node:timers/promises";

/** @param {string} subject */
function addressesFor(subject) {
  const name = `zarnel-${createHash("sha256").update(subject).digest("hex").slice(0, 16)}`;
  if (process.platform === "linux") return `\0${name}`;
  return process.platform === "win32" ? `\\\\.\\pipe\\${name}` : `${tmpdir()}/${name}`;
}

/**
 * Listens at the folder's address once no other command does. The system ends that with the process, however the
 * process ends, so nobody waits for a command that is gone.
 * @param {import("node:net").Server} server
 * @param {string} folder
 */
async function listenAlone(server, folder) {
  const addresses = addressesFor(folder);
  let told = false;
  let refused = false;
  for (let number = 0; !server.listening; ) {
    const address = `${addresses}-${number}`;
    try {
      await once(server.listen(address), "listening");
    } catch (error) {
      if (error.code !== "EADDRINUSE") throw error;
      const holder = connect(address);
      try {
        await once(holder, "connect");
        refused = false;
        if (!told) console.log("Waiting for another command to finish installing…");
        told = true;
        await once(holder, "close");
      } catch (error) {
        // On macOS an address is a file, which stays when its command is killed. It is left alone: of two commands
        // that removed it, the slower would remove the quicker one's new file.
        if (process.platform === "linux" || !["ECONNREFUSED", "EACCES"].includes(error.code)) continue;
        // A command that has just made its file doesn't listen yet, so only a second refusal counts.
        if (refused) number++;
        else await setTimeout(500);
        refused = !refused;
      }
    }
  }
}

/**
 * Installs in the folder what isn't there yet, while no other command does. What `install` starts can outlive this
 * process: given the `turn`, it keeps the others waiting until it has ended too.
 * @param {string} folder
 * @param {() => boolean | Promise<boolean>} isThere
 * @param {(turn: number | undefined) => Promise<void>} install
 */
export async function installInTurn(folder, isThere, install) {
  if (await isThere()) return;
  /** @type {import("node:net").Socket[]} */
  const waiting = [];
  const server = createServer({ pauseOnConnect: true }, (command) => waiting.push(command));
  await listenAlone(server, folder);
  try {
    // Windows hands on no such number.
    const { fd } = /** @type {any} */ (server)._handle;
    // Another command may have installed it meanwhile.
    if (!(await isThere())) await install(fd > 0 ? fd : undefined);
  } finally {
    server.close();
    for (const command of waiting) command.destroy();
  }
}
