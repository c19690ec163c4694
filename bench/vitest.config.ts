import { defineConfig } from "vitest/config";
import tests from "../vitest.config";

// The chat benchmarks need the Node forms of the platform, which the tests' resolver gives them.
export default defineConfig({
  ...tests,
  test: { ...tests.test, include: ["bench/*.bench.ts"], testTimeout: 600_000 },
});
