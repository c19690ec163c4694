import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { parseRecord } from "./Fields";
import type { Server } from "./Server";

const SAVE_INTERVAL_MS = 2000;

/** Restores the state from the folder and keeps saving it there. The returned function saves and stops. */
export function keepStateIn(folder: string, server: Server): () => void {
  const file = join(folder, "state.json");
  mkdirSync(folder, { recursive: true });
  let saved = existsSync(file) ? readFileSync(file, "utf8") : "";
  // Fields of areas that are newer than the file keep their demo data.
  Object.assign(server.state, parseRecord(saved));

  function save() {
    const text = JSON.stringify(server.state);
    if (text === saved) return;
    writeFileSync(`${file}.new`, text);
    renameSync(`${file}.new`, file);
    saved = text;
  }

  const timer = setInterval(save, SAVE_INTERVAL_MS);
  return () => {
    clearInterval(timer);
    save();
  };
}
