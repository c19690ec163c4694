const { readFile, writeFile } = require("node:fs/promises");
const path = require("node:path");
const { withDangerousMod } = require("expo/config-plugins");

const SOURCE = "android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java";
const METHOD = "public void onPermissionRequest(final PermissionRequest request) {\n";
const CHECK = "        if (!mAllowsProtectedMedia) { request.deny(); return; }\n";

/**
 * Android's web view gives every page the camera and microphone that the app itself may use. With this it gives
 * them only to those for which `allowsProtectedMedia` is set, as `app/platform/WebView` does.
 */
module.exports = function withPagePermissions(config) {
  return withDangerousMod(config, [
    "android",
    async (android) => {
      const { projectRoot } = android.modRequest;
      const module = require.resolve("react-native-webview/package.json", { paths: [projectRoot] });
      const file = path.join(path.dirname(module), SOURCE);
      const source = await readFile(file, "utf8");
      if (!source.includes(METHOD)) throw new Error(`${file} asks for permissions in another way.`);
      if (!source.includes(CHECK)) await writeFile(file, source.replace(METHOD, METHOD + CHECK));
      return android;
    },
  ]);
};
