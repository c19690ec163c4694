const editSource = require("./editSource");

/**
 * Android's web view gives every page the camera and microphone that the app itself may use. With this it gives
 * them only to those for which `allowsProtectedMedia` is set, as `app/platform/WebView` does.
 */
module.exports = (config) =>
  editSource(config, {
    module: "react-native-webview",
    source: "com/reactnativecommunity/webview/RNCWebChromeClient.java",
    anchor: "public void onPermissionRequest(final PermissionRequest request) {\n",
    added: "        if (!mAllowsProtectedMedia) { request.deny(); return; }\n",
  });
