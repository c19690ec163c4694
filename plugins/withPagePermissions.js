const editSource = require("./editSource");

const SOURCES = "src/main/java/com/reactnativecommunity/webview";

const CLIENT_EDITS = [
  [
    "protected boolean mAllowsProtectedMedia = false;\n",
    `$&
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
  ],
  [
    "public void setAllowsProtectedMedia(boolean enabled) {\n",
    "$&      if (enabled) mTrustedSites.add(siteOnShow());\n",
  ],
  [
    "public void onPermissionRequest(final PermissionRequest request) {\n",
    "$&        if (!isTrusted()) { request.deny(); return; }\n",
  ],
  [
    "public void onGeolocationPermissionsShowPrompt(String origin, GeolocationPermissions.Callback callback) {\n",
    "$&        if (!isTrusted()) { callback.invoke(origin, false, false); return; }\n",
  ],
];

/** The module tells its view of `allowsProtectedMedia` only from Android 8 on, though Android 7 can do it too. */
const MANAGER_EDITS = [
  [
    "Build.VERSION_CODES.O) {\n        val client = view.webChromeClient\n",
    "Build.VERSION_CODES.N) {\n        val client = view.webChromeClient\n",
  ],
];

/**
 * Android's web view gives every page the camera, microphone and location that the app itself may use. With this it
 * gives them only to those for which `allowsProtectedMedia` is set, as `app/platform/WebView` does. The app hears of
 * another page a moment after that has begun to run, so the view compares the sites too.
 */
module.exports = (config) =>
  [
    { source: `${SOURCES}/RNCWebChromeClient.java`, edits: CLIENT_EDITS },
    { source: `${SOURCES}/RNCWebViewManagerImpl.kt`, edits: MANAGER_EDITS },
  ].reduce((edited, file) => editSource(edited, { module: "react-native-webview", ...file }), config);
