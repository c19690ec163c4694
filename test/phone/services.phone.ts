/*
 * Exercises features that lean on native services: maps, the clipboard, sharing, scanning,
 * cropping, swiping and signing in. Several tests just walk the path, and the launch fixture fails
 * them if a problem is left on the phone.
 */
import { DEMO } from "../../devserver/members/demoMembers";
import { ROUTE_VISITS } from "../../e2e/support/routeVisits";
import { ancestry } from "./driver/View";
import { os, test } from "./phoneTest";

// Without its key, Android's map is our own.
for (const hasServices of [true, false])
  test(`a place is marked ${hasServices ? "with" : "without"} the services' keys`, async ({ launch }) => {
    const phone = await launch({ as: DEMO.amira, hasServices });
    await phone.settled();
    await phone.open("CreatePostV2");
    await phone.choose("Add a location", "Done");
    await phone.find("button", "Location");
  });

test("the app copies, shares and scans a picture", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira });
  await phone.settled();
  await ROUTE_VISITS.Profile.open(phone);
  await phone.choose("Copy", "Share my referral code");
  // Checking the native call proves that the text left the app, which a message on the screen
  // would not.
  expect(phone.engine.calls.map(({ name }) => name)).toContain("ExpoClipboard.setStringAsync");
  await phone.open("QRScanner", { openFrom: 1 });
  await phone.press("Scan From Gallery");
  // The picture from the gallery holds no QR code, so this message shows that the scan ran to its
  // end.
  await phone.findText("No QR code found.");
  await phone.settled();
});

test("a picked logo is cropped", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira });
  await phone.settled();
  await ROUTE_VISITS.CreateCommunity.open(phone);
  await phone.choose("Add a Photo", "Photo Library", "Done");
  const logo = await phone.find("button", "Add a Photo");
  // The picture must sit inside the button itself and come from a file. Another picture elsewhere
  // on the screen doesn't count.
  await phone.until("the cropped picture", () =>
    phone
      .shown()
      .some((view) => ancestry(view).includes(logo) && /file:/.test(JSON.stringify(view.props.source))),
  );
});

test("a gallery is swiped", async ({ launch }) => {
  const phone = await launch({ as: DEMO.amira });
  await ROUTE_VISITS.PostDetails.open(phone);
  await phone.settled();
  await phone.swipeLeft(await phone.find("button", "Photo 1"));
  // The counter moves to the second of three pictures, so the swipe was taken as a swipe and not
  // as a touch.
  await phone.findText("2/3");
});

test.runIf(os === "android")("a member signs in with Google", async ({ launch }) => {
  const phone = await launch({ hasServices: true });
  await phone.openSignInStack();
  await phone.choose("Sign in with Google");
});
