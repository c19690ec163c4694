const path = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// SQLite runs as WebAssembly in the browser build.
config.resolver.assetExts.push("wasm");

// The journeys and the benchmark's empty app start from entries of their own, which no other build holds.
if (process.env.ZARNEL_ENTRY) {
  const appEntry = path.join(__dirname, "index.ts");
  const otherEntry = path.join(__dirname, process.env.ZARNEL_ENTRY);
  config.resolver.resolveRequest = (context, moduleName, platform) => {
    const resolved = context.resolveRequest(context, moduleName, platform);
    const isEntry = resolved.filePath === appEntry && context.originModulePath !== otherEntry;
    return isEntry ? { type: "sourceFile", filePath: otherEntry } : resolved;
  };
}

module.exports = config;
