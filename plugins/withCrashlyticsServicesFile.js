const { copyFile } = require("node:fs/promises");
const path = require("node:path");
const { withDangerousMod } = require("expo/config-plugins");

/** Crashlytics' build step looks for Firebase's file beside the Xcode project, a folder above Expo's copy. */
module.exports = function withCrashlyticsServicesFile(config, { servicesFile }) {
  return withDangerousMod(config, [
    "ios",
    async (ios) => {
      const { projectRoot, platformProjectRoot } = ios.modRequest;
      const target = path.join(platformProjectRoot, "GoogleService-Info.plist");
      await copyFile(path.resolve(projectRoot, servicesFile), target);
      return ios;
    },
  ]);
};
