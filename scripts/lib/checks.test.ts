/*
 * Feeds made-up outcomes, paths and source text to the functions behind three project checks, so
 * nothing has to be built or run for them.
 */
import { expect, it } from "vitest";
import { importFaults } from "./importOrder.mjs";
import { bundleFaults } from "./phoneBuilds.mjs";
import { tally } from "./tally.mjs";

it("never reports a failed step as no failure", () => {
  const outcomes = [
    { ok: true, output: "" },
    { ok: false, output: "a type error" },
    { ok: false, output: "a test file that does not load", counts: { passed: 7, failed: 0 } },
    { ok: false, output: "", counts: { passed: 3, failed: 2 } },
  ];
  // The 4 failures are one each for the two failed steps that count none, plus the 2 counted. The
  // 10 passed are 7 + 3.
  expect(tally(outcomes)).toEqual({ passed: 10, failed: 4 });
});

it("faults a phone bundle for missing phone forms and for development code", () => {
  const sources = [
    "/app/platform/sqlite/index.ts",
    "/node_modules/expo-file-system/src/index.ts",
    "/node_modules/some-library/test/index.web.ts",
    "/app/platform/push/index.web.ts",
    "/devserver/core/Server.ts",
    "/e2e/support/inPage/handle.ts",
  ];
  // The third path is no fault despite its test folder and web form, as it lies under
  // node_modules.
  expect(bundleFaults(sources)).toEqual([
    "lacks /react-native-tcp-socket/",
    ...sources.slice(3).map((path) => `holds ${path}`),
  ]);
});

it("says where code belongs that is imported against the order", () => {
  const source = `
    import { PostBean } from "./PostBean";
    import type { FeedPost } from "@/posts/feed/banners/placeBanners";
    const { state } = require("../../../devserver/core/state");
  `;
  // PostBean lies in the same folder, so only the other two imports are faults. The last one
  // climbs out of app/.
  expect(importFaults("posts/model/card.ts", source)).toEqual([
    expect.stringMatching(/posts\/feed stands above posts\/model\. .* belongs in app\/posts\/model or below/),
    expect.stringContaining("no part of the app"),
  ]);
});
