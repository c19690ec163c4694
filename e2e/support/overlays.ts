/*
 * Describes each kind of overlay as data: how to bring it up, how to recognise it and, where the
 * app owns it, how to get past it. Nothing runs on import. A journey launches with an entry's
 * `launch`, calls `prepareStart` before the start or `open` after it, and then looks for `shows`.
 * As the table's key type includes the app's `ModalName`, a modal added to the app fails to
 * type-check until it has an entry here.
 */
import type { Locator } from "@playwright/test";
import { type ModalName, openModal } from "@/store/actions/modals";
import { DEMO } from "../../devserver/members/demoMembers";
import { POST } from "../../devserver/posts/demoPosts";
import type { DevServer } from "../../devserver/startDevServer";
import type { App } from "./App";
import { openTalk } from "./chatSteps";
import { demoPicture } from "./demoPicture";
import { expect } from "./journey";
import type { LaunchOptions } from "./launchApp";
import { tokenIsBuilt } from "./tokenIsBuilt";

/** What lies above the screens and takes no turns in the modal queue. */
type OutOfTurn =
  | "action sheet"
  | "dialog"
  | "update prompt"
  | "picture under way"
  | "photo editor"
  | "sheet of a screen"
  | "picture viewer"
  | "scanner of a tab's page"
  | "alert"
  | "spinner";

/**
 * An entry gives either `prepareStart` or `open`, depending on whether the start or a running app
 * brings the overlay up.
 */
export interface OverlayVisit {
  launch?: LaunchOptions;
  /** The start itself brings it up, once the server has been told to. */
  prepareStart?(server: DevServer): Promise<unknown>;
  /** Brings it up in an app that runs. */
  open?(app: App, server: DevServer): Promise<unknown>;
  /** Something that only this overlay shows. */
  shows(app: App): Locator;
  /** Field → text, for what must not be lost. */
  typed?: Record<string, string>;
  /** How a member gets past one that belongs to the app. Any other goes and comes with its screen. */
  finish?(app: App, server: DevServer): Promise<unknown>;
  outlastsSession?: boolean;
  /** What arrives, and word of the session's end, wait for it. */
  delaysNews?: boolean;
  isOverOnceCovered?: boolean;
}

/**
 * Typed into both fields of `ForceChangePWModal`, which have to agree.
 */
const PASSWORD = "Lakeside42";
/**
 * Shared by `picture under way` and `spinner`, whose signs look the same to a locator. Only the
 * way they are opened tells them apart.
 */
const SPINNER = { name: "Loading" };

/**
 * Each press brings up the next choice, so they can't run side by side. The last one asks for a
 * file, so the caller must be listening for the file chooser before calling this.
 */
async function pickPhotoForTalk(app: App) {
  for (const choice of ["Attach", "Photo & Video Library", "Choose Photo from library..."])
    await press(choice)(app);
}
/**
 * Takes the label first and the app later, so that `press("Close")` can serve as a `finish` as it
 * stands.
 */
const press = (label: string | RegExp) => (app: App) => app.button(label).click();

async function openConsole(
  app: App,
  server: DevServer,
  within: "NavigationService" | "WebAppNavigationService",
) {
  // Sent as a string, because a function evaluated in the page could not see `within` or `server`
  // from here.
  await app.page.evaluate(
    `window.journey.${within}.navigate("WebViewScreen", { url: "${server.origin}/apps/console" })`,
  );
  // Other web pages may still be mounted under this one, so the newest is taken as the last in the
  // document.
  const page = app.page.locator('iframe[title="Web page"]').last().contentFrame();
  await tokenIsBuilt(app);
  await page.getByRole("button", { name: "Authorise" }).click();
  // Waiting for the answer here means that a caller can use the returned page at once.
  await expect(page.getByText("103: 1")).toBeVisible();
  return page;
}

/** Also a hidden one, which would go on reading codes. */
const qrCamera = (app: App) => app.page.getByTestId("qr-camera");

/** Every kind of view that is drawn above the screens, each with a way to bring it up. */
export const OVERLAYS: Record<ModalName | OutOfTurn, OverlayVisit> = {
  PickerListModal: {
    open: async (app) => {
      await app.open("MarketPlace");
      await press("Category: All Categories")(app);
    },
    // The search text `Boo` is part of `Books`, so this sign still matches the search after
    // typing.
    shows: (app) => app.text("Books"),
    typed: { Search: "Boo" },
  },
  LocationMarkerModal: {
    open: async (app) => {
      await app.open("CreatePostV2");
      await press("Add a location")(app);
    },
    // Without `exact`, a label that merely contains the word would match too.
    shows: (app) => app.page.getByLabel("Marker", { exact: true }).filter({ visible: true }),
  },
  IOSQRScanModal: {
    launch: { os: "ios" },
    open: async (app, server) => {
      await openConsole(app, server, "NavigationService");
      // The action is made here and passed as an argument, since the callback runs in the page and
      // can't reach this module's imports. `void` keeps the result of the dispatch from being sent
      // back.
      await app.evaluate(({ store }, action) => void store.dispatch(action), openModal("IOSQRScanModal"));
    },
    shows: qrCamera,
    isOverOnceCovered: true,
  },
  TransparentWebModal: {
    open: async (_, server) => {
      // The packet goes over the chat connection, so it would reach nobody if it were sent before
      // the app has connected.
      await expect.poll(() => server.control.isChatConnected(DEMO.amira)).toBe(true);
      await server.control.sendPacket(DEMO.amira, {
        ProtocolType: 24,
        URL: `${server.origin}/apps/console/more`,
      });
    },
    shows: (app) => app.page.locator('iframe[title="Web page"]').filter({ visible: true }),
    finish: async (app) => {
      // A screen that has only just come, also under this, keeps the key to itself.
      await app.settled();
      // Dispatched on the app's own body, because a real key press goes to whatever has the focus,
      // which may be inside the iframe.
      await app.page.locator("body").dispatchEvent("keydown", { key: "Escape" });
    },
  },
  TutorialModal: {
    launch: { stored: { TUTORIAL_SHOWED: undefined } },
    // The server needs no telling, but the entry must still say that the start brings this up. The
    // cause is in `launch`: `undefined` makes `launchApp` leave out the key that a signed-in start
    // would otherwise have stored.
    prepareStart: async () => {},
    shows: (app) => app.page.getByRole("dialog", { name: "Tutorial" }),
    finish: press("Close"),
  },
  TnCBoxModal: {
    launch: { as: DEMO.mustAcceptTerms },
    // Nothing to prepare, as the member named in `launch` is what calls for it. The same goes for
    // the two entries below.
    prepareStart: async () => {},
    shows: (app) => app.text("I agree to the new Terms & Conditions."),
    finish: async (app) => {
      await app.page.getByRole("checkbox").click();
      await press("Continue")(app);
    },
  },
  ForceDisplayNameModal: {
    launch: { as: DEMO.mustChooseName },
    prepareStart: async () => {},
    shows: (app) => app.text("Create Your Display Name"),
    typed: { "Display name": "Nadia" },
    finish: press("Create"),
  },
  ForceChangePWModal: {
    launch: { as: DEMO.mustChangePassword },
    prepareStart: async () => {},
    shows: (app) => app.text("Create Your New Password"),
    typed: { "Enter your new password": PASSWORD, "Confirm new password": PASSWORD },
    finish: press("Create"),
  },

  "action sheet": {
    open: async (app) => {
      await app.open("MarketPlaceItemDetails", { itemId: 3 });
      await press("More")(app);
    },
    shows: (app) => app.button(/^Report/),
  },
  dialog: {
    // Goes through the same action sheet as the entry above and one press further.
    open: async (app) => {
      await app.open("MarketPlaceItemDetails", { itemId: 3 });
      await press("More")(app);
      await press(/^Report/)(app);
    },
    shows: (app) => app.button("Send to Admins"),
    typed: {
      "Let the admins know what's wrong with this item. No one else will know your identity in this report.":
        "Stolen",
    },
  },
  "update prompt": {
    prepareStart: (server) => server.control.setUpgradeOption("O"),
    shows: (app) => app.button("Update"),
    finish: press("May be later"),
    outlastsSession: true,
  },
  "picture under way": {
    open: async (app) => {
      await openTalk(app);
      // The chooser is awaited but never given a file, so the pick stays under way and its spinner
      // stays up. The wait has to begin before the presses, or the event could be missed.
      await Promise.all([app.page.waitForEvent("filechooser"), pickPhotoForTalk(app)]);
    },
    shows: (app) => app.page.getByRole("progressbar", SPINNER).filter({ visible: true }),
  },
  "photo editor": {
    open: async (app, server) => {
      await openTalk(app);
      // Here a file is really handed over, which takes the app on to its editor. The picture is
      // ready before the first press, so the chooser is not kept waiting for it.
      await app.pickFile(await demoPicture(server), () => pickPhotoForTalk(app));
    },
    shows: (app) => app.button("Done"),
  },
  "sheet of a screen": {
    open: async (app) => {
      await app.open("PostDetails", { postID: POST.article });
      await press(/^View \d+ likes$/)(app);
    },
    shows: (app) => app.text(/people liked\.$/),
  },
  "picture viewer": {
    open: async (app) => {
      await app.open("PostDetails", { postID: POST.photos });
      await app.settled();
      // The post has several photos, and a click on a locator that matches more than one fails.
      await app
        .button(/^Photo/)
        .first()
        .click();
    },
    shows: (app) => app.page.getByRole("dialog", { name: "Photo" }).filter({ visible: true }),
  },
  "scanner of a tab's page": {
    launch: { as: DEMO.assistant },
    open: async (app, server) => {
      await app.open("WEBAPP", { initialRouteName: "PebloProfileScreen" });
      // The hosted app has its own navigation, which must have reached its first screen before
      // `openConsole` navigates within it.
      await expect.poll(() => app.hostedScreen()).toBe("PebloProfileScreen");
      const page = await openConsole(app, server, "WebAppNavigationService");
      await page.getByLabel("Command").fill("6");
      await page.getByRole("button", { name: "Send" }).click();
    },
    shows: qrCamera,
  },
  alert: {
    open: (app) => app.evaluate(({ alerts }) => alerts.showAlert("First things first")),
    shows: (app) => app.text("First things first"),
    finish: press("OK"),
    delaysNews: true,
  },
  spinner: {
    open: async (app, server) => {
      // Held before the request is sent, so that the answer can't slip through and take the
      // spinner away again.
      await server.control.hold("searchOtherCmnt");
      // `void` matters: if the promise were returned, `evaluate` would wait for an answer that
      // comes only once `finish` releases it, and `open` would never end.
      await app.evaluate(
        ({ requestUnderOverlay }) => void requestUnderOverlay("searchOtherCmnt", { startIdx: 0 }),
      );
    },
    shows: (app) => app.page.getByRole("progressbar", SPINNER).filter({ visible: true }),
    // It is the server that ends this one: the answer goes out, the request completes and the
    // spinner goes with it.
    finish: (_, server) => server.control.release("searchOtherCmnt"),
  },
};
