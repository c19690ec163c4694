/*
 * Runs the journeys in `e2e` two at a time, with three minutes for a test and 30 seconds for an
 * action or expectation.
 */
import { defineConfig } from "@playwright/test";
import { launchOptions, PHONE } from "./e2e/support/browser";

export default defineConfig({
  testDir: "e2e",
  testMatch: "*.e2e.ts",
  outputDir: "build/journeys",
  fullyParallel: true,
  workers: 2,
  timeout: 180_000,
  expect: { timeout: 30_000 },
  reporter: "list",
  use: { ...PHONE, launchOptions: launchOptions(), actionTimeout: 30_000, screenshot: "only-on-failure" },
});
