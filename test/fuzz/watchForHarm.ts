import { posix } from "node:path";
import { expect, vi } from "vitest";
import { AppSession } from "@/core/AppSession";
import { files } from "@/platform/files";
import { disk } from "@/platform/files/disk.node";

const LOG_FOLDER = "/documents/Log";
/** How the engine words a slip of the programmer's, as against an input that was refused. */
const SLIP = /^.* failed: .*(Cannot (read|destructure|convert)|is not (a function|iterable)|call stack).*$/gm;

/**
 * The function returned fails if, since this call, any file outside these folders was changed, or work
 * in the background crashed. The app only logs such a crash, so it is looked for in the log.
 */
export function watchForHarm(...folders: string[]) {
  AppSession.getInstance().setEnableDebugLog(true);
  const write = vi.spyOn(disk, "write");
  const others = (["remove", "copyFile", "moveFile"] as const).map((name) => vi.spyOn(disk, name));

  return function expectNoHarm() {
    const changed = [
      ...write.mock.calls.map(([path]) => path),
      ...others.flatMap((spy) => spy.mock.calls.flat()),
    ];
    const allowed = [...folders, LOG_FOLDER, files.cacheDir];
    const isAllowed = (path: string) => allowed.some((folder) => posix.normalize(path).startsWith(folder));
    expect(changed.filter((path) => !isAllowed(path))).toEqual([]);

    const logWrites = write.mock.calls.filter(([path]) => path.startsWith(LOG_FOLDER));
    const log = Buffer.concat(logWrites.map(([, bytes]) => bytes)).toString();
    expect(log.match(SLIP) ?? []).toEqual([]);
  };
}
