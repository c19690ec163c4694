import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";

/** Gives the Node form of the file system one folder for the whole run, and removes it afterwards. */
export async function setup() {
  const folder = await mkdtemp(join(tmpdir(), "zarnel-"));
  process.env.ZARNEL_TEST_FILES = folder;
  return () => rm(folder, { recursive: true, force: true });
}
