const HUAWEI_MODULES = [
  "@hmscore/react-native-hms-availability",
  "@hmscore/react-native-hms-location",
  "@hmscore/react-native-hms-push",
];

// Huawei's modules do not build without its configuration file, and have no iOS side.
const platforms = process.env.AGCONNECT_SERVICES_JSON ? { ios: null } : { ios: null, android: null };

module.exports = {
  dependencies: Object.fromEntries(HUAWEI_MODULES.map((name) => [name, { platforms }])),
};
