/*
 * Turns a set of environment variables into the app's Expo configuration. The default export picks
 * that set and marks it as a release when the command line shows a bundling run with `--dev
 * false`. `appConfig` then works from its argument and the constants here alone, so the same
 * variables give the same configuration. One flag, `isRelease`, decides whether missing settings
 * stop the build, how strict iOS is about plain http, which Android permission is blocked and
 * which notification mode is used. Services with keys or files of their own are added at the end
 * of the plugin list, and only when these are given.
 */
import type { ExpoConfig } from "expo/config";

/**
 * Serves as the iOS bundle identifier, the Android package and the prefix of the notification
 * channel. Stores and phones tell apps apart by it, so a changed value makes a different app, not
 * an update.
 */
const APP_ID = "com.qmt.zarnel.community";
const NOTIFICATION_CHANNEL = `${APP_ID}.default_notification_channel_id`;
const ICONS = "./app/assets/icon";
const BRAND_COLOR = "#F5B60A";

/** Settings whose development values must never reach a release (docs/settings.md). */
const RELEASE_SETTINGS = [
  "EXPO_PUBLIC_API_DOMAIN",
  "EXPO_PUBLIC_BACKUP_DOMAIN",
  "EXPO_PUBLIC_CHAT_HOST",
  "EXPO_PUBLIC_CHAT_ID_DOMAIN",
  "EXPO_PUBLIC_CHAT_KEY",
  "EXPO_PUBLIC_WEB_TOKEN",
  "EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID",
  "EXPO_PUBLIC_PLINKIT_TITLE",
  "EXPO_PUBLIC_STREAMING_HOST",
  "EXPO_PUBLIC_YOUTUBE_EMBED_ORIGIN",
  "EXPO_PUBLIC_YOUTUBE_SHORT_DOMAIN",
  "EXPO_PUBLIC_VIMEO_PLAYER_ORIGIN",
  "EXPO_PUBLIC_MUSIC_HOST",
  "EXPO_PUBLIC_QURAN_URL",
  "EXPO_PUBLIC_MOSQUE_SEARCH_URL",
  "EXPO_PUBLIC_PRAYER_TIMES_URL",
  "EXPO_PUBLIC_STUDENT_PORTAL_URL",
  "EXPO_PUBLIC_CONTENT_PORTAL_URL",
  "EXPO_PUBLIC_PLACEHOLDER_PASSWORD",
  "EXPO_PUBLIC_PAGE_HASH_KEY",
  "EXPO_PUBLIC_IP_LOOKUP_URL",
  "EXPO_PUBLIC_APP_STORE_HOST",
  "EXPO_PUBLIC_PARTNER_STORE_PATH",
];

/**
 * Texts that the system shows when it asks for a permission. Several plugins receive the same
 * entry, as `microphone` goes to the camera, audio and image picker plugins. Sharing it keeps the
 * final text the same whichever plugin writes last.
 */
const USAGE = {
  camera: "zarnel uses the camera to take pictures and videos and to scan QR codes.",
  microphone: "zarnel uses the microphone to record voice messages and videos.",
  photos: "zarnel lets you share pictures and videos from your library.",
  savePhotos: "zarnel saves the pictures that you choose to your library.",
  contacts: "zarnel matches your contacts with its members, so that you can chat with your friends.",
  calendar: "zarnel adds your communities' events to your calendar.",
  motion: "zarnel does not track your motion; iOS may use it to find your location.",
  location: "zarnel uses your location for places in posts, for attendance, and when you agree to share it.",
};

/**
 * Short names get the common prefix at the end, so "CAMERA" becomes "android.permission.CAMERA". A
 * permission from another namespace does not fit in this list.
 */
const ANDROID_PERMISSIONS = [
  "ACCESS_COARSE_LOCATION",
  "ACCESS_FINE_LOCATION",
  "CAMERA",
  "POST_NOTIFICATIONS",
  "READ_CALENDAR",
  "READ_CONTACTS",
  "RECORD_AUDIO",
  "VIBRATE",
  "WRITE_CALENDAR",
  "WRITE_CONTACTS",
].map((name) => `android.permission.${name}`);

const STATIC_PODS = ["RNFBApp", "RNFBCrashlytics", "RNFBMessaging", "react-native-maps"];

type Environment = Record<string, string | undefined>;
/**
 * `plugins` is optional in Expo's type. Without `undefined` the list can be pushed to and spread.
 */
type Plugins = NonNullable<ExpoConfig["plugins"]>;

function assertReleaseSettings(env: Environment): void {
  // An empty string counts as missing, just like an unset variable, while any other text passes,
  // even "0". The filter gathers all the missing names, so that one failed build reports them
  // together.
  const missing = RELEASE_SETTINGS.filter((name) => !env[name]);
  if (missing.length > 0) throw new Error(`A release build needs these settings: ${missing.join(", ")}`);
}

/** Each outside service is wired in only when its configuration is given. */
function servicePlugins(env: Environment): Plugins {
  const plugins: Plugins = [];
  // Each platform depends on its own file. With only GOOGLE_SERVICES_JSON set this is ["android"],
  // and with neither file it is empty and the plugin is left out.
  const firebasePlatforms = [
    ...(env.GOOGLE_SERVICES_JSON ? ["android"] : []),
    ...(env.GOOGLE_SERVICE_INFO_PLIST ? ["ios"] : []),
  ];
  if (firebasePlatforms.length > 0) {
    plugins.push(["./plugins/withFirebase.js", { platforms: firebasePlatforms }]);
  }
  // Depends on the iOS file alone, so a build with only the Android file gets the plugin above but
  // not this one.
  if (env.GOOGLE_SERVICE_INFO_PLIST) {
    plugins.push([
      "./plugins/withCrashlyticsServicesFile.js",
      { servicesFile: env.GOOGLE_SERVICE_INFO_PLIST },
    ]);
  }
  if (env.AGCONNECT_SERVICES_JSON) {
    plugins.push(["./plugins/withHuawei.js", { servicesFile: env.AGCONNECT_SERVICES_JSON }]);
  }
  // The key itself goes to the plugin. The script learns only whether there is one, through
  // `extra.hasMapsKey`.
  if (env.GOOGLE_MAPS_API_KEY) {
    plugins.push(["react-native-maps", { androidGoogleMapsApiKey: env.GOOGLE_MAPS_API_KEY }]);
  }
  return plugins;
}

export function appConfig(env: Environment): ExpoConfig {
  // Only the exact text "1" makes a release. "true" or "0" gives the development configuration.
  const isRelease = env.ZARNEL_RELEASE === "1";
  // Runs before anything is put together, so an incomplete release gets an error and no
  // configuration at all.
  if (isRelease) assertReleaseSettings(env);
  // Share links lie on the API's host, and a phone hands only https links to an app.
  const linkHost = /^https:\/\/([^/:]+)/.exec(env.EXPO_PUBLIC_API_DOMAIN ?? "")?.[1];

  // `linkHost` ends before the first slash or colon, so a port never reaches the link settings
  // below. When the domain is unset or is not https it is undefined, and both the iOS associated
  // domains and the Android intent filters are left out.
  return {
    name: "zarnel",
    slug: "zarnel",
    version: "2.1.5",
    scheme: "zarnel",
    orientation: "portrait",
    userInterfaceStyle: "light",
    icon: `${ICONS}/icon.png`,
    ios: {
      bundleIdentifier: APP_ID,
      googleServicesFile: env.GOOGLE_SERVICE_INFO_PLIST,
      // Its own ciphers are common ones, for which the store asks for no papers.
      config: { usesNonExemptEncryption: false },
      associatedDomains: linkHost ? [`applinks:${linkHost}`] : undefined,
      infoPlist: {
        CFBundleLocalizations: ["en", "id"],
        UIBackgroundModes: ["remote-notification"],
        // Members link to plain http pages, and the development server speaks nothing else.
        NSAppTransportSecurity: isRelease
          ? { NSAllowsArbitraryLoadsInWebContent: true, NSAllowsArbitraryLoadsForMedia: true }
          : { NSAllowsArbitraryLoads: true },
      },
    },
    android: {
      package: APP_ID,
      googleServicesFile: env.GOOGLE_SERVICES_JSON,
      adaptiveIcon: { foregroundImage: `${ICONS}/adaptive-icon.png`, backgroundColor: BRAND_COLOR },
      permissions: ANDROID_PERMISSIONS,
      // Expo's template asks for it, for the developer's menu.
      blockedPermissions: isRelease ? ["android.permission.SYSTEM_ALERT_WINDOW"] : [],
      intentFilters: linkHost
        ? [
            {
              action: "VIEW",
              autoVerify: true,
              category: ["BROWSABLE", "DEFAULT"],
              data: [{ scheme: "https", host: linkHost, pathPrefix: "/shared" }],
            },
          ]
        : undefined,
    },
    web: { bundler: "metro", output: "single", favicon: `${ICONS}/icon.png` },
    plugins: [
      "expo-font",
      "expo-localization",
      "expo-sqlite",
      "expo-video",
      "@react-native-community/datetimepicker",
      ["expo-secure-store", { faceIDPermission: false }],
      ["expo-splash-screen", { image: `${ICONS}/splash.png`, imageWidth: 200, backgroundColor: "#FFFFFF" }],
      [
        "expo-build-properties",
        {
          android: { usesCleartextTraffic: true },
          // What needs Google's pods is linked with them. The map names React's libraries only in its subspecs.
          ios: { useFrameworks: "static", forceStaticLinking: STATIC_PODS },
        },
      ],
      "@react-native-google-signin/google-signin",
      "./plugins/withFirebasePods.js",
      "./plugins/withFirebaseDefaults.js",
      "./plugins/withLinkAfterRestart.js",
      "./plugins/withPagePermissions.js",
      "./plugins/withPickerAfterRebuild.js",
      "./plugins/withWhiteBehindJpegs.js",
      [
        "expo-notifications",
        {
          icon: `${ICONS}/notification-icon.png`,
          color: BRAND_COLOR,
          defaultChannel: NOTIFICATION_CHANNEL,
          mode: isRelease ? "production" : "development",
        },
      ],
      ["expo-camera", { cameraPermission: USAGE.camera, microphonePermission: USAGE.microphone }],
      ["expo-audio", { microphonePermission: USAGE.microphone, enableBackgroundPlayback: false }],
      [
        "expo-image-picker",
        {
          photosPermission: USAGE.photos,
          cameraPermission: USAGE.camera,
          microphonePermission: USAGE.microphone,
        },
      ],
      [
        "expo-media-library",
        { photosPermission: USAGE.photos, savePhotosPermission: USAGE.savePhotos, granularPermissions: [] },
      ],
      ["expo-contacts", { contactsPermission: USAGE.contacts }],
      ["expo-calendar", { calendarPermission: USAGE.calendar }],
      [
        "expo-location",
        {
          locationWhenInUsePermission: USAGE.location,
          locationAlwaysPermission: USAGE.location,
          // The store refuses an upload that links Apple's motion library, as this module does, without a reason.
          motionUsagePermission: USAGE.motion,
          locationAlwaysAndWhenInUsePermission: USAGE.location,
        },
      ],
      ...servicePlugins(env),
    ],
    extra: {
      hasMapsKey: Boolean(env.GOOGLE_MAPS_API_KEY),
      bugsnag: { apiKey: env.BUGSNAG_API_KEY },
    },
  };
}

/** Gradle and Xcode bundle the script with `export:embed --dev false` for every release, local ones too. */
const embedsRelease = /export:embed.* --dev false/.test(process.argv.join(" "));

/**
 * ZARNEL_RELEASE comes after the spread, so it overrides a "0" from the environment. A command
 * other than the bundling one gets the release configuration only if its environment already holds
 * "1".
 */
export default (): ExpoConfig =>
  appConfig(embedsRelease ? { ...process.env, ZARNEL_RELEASE: "1" } : process.env);
