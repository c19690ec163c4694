const { AndroidConfig, withAndroidManifest } = require("expo/config-plugins");

const REPLACED_ATTRIBUTES = {
  "com.google.firebase.messaging.default_notification_channel_id": "android:value",
  "com.google.firebase.messaging.default_notification_color": "android:resource",
};

/**
 * Firebase's messaging module declares its own default channel and colour, and the manifests do not
 * merge unless ours are marked as the winners. List this before expo-notifications, so it runs after.
 */
module.exports = function withFirebaseDefaults(config) {
  return withAndroidManifest(config, (android) => {
    const manifest = AndroidConfig.Manifest.ensureToolsAvailable(android.modResults);
    for (const { $: entry } of AndroidConfig.Manifest.getMainApplicationOrThrow(manifest)["meta-data"] ??
      []) {
      const attribute = REPLACED_ATTRIBUTES[entry["android:name"]];
      if (attribute) entry["tools:replace"] = attribute;
    }
    return android;
  });
};
