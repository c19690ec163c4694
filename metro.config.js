const path = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// SQLite runs as WebAssembly in the browser build.
config.resolver.assetExts.push("wasm");

// Only the build for the journeys starts from their entry, so no other build holds their handle.
if (process.env.ZARNEL_JOURNEYS) {
  const appEntry = path.join(__dirname, "index.ts");
  const journeyEntry = path.join(__dirname, "e2e/support/inPage/entry.ts");
  config.resolver.resolveRequest = (context, moduleName, platform) => {
    const resolved = context.resolveRequest(context, moduleName, platform);
    const isEntry = resolved.filePath === appEntry && context.originModulePath !== journeyEntry;
    return isEntry ? { type: "sourceFile", filePath: journeyEntry } : resolved;
  };
}

module.exports = config;
