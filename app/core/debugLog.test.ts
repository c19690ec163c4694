/*
 * Follows trace lines from the member's switch to the files on disk, and payloads through the
 * filter that strips them.
 */
import { expect, it } from "vitest";
import { files } from "@/platform/files";
import { AppSession } from "./AppSession";
import { setupFileLogger, withoutSecrets, writeLog } from "./debugLog";
import { createRollingLog } from "./files/rollingLog";

const readAll = async (folder: string) =>
  Promise.all((await files.list(files.documentDir + folder)).map(({ path }) => files.readText(path)));

it("writes only for a member whose debug switch is on", async () => {
  writeLog("before");
  AppSession.getInstance().setUserInfo({ configList: [{ name: "debug_mode", value: "Y" }] });
  writeLog("after");
  // `ready` hands back the append queue, so this also waits for "after" to be written; "before"
  // was dropped, not queued.
  await setupFileLogger();
  expect(await readAll("/Log")).toEqual([expect.stringMatching(/^\S+ DEBUG after\n$/)]);
});

it("keeps the newest files, also across a restart", async () => {
  for (const lines of [
    ["1", "2", "3"],
    ["4", "5", "6", "7"],
  ]) {
    // A fresh log plays the restart: it resumes file 2, which holds "3", so "4" fills it. "7" then
    // opens file 4 and removes file 1.
    const log = createRollingLog({ folder: "/Rolling", maxFiles: 3, maxFileBytes: 2 });
    lines.forEach(log.append);
    await log.ready();
  }
  expect(await readAll("/Rolling")).toEqual(["34", "56", "7"]);
});

it("leaves texts and tokens out of a traced payload, also from JSON inside it", () => {
  const payload = {
    title: "Hi",
    notification: { body: "x", ticker: "x" },
    data: '{"msg":"x","deviceToken":"x","sender":"ann"}',
  };
  // `data` is parsed first and then walked, so its own fields are filtered too.
  expect(withoutSecrets(payload)).toBe('{"title":"Hi","notification":{},"data":{"sender":"ann"}}');
});
