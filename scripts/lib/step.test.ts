/*
 * Tests what the check scripts share: how a step tells its progress, how failures travel from the
 * reporter through `run` while Vitest is still working, and which paths a journey's name selects.
 * The reporter is tried on a real second Vitest run in a temporary folder, and the other two run
 * in this process.
 */
import { existsSync, mkdtempSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { expect, it, onTestFinished, vi } from "vitest";
import { pathsWith } from "./playwright.mjs";
import { inProject, readJson, tool } from "./project.mjs";
import { run } from "./run.mjs";

it("says within a minute how far a step is, and shows the rest at once", async () => {
  // The clock is replaced before the import because step.mjs starts its interval as it loads.
  // Imported at the top, it would hold a real timer that advancing the fake one never fires.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { step } = await import("./step.mjs");
  const log = vi.spyOn(console, "log").mockReturnValue();
  const { output } = await step("journeys", async (onLine) => {
    onLine("[3/40] e2e/feed.e2e.ts:9:1 › likes a post");
    // It has the brackets but no " › " after them, so it is printed instead of replacing [3/40] as
    // the progress.
    onLine("[1/2] of a failure");
    expect(log.mock.calls).toEqual([["[1/2] of a failure"]]);
    vi.advanceTimersByTime(60_000);
    expect(log).toHaveBeenLastCalledWith(expect.stringContaining("journeys [3/40]"));
    return { ok: true, output: "" };
  });
  // A step takes what is thrown in it for its output.
  expect(output).toBe("");
});

it("shows a failed test while others still run, and only once", async () => {
  const root = mkdtempSync(join(process.env.ZARNEL_TEST_FILES ?? "", "reporter-"));
  // `shown` is a signal between the two processes: written here once the failure is seen, and
  // awaited by the inner test "waits".
  const [shown, counts] = [join(root, "shown"), join(root, "counts.json")];
  // "waits" can pass only if the failure gets here during the run. Told at the end, it would come
  // too late, and the counts would be 1 passed and 2 failed.
  const tests = `
    import { existsSync } from "node:fs";
    it("fails", () => expect("this").toBe("that"));
    // Vitest may tell of a test only with the next one.
    it("lasts", () => new Promise((end) => setTimeout(end, 300)));
    it("waits", () => vi.waitUntil(() => existsSync(${JSON.stringify(shown)}), 20_000));
  `;
  writeFileSync(join(root, "some.test.ts"), tests);
  const reporting = [`--reporter=${inProject("scripts/lib/vitestReporter.mjs")}`, `--outputFile=${counts}`];
  let failures = 0;
  const onLine = (line: string) => {
    if (!line.includes("expected 'this' to be 'that'")) return;
    failures++;
    writeFileSync(shown, "");
  };
  await run(tool("vitest", "run", "--globals", "--root", root, ...reporting), { onLine });
  // Without a report the second item is false, which fails as a plain mismatch instead of an error
  // from reading the file.
  expect([failures, existsSync(counts) && readJson(counts)]).toEqual([
    1,
    expect.objectContaining({ passed: 2, failed: 1 }),
  ]);
});

// A path before the folder is cut off the name, so "/home/ben/zarnel/e2e/feed.e2e.ts" looks for
// "e2e/feed.e2e.ts". In the last row "feed" is only a parent folder, and no slash may follow the
// final "/e2e/".
it.each([
  ["feed", "/home/ben/zarnel/e2e/feed.e2e.ts", true],
  ["e2e/feed.e2e.ts", "/home/ben/zarnel/e2e/feed.e2e.ts", true],
  ["/home/ben/zarnel/e2e/feed.e2e.ts", "/home/ben/zarnel/e2e/feed.e2e.ts", true],
  ["./e2e", "/home/ben/zarnel/e2e/feed.e2e.ts", true],
  ["/feed", "/home/ben/zarnel/e2e/feed.e2e.ts", true],
  ["feed", "/home/e2e/feed/zarnel/e2e/chatRoom.e2e.ts", false],
])("takes %s for the journeys in %s: %s", (name, path, isMeant) => {
  expect(new RegExp(pathsWith("e2e", name)).test(path)).toBe(isMeant);
});
