const path = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// SQLite runs as WebAssembly in the browser build.
config.resolver.assetExts.push("wasm");

// A module runs when something of it is first used, so the start pays only for the first screen.
// One that must run regardless is imported bare: `import "./module"`.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// So that the stack of a journey's page error can be read, and the benchmark knows a list's rows.
if (process.env.ZARNEL_KEEP_NAMES)
  Object.assign(config.transformer.minifierConfig, { mangle: false, keep_fnames: true });

const appEntry = path.join(__dirname, "index.ts");
// The journeys and the benchmark's empty app start from entries of their own, which no other build holds.
const otherEntry = process.env.ZARNEL_ENTRY && path.join(__dirname, process.env.ZARNEL_ENTRY);

// They serve the bar above an iPhone's keyboard. The gesture library would load the first too, but works without.
const IOS_ONLY = ["react-native-reanimated", "react-native-worklets", "react-native-keyboard-controller"];

config.resolver.resolveRequest = (context, moduleName, platform) => {
  if (platform !== "ios" && IOS_ONLY.includes(moduleName)) return { type: "empty" };

  const resolved = context.resolveRequest(context, moduleName, platform);
  const swapsEntry = otherEntry && resolved.filePath === appEntry && context.originModulePath !== otherEntry;
  return swapsEntry ? { type: "sourceFile", filePath: otherEntry } : resolved;
};

module.exports = config;
