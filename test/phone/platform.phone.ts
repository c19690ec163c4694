/*
 * Checks behaviour that differs between the two systems: opening another app's address, the codes
 * the scanner accepts, and when the keyboard bar is loaded. The tests look at the native calls,
 * the view's props or the executed files, since the screen's text would not show the difference.
 */
import { DEMO } from "../../devserver/members/demoMembers";
import { os, test } from "./phoneTest";

test("another app's address keeps its spelling", async ({ launch, expect }) => {
  const phone = await launch();
  // The capitals in the scheme are the point of this address: a version in small letters would not
  // match the recorded call.
  const data = "eZUNA://login?moduleid=p2ptransfer";
  expect(await phone.evaluate(({ linking }, url) => linking.openUrl(url), data)).toBe(true);
  // Linking.openURL would spell Android's in small letters.
  const call =
    os === "ios"
      ? { name: "Linking.openURL", parameters: [data] }
      : {
          name: "ExpoIntentLauncher.startActivity",
          parameters: ["android.intent.action.VIEW", expect.objectContaining({ data })],
        };
  expect(phone.engine.calls).toContainEqual(call);
});

test("Android's scanner reads every kind of code, that of iOS only QR codes", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  await phone.settled();
  await phone.open("QRScanner", { openFrom: 1 });
  const camera = await phone.until("the camera", () => phone.shown().find(({ type }) => /Camera/.test(type)));
  expect(camera.props.barcodeScannerSettings).toMatchObject({
    barcodeTypes: os === "ios" ? ["qr"] : expect.arrayContaining(["qr", "ean13", "code128", "pdf417"]),
  });
});

test.runIf(os === "ios")(
  "the bar above the keyboard loads with the first form, not at the start",
  async ({ launch, expect }) => {
    const phone = await launch({ as: DEMO.amira });
    await phone.settled();
    // Looks through the files the bundle has executed so far, so a module that was loaded too
    // early is noticed even if it draws nothing.
    const isLoaded = () =>
      phone.evaluate(({ executedFiles }) =>
        executedFiles().some((file) => file.includes("KeyboardToolbarLayer")),
      );
    expect(await isLoaded()).toBe(false);
    await phone.open("ChangePassword");
    await phone.settled();
    expect(await isLoaded()).toBe(true);
    // Being loaded is not enough: with a field in use, the bar's Done has to be on the screen.
    await phone.fill("Enter your old password", "typed");
    await phone.findText("Done");
  },
);
