const { copyFile } = require("node:fs/promises");
const path = require("node:path");
const { withAppBuildGradle, withDangerousMod, withProjectBuildGradle } = require("expo/config-plugins");

const REPOSITORY = "maven { url 'https://developer.huawei.com/repo/' }";
const BUILD_PLUGIN = "classpath('com.huawei.agconnect:agcp:1.9.1.301')";
const APPLY_PLUGIN = "apply plugin: 'com.huawei.agconnect'";

/** Adds Huawei's libraries, build plugin and configuration file to the Android project. */
module.exports = function withHuawei(config, { servicesFile }) {
  const withRepository = withProjectBuildGradle(config, (android) => {
    const gradle = android.modResults;
    if (!gradle.contents.includes(BUILD_PLUGIN)) {
      gradle.contents = gradle.contents
        .replaceAll("mavenCentral()", `mavenCentral()\n    ${REPOSITORY}`)
        .replace("dependencies {", `dependencies {\n    ${BUILD_PLUGIN}`);
    }
    return android;
  });

  const withPlugin = withAppBuildGradle(withRepository, (android) => {
    if (!android.modResults.contents.includes(APPLY_PLUGIN))
      android.modResults.contents += `\n${APPLY_PLUGIN}\n`;
    return android;
  });

  return withDangerousMod(withPlugin, [
    "android",
    async (android) => {
      const { projectRoot, platformProjectRoot } = android.modRequest;
      const target = path.join(platformProjectRoot, "app", "agconnect-services.json");
      await copyFile(path.resolve(projectRoot, servicesFile), target);
      return android;
    },
  ]);
};
