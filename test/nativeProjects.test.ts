import { mkdtempSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import { generateNativeProjects } from "../scripts/lib/phoneBuilds.mjs";

/** Removed with the run's other files. */
const newFolder = () => mkdtempSync(join(process.env.ZARNEL_TEST_FILES ?? "", "native-"));

function given(files: Record<string, string>): Record<string, string> {
  const folder = newFolder();
  return Object.fromEntries(
    Object.entries(files).map(([variable, text]) => {
      writeFileSync(join(folder, variable), text);
      return [variable, join(folder, variable)];
    }),
  );
}

const firebaseForAndroid = given({ GOOGLE_SERVICES_JSON: "{}" });
const firebaseForIos = given({
  GOOGLE_SERVICE_INFO_PLIST: "<plist><dict><key>REVERSED_CLIENT_ID</key><string>id</string></dict></plist>",
});
const huawei = given({ AGCONNECT_SERVICES_JSON: "{}" });

test.for([
  { system: "Android", env: { ...firebaseForAndroid, ...huawei }, onAndroid: true },
  { system: "iOS", env: firebaseForIos, onAndroid: false },
])("Firebase can be set up for $system alone", { timeout: 300_000 }, async ({ env, onAndroid }) => {
  const folder = newFolder();
  expect(await generateNativeProjects(folder, env)).toMatchObject({ ok: true });

  const read = (file: string) => readFileSync(join(folder, file), "utf8");
  const gradle = read("android/build.gradle");
  expect(gradle.includes("com.google.gms:google-services")).toBe(onAndroid);
  expect(read("ios/zarnel/AppDelegate.swift").includes("FirebaseApp.configure()")).toBe(!onAndroid);

  const [beforeTargets] = read("ios/Podfile").split(/^target /m);
  expect(beforeTargets).toContain("$RNFirebaseDisableSPM = true");
  expect(JSON.parse(read("ios/Podfile.properties.json"))).toMatchObject({ "ios.useFrameworks": "static" });

  if (!env.AGCONNECT_SERVICES_JSON) return;
  const source = (module: string, file: string) =>
    read(`node_modules/${module}/android/src/main/java/${file}`);
  expect(
    source("react-native-webview", "com/reactnativecommunity/webview/RNCWebChromeClient.java"),
  ).toContain("request.deny()");
  const picker = source("expo-image-picker", "expo/modules/imagepicker/ImagePickerModule.kt");
  for (const closed of [
    /RegisterActivityContracts \{\n +isPickerOpen = false/,
    /launchPicker\(.*\)\n +isPickerOpen = false/,
  ])
    expect(picker).toMatch(closed);
  expect(gradle).toMatch(/com\.android\.tools\.build:gradle:\d/);
  for (const module of ["availability", "location", "push"])
    expect(read(`node_modules/@hmscore/react-native-hms-${module}/android/build.gradle`)).not.toMatch(
      /jcenter|compileSdkVersion \d/,
    );
});
