const { withPlugins } = require("expo/config-plugins");

const MODULES = [
  "@react-native-firebase/app",
  "@react-native-firebase/messaging",
  "@react-native-firebase/crashlytics",
];

/** Firebase's own plugins insist on both systems' configuration files. This runs them for `platforms` alone. */
module.exports = function withFirebase(config, { platforms }) {
  const others = ["android", "ios"].filter((platform) => !platforms.includes(platform));
  const kept = Object.fromEntries(others.map((platform) => [platform, { ...config.mods?.[platform] }]));
  const configured = withPlugins(config, MODULES);
  return { ...configured, mods: { ...configured.mods, ...kept } };
};
