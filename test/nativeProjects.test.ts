/*
 * Generates the Android and iOS projects in temporary folders and checks the resulting files for
 * the settings and source edits that the app relies on. The first test runs once for each system,
 * with service files for that system alone, and expects Firebase in that system's project and not
 * in the other's. The second runs the source-editing plugin on a tiny made-up module, to see how
 * repeated, changed and refused edits behave.
 */
import { existsSync, mkdirSync, mkdtempSync, readFileSync, writeFileSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import { type ConfigPlugin, compileModsAsync } from "expo/config-plugins";
import { expect, test } from "vitest";
import { generateNativeProjects } from "../scripts/lib/phoneBuilds.mjs";

/** Removed with the run's other files. */
const newFolder = () => mkdtempSync(join(process.env.ZARNEL_TEST_FILES ?? "", "native-"));

/**
 * Writes each text to a file named after its variable and returns the variables with the paths as
 * values, ready to be passed on as an environment.
 */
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
  // Each row gets a folder of its own, so files generated for one system can't satisfy the checks
  // of the other.
  const folder = newFolder();
  expect(await generateNativeProjects(folder, env)).toMatchObject({ ok: true });

  const read = (file: string) => readFileSync(join(folder, file), "utf8");
  const gradle = read("android/build.gradle");
  expect(gradle.includes("com.google.gms:google-services")).toBe(onAndroid);
  const activity = read("android/app/src/main/java/com/qmt/zarnel/community/MainActivity.kt");
  for (const condition of ["!wasInFront", "savedInstanceState != null || isFromHistory"])
    expect(activity).toContain(`if (${condition}) setIntent(`);
  expect(read("ios/zarnel/AppDelegate.swift").includes("FirebaseApp.configure()")).toBe(!onAndroid);

  // Splitting at the lines that begin with "target" leaves the part ahead of the first one, so the
  // setting counts only if it stands before all targets.
  const [beforeTargets] = read("ios/Podfile").split(/^target /m);
  expect(beforeTargets).toContain("$RNFirebaseDisableSPM = true");
  expect(JSON.parse(read("ios/Podfile.properties.json"))).toMatchObject({ "ios.useFrameworks": "static" });

  // The iOS row ends here, as its environment has no such file. What follows looks at edited
  // packages in the generated folder's node_modules.
  if (!env.AGCONNECT_SERVICES_JSON) return;
  const source = (module: string, file: string) =>
    read(`node_modules/${module}/android/src/main/java/${file}`);
  expect(
    source("react-native-webview", "com/reactnativecommunity/webview/RNCWebChromeClient.java"),
  ).toContain("request.deny()");
  const picker = source("expo-image-picker", "expo/modules/imagepicker/ImagePickerModule.kt");
  // The flag has to be cleared on the very next line in both places. A match further down would
  // not count.
  for (const closed of [
    /RegisterActivityContracts \{\n +isPickerOpen = false/,
    /launchPicker\(.*\)\n +isPickerOpen = false/,
  ])
    expect(picker).toMatch(closed);
  expect(picker).toContain("withContext(Dispatchers.IO) { mediaHandler.readExtras(");
  expect(
    source("expo-image-manipulator", "expo/modules/imagemanipulator/ImageManipulatorModule.kt"),
  ).toContain("Color.WHITE");
  expect(gradle).toMatch(/com\.android\.tools\.build:gradle:\d/);
  for (const module of ["availability", "location", "push"])
    expect(read(`node_modules/@hmscore/react-native-hms-${module}/android/build.gradle`)).not.toMatch(
      /jcenter|compileSdkVersion \d/,
    );
  // Gradle stops a build that lacks one of these.
  const files = [
    ...read("android/app/build.gradle").matchAll(/findProject\(':(.*?)'\)\?\.file\('(.*?)'\)/g),
  ].map(([, project = "", file]) => `${project.replace(/^hmscore_/, "@hmscore/")}/android/${file}`);
  expect(files).toHaveLength(7);
  expect(files.filter((file) => !existsSync(join(folder, "node_modules", file)))).toEqual([]);
});

const editSource: ConfigPlugin<object> = createRequire(import.meta.url)("../plugins/editSource.js");

test("a corrected edit of a module takes the place of the old one", async () => {
  const projectRoot = newFolder();
  const write = (file: string, text: string) => {
    mkdirSync(join(projectRoot, file, ".."), { recursive: true });
    writeFileSync(join(projectRoot, file), text);
  };
  write("android/app/build.gradle", "");
  write("node_modules/a/package.json", "{}");
  write("node_modules/a/android/A.java", "one { }");
  // In a replacement "$&" stands for the text that was found, so "{" becomes "{ two" and "one { }"
  // becomes "one { two }".
  const prebuild = (replacement: string) =>
    compileModsAsync(
      editSource({ name: "", slug: "" }, { module: "a", source: "A.java", edits: [["{", replacement]] }),
      { projectRoot, platforms: ["android"] },
    );
  const source = () => readFileSync(join(projectRoot, "node_modules/a/android/A.java"), "utf8");

  // Run twice, as an edit applied to its own result would give "one { two two }".
  for (const _ of ["first", "again"]) await prebuild("$& two");
  expect(source()).toBe("one { two }");
  // The new edit has to start from the unedited text, or "two" would still be there.
  await prebuild("$& three");
  expect(source()).toBe("one { three }");
  // Once the copy beside the source holds other text, even an edit that worked a moment ago has to
  // be refused.
  write("node_modules/a/android/A.java.installed", "another version");
  await expect(prebuild("$& three")).rejects.toThrow("has changed");
});
