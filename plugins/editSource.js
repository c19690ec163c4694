const { readFile, writeFile } = require("node:fs/promises");
const path = require("node:path");
const { withDangerousMod } = require("expo/config-plugins");

/**
 * Puts `added` behind `anchor` in an Android module's own source, once. A version of the module that lacks the anchor
 * fails the build.
 */
module.exports = function editSource(config, { module, source, anchor, added }) {
  return withDangerousMod(config, [
    "android",
    async (android) => {
      const { projectRoot } = android.modRequest;
      const manifest = require.resolve(`${module}/package.json`, { paths: [projectRoot] });
      const file = path.join(path.dirname(manifest), "android/src/main/java", source);
      const text = await readFile(file, "utf8");
      if (!text.includes(anchor)) throw new Error(`${file} has changed: look for another place for ${added}`);
      if (!text.includes(anchor + added)) await writeFile(file, text.replace(anchor, anchor + added));
      return android;
    },
  ]);
};
