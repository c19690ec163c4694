const editSource = require("./editSource");

const EDITS = [
  {
    anchor: "protected boolean mAllowsProtectedMedia = false;\n",
    added: `
    /** The sites that have been on show while the app allowed it. */
    private final List<String> mTrustedSites = new ArrayList<>();

    private String siteOnShow() {
        Uri page = Uri.parse(String.valueOf(mWebView.getUrl()));
        return page.getScheme() + "://" + page.getAuthority();
    }

    private boolean isTrusted() {
        return mAllowsProtectedMedia && mTrustedSites.contains(siteOnShow());
    }
`,
  },
  {
    anchor: "public void setAllowsProtectedMedia(boolean enabled) {\n",
    added: "      if (enabled) mTrustedSites.add(siteOnShow());\n",
  },
  {
    anchor: "public void onPermissionRequest(final PermissionRequest request) {\n",
    added: "        if (!isTrusted()) { request.deny(); return; }\n",
  },
  {
    anchor:
      "public void onGeolocationPermissionsShowPrompt(String origin, GeolocationPermissions.Callback callback) {\n",
    added: "        if (!isTrusted()) { callback.invoke(origin, false, false); return; }\n",
  },
];

/**
 * Android's web view gives every page the camera, microphone and location that the app itself may use. With this it
 * gives them only to those for which `allowsProtectedMedia` is set, as `app/platform/WebView` does. The app hears of
 * another page a moment after that has begun to run, so the view compares the sites too.
 */
module.exports = (config) =>
  EDITS.reduce(
    (edited, edit) =>
      editSource(edited, {
        module: "react-native-webview",
        source: "com/reactnativecommunity/webview/RNCWebChromeClient.java",
        ...edit,
      }),
    config,
  );
