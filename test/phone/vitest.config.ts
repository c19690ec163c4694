import { defineConfig } from "vitest/config";
import base from "../../vitest.config";

export default defineConfig({
  ...base,
  test: {
    testTimeout: 900_000,
    // Each test has a phone or two, which are processes of their own.
    maxConcurrency: 3,
    hookTimeout: 180_000,
    projects: (["android", "ios"] as const).map((os) => ({
      extends: true,
      test: { name: os, include: ["test/phone/*.phone.ts"], provide: { os } },
    })),
  },
});
