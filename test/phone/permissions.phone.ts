/*
 * Covers what the app does when a permission is refused, explained, interrupted or granted in
 * part. The refusal test walks through the ASKING entries on one phone, answers the alerts and
 * requires that no spinner stays. The Android tests script the answers to the app's explanations
 * through launch options, which are used up in order. Calls recorded by the engine show whether
 * the system itself was asked.
 */
import { DEMO } from "../../devserver/members/demoMembers";
import { ROUTE_VISITS } from "../../e2e/support/routeVisits";
import { newStorage } from "./driver/Engine";
import type { Phone } from "./driver/Phone";
import { ancestry, isReachable, roleOf } from "./driver/View";
import { os, test } from "./phoneTest";

/** What asks for a permission. */
const ASKING: [route: keyof typeof ROUTE_VISITS, ...buttons: string[]][] = [
  ["QRScanner"],
  ["AddSirentaContact"],
  ["ChatContactList"],
  ["Profile", "Select Avatar", "Camera"],
  ["CreatePostV2", "Add a location"],
  ["GroupTalkChatView", "Attach", "Camera"],
  ["GroupTalkChatView", "Hold to record"],
  ["Profile", "Select Avatar", "Photo Library"],
];

/** Presses the last button of each alert that comes up. */
async function answerAlerts(phone: Phone) {
  // One answer can bring up the next alert, so the views are read afresh after each touch. The
  // loop ends when no reachable button is left inside an alert dialog.
  for (;;) {
    const choices = phone
      .shown()
      .filter((view) => roleOf(view) === "button" && isReachable(view))
      .filter((view) => ancestry(view).some((around) => roleOf(around) === "alertdialog"));
    // With several buttons in view the last one in drawing order is touched, for example OK after
    // Cancel.
    const last = choices.at(-1);
    if (!last) return;
    await phone.touch(last);
    await phone.settled();
  }
}

test("a permission that is refused for good ends well wherever it is asked for", async ({
  launch,
  expect,
}) => {
  const phone = await launch({ as: DEMO.amira, refuses: true });
  await phone.settled();
  // The start can raise alerts of its own. They are answered before the navigation state is saved,
  // so that the first entry begins without them.
  await answerAlerts(phone);
  const start = await phone.evaluate(({ navigationRef }) => navigationRef.current?.getRootState());
  for (const [route, ...buttons] of ASKING) {
    await ROUTE_VISITS[route].open(phone);
    await phone.settled();
    // On a busy machine, what the last screen had to say may come only now.
    await answerAlerts(phone);
    await phone.choose(...buttons);
    await answerAlerts(phone);
    // Hidden spinners don't count, as a covered screen may still hold one.
    const isWaiting = () =>
      phone.shown().some((view) => /ActivityIndicator|ProgressBar/.test(view.type) && isReachable(view));
    await phone.until(`an end of the spinner after ${route}: ${buttons}`, () => !isWaiting());
    expect.soft(phone.takeProblems(), `${route}: ${buttons}`).toEqual([]);
    await phone.evaluate(({ closeOverlay }) => closeOverlay());
    await phone.evaluate(({ navigationRef }, state) => navigationRef.current?.resetRoot(state), start);
  }
});

test.runIf(os === "android")(
  "Android asks only a member who has agreed to it",
  async ({ launch, expect }) => {
    // The start uses up the first answer, which leaves the other four for the four camera requests
    // below.
    const forContacts = "dismissed";
    const phone = await launch({
      explanations: [forContacts, "buttonNegative", "buttonNeutral", "dismissed", "buttonPositive"],
    });
    await phone.settled();
    // Pairs the app's answer with the number of times the system has been asked for the camera
    // since the launch.
    const request = async () => [
      await phone.evaluate(({ permissions }) =>
        permissions.request("camera", { title: "Camera", message: "Why", buttonPositive: "OK" }),
      ),
      phone.engine.calls.filter(({ parameters }) => parameters[0] === "android.permission.CAMERA").length,
    ];
    // Negative, neutral and dismissed each count as a refusal, and the count of 0 shows that the
    // system's own question was not spent on them. The fourth answer agrees, so the count rises to
    // 1.
    for (const _ of [1, 2, 3]) expect(await request()).toEqual(["denied", 0]);
    expect(await request()).toEqual(["granted", 1]);
  },
);

test.runIf(os === "android")(
  "an explanation waits for the member's return from another app",
  async ({ launch, expect }) => {
    const forContacts = "dismissed";
    const phone = await launch({ explanations: [forContacts, "buttonPositive", "left", "buttonPositive"] });
    await phone.settled();
    const status = await phone.evaluate(async ({ leaveApp, permissions }) => {
      const why = { title: "Camera", message: "Why", buttonPositive: "OK" };
      // Both calls start without waiting for each other, so the camera is requested while the app
      // is being left. Neither the absence nor the answer "left" may count as a refusal, as both
      // permissions have to end as granted.
      const [, camera] = await Promise.all([leaveApp(500), permissions.request("camera", why)]);
      return [camera, await permissions.request("microphone", why)];
    });
    expect(status).toEqual(["granted", "granted"]);
  },
);

test("a location report asks nothing of a member who has switched the location off", async ({
  launch,
  server,
  expect,
}) => {
  const storage = newStorage();
  // These values have to be in the storage before the launch, because the app reads them from
  // there as if an earlier run had stored them.
  storage.values.set("GPS_PERMISSION", "Y").set("GPS_PERMISSION_INTERVAL", "60");
  const phone = await launch({ as: DEMO.amira, storage, isLocationOff: true });
  const report = await phone.until("the report", async () => (await server.control.packets(102))[0]);
  // The report is still sent, with 0 for both coordinates, and the location settings are not
  // called up for it.
  expect(report.packet).toMatchObject({ Latitude: 0, Longitude: 0 });
  expect(phone.engine.calls.filter(({ name }) => name === "location settings")).toEqual([]);
});

test.runIf(os === "android")("an approximate position is enough", async ({ launch, expect }) => {
  const phone = await launch({ as: DEMO.amira, allowsOnlyApproximate: true });
  await phone.settled();
  await phone.open("CreatePostV2");
  await phone.choose("Add a location", "Done");
  await phone.find("button", "Location");
  expect(phone.engine.calls.filter(({ name }) => name === "permission")).toEqual([]);
});
