const { copyFile, readFile } = require("node:fs/promises");
const path = require("node:path");
const { withAppBuildGradle, withDangerousMod, withProjectBuildGradle } = require("expo/config-plugins");
const editSource = require("./editSource");

const MODULES = ["availability", "location", "push"].map((name) => `@hmscore/react-native-hms-${name}`);
const REPOSITORY = "maven { url 'https://developer.huawei.com/repo/' }";
const BUILD_PLUGIN = "classpath('com.huawei.agconnect:agcp:1.9.1.301')";
const APPLY_PLUGIN = "apply plugin: 'com.huawei.agconnect'";
// The push module takes a low major version for AndroidX, and otherwise asks for the library before it.
const SUPPORT_LIBRARY = "ext.supportLibVersion = '1.7.0'";

/** The version of Android's build plugin that React Native builds with. */
async function androidBuildPluginVersion(projectRoot) {
  const manifest = require.resolve("react-native/package.json", { paths: [projectRoot] });
  const catalogue = path.join(path.dirname(manifest), "gradle", "libs.versions.toml");
  const version = /^agp = "(.+)"$/m.exec(await readFile(catalogue, "utf8"))?.[1];
  if (!version) throw new Error(`${catalogue} names no version of the Android build plugin.`);
  return version;
}

/**
 * The modules' own build files fetch from JCenter, which has closed and which Gradle 9 no longer knows, and compile
 * against an Android that is older than what the libraries of React Native demand.
 */
const BUILD_FILE_EDITS = [
  ["jcenter()", "mavenCentral()"],
  ["compileSdkVersion 33", "compileSdkVersion rootProject.ext.compileSdkVersion"],
];

/** Adds Huawei's libraries, build plugin and configuration file to the Android project. */
module.exports = function withHuawei(config, { servicesFile }) {
  const withRepository = withProjectBuildGradle(config, async (android) => {
    const gradle = android.modResults;
    if (!gradle.contents.includes(BUILD_PLUGIN)) {
      const version = await androidBuildPluginVersion(android.modRequest.projectRoot);
      gradle.contents = gradle.contents
        .replaceAll("mavenCentral()", `mavenCentral()\n    ${REPOSITORY}`)
        .replace("dependencies {", `dependencies {\n    ${BUILD_PLUGIN}`)
        // Huawei's build plugin reads the version from this line, where Expo leaves it out.
        .replace("'com.android.tools.build:gradle'", `'com.android.tools.build:gradle:${version}'`)
        .concat(`\n${SUPPORT_LIBRARY}\n`);
    }
    return android;
  });

  const withPlugin = withAppBuildGradle(withRepository, (android) => {
    if (!android.modResults.contents.includes(APPLY_PLUGIN))
      android.modResults.contents += `\n${APPLY_PLUGIN}\n`;
    return android;
  });

  const withBuildFiles = MODULES.reduce(
    (edited, module) => editSource(edited, { module, source: "build.gradle", edits: BUILD_FILE_EDITS }),
    withPlugin,
  );

  return withDangerousMod(withBuildFiles, [
    "android",
    async (android) => {
      const { projectRoot, platformProjectRoot } = android.modRequest;
      const target = path.join(platformProjectRoot, "app", "agconnect-services.json");
      await copyFile(path.resolve(projectRoot, servicesFile), target);
      return android;
    },
  ]);
};
