const HUAWEI_MODULES = [
  "@hmscore/react-native-hms-availability",
  "@hmscore/react-native-hms-location",
  "@hmscore/react-native-hms-push",
];

// Huawei's modules do not build without its configuration file, and have no iOS side.
const platforms = process.env.AGCONNECT_SERVICES_JSON ? { ios: null } : { ios: null, android: null };

const dependencies = Object.fromEntries(HUAWEI_MODULES.map((name) => [name, { platforms }]));

// The bar above the keyboard is an iPhone's (metro.config.js).
for (const name of ["react-native-reanimated", "react-native-worklets", "react-native-keyboard-controller"])
  dependencies[name] = { platforms: { android: null } };

// Crashlytics' Xcode step uploads symbols, which it cannot do without Firebase's configuration file.
if (!process.env.GOOGLE_SERVICE_INFO_PLIST) {
  dependencies["@react-native-firebase/crashlytics"] = { platforms: { ios: { scriptPhases: [] } } };
}

module.exports = { dependencies };
