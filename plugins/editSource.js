const { existsSync } = require("node:fs");
const { readFile, rename, writeFile } = require("node:fs/promises");
const path = require("node:path");
const { withAppBuildGradle, withDangerousMod } = require("expo/config-plugins");

/** Where the text stays that the module was installed with, so that a changed edit takes the place of the old one. */
const installed = (file) => `${file}.installed`;

async function editFile(file, edits) {
  const isFirstTime = !existsSync(installed(file));
  let text = await readFile(isFirstTime ? file : installed(file), "utf8");
  for (const [found, replacement] of edits) {
    if (!text.includes(found)) throw new Error(`${file} has changed: find another place for ${replacement}`);
    text = text.replaceAll(found, replacement);
  }
  if (isFirstTime) await rename(file, installed(file));
  await writeFile(file, text);
}

/** As React Native and Expo call the module's project. Undefined in Gradle if the build goes without the module. */
const gradleProject = (module) => `findProject(':${module.replace("@", "").replace("/", "_")}')`;

/**
 * Stops a build for which the packages were installed anew, and with that lost their edits. Only a new `android` folder
 * is also rid of the check for an edit that is no longer made.
 */
const gradleCheck = (module, source) =>
  `if (${gradleProject(module)}?.file('${installed(source)}')?.exists() == false)
    throw new GradleException('${module} has been installed anew. Run "npx expo prebuild --clean --platform android".')
`;

/**
 * Makes all of our edits to a file in the `android` folder of an installed module. Each is a text with its replacement,
 * in which "$&" stands for that text. A version of the module that lacks the text fails the prebuild.
 */
module.exports = function editSource(config, { module, source, edits }) {
  const withEdits = withDangerousMod(config, [
    "android",
    async (android) => {
      const { projectRoot } = android.modRequest;
      const manifest = require.resolve(`${module}/package.json`, { paths: [projectRoot] });
      await editFile(path.join(path.dirname(manifest), "android", source), edits);
      return android;
    },
  ]);
  return withAppBuildGradle(withEdits, (android) => {
    const check = gradleCheck(module, source);
    if (!android.modResults.contents.includes(check)) android.modResults.contents += `\n${check}`;
    return android;
  });
};
