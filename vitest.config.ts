import { fileURLToPath } from "node:url";
import { defineConfig } from "vitest/config";

const forms = [".node", ".web", ""].flatMap((form) => [`${form}.ts`, `${form}.tsx`]);

export default defineConfig({
  define: { __DEV__: true },
  resolve: {
    alias: [
      { find: /^@\//, replacement: fileURLToPath(new URL("./app/", import.meta.url)) },
      { find: /^react-native$/, replacement: "react-native-web" },
    ],
    extensions: [...forms, ".web.js", ".mjs", ".js", ".json"],
  },
  test: {
    include: ["{app,devserver,scripts,test}/**/*.test.{ts,tsx}"],
    globalSetup: "test/temporaryFolder.ts",
    // These import files without extensions, which only a bundler resolves.
    server: { deps: { inline: [/@react-navigation/] } },
    // For a busy machine. What succeeds waits no longer for it.
    setupFiles: "test/patience.ts",
    expect: { poll: { timeout: 20_000 } },
    testTimeout: 180_000,
    hookTimeout: 180_000,
  },
});
