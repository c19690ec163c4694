/*
 * Drives the running app through sign-in, restart, routes, modals, alerts and update prompts, and
 * checks where each flow leaves the member. The tests act either as a member would, by clicking
 * and typing, or through `app.evaluate`, which reaches the app's own store and services.
 * `server.control` decides what the server answers. The steps inside a test build on one another:
 * the screens, dialogs or saved state left by one step are the starting point of the next, so
 * their order matters.
 */
import type { Action } from "redux";
import { getDiscoveryModuleData } from "@/community/discovery/state/actions";
import { getLandingInfo } from "@/posts/feed/state/actions";
import { openModal } from "@/store/actions/modals";
import { setIsLoading } from "@/store/actions/overlays";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { openSignIn, signIn } from "./support/accountSteps";
import { expect, test } from "./support/journey";

/**
 * The action goes in as an argument because the callback runs inside the page and cannot see this
 * scope. `void` drops what the store returns, so nothing has to be carried back.
 */
const dispatch = (app: App, action: Action) =>
  app.evaluate(({ store }, sent) => void store.dispatch(sent), action);
const goBack = (app: App) => app.evaluate(({ NavigationService }) => NavigationService.goBack());
const spinner = (app: App) => app.page.getByRole("progressbar", { name: "Loading" });

test("a sign-in ends where the state of the account says", async ({ launch, server }) => {
  const app = await launch();
  await openSignIn(app);
  // Held before the form is sent, or the answer could arrive before the spinner is looked for.
  await server.control.hold("login");
  await signIn(app, DEMO.amira, "wrong");
  await expect(spinner(app)).toBeVisible();
  await server.control.release("login");
  await app.answerAlert("The e-mail address or password is incorrect.");
  await expect(spinner(app)).toBeHidden();

  // Each account that still waits for a confirmation is sent to its own page, and going back
  // brings up the form for the next one. The complete account comes last, since it leaves the
  // sign-in.
  await signIn(app, DEMO.awaitingSms);
  await app.expectRoute("OTPpage", { email: DEMO.awaitingSms });
  await goBack(app);
  await signIn(app, DEMO.awaitingEmail);
  await app.expectRoute("EmailActivationPage");
  await goBack(app);
  await signIn(app, DEMO.amira);
  await app.expectRoute("InitializeScreen");
});

test("a restart brings back the member and the saved lists without a server", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  // Reads counts, not contents, and takes a missing post list as 0, so that it can be asked before
  // anything has loaded.
  const remembered = () =>
    app.evaluate(({ store, AppSession }) => {
      const { landingReducer, listCommunityCategoryReducer } = store.getState();
      return {
        member: AppSession.getInstance().userEmailAddress,
        posts: landingReducer.homePostList.post?.length ?? 0,
        categories: listCommunityCategoryReducer.topCategories.length,
      };
    });
  await dispatch(app, getLandingInfo({ postList: "Y" }, true));
  await dispatch(
    app,
    getDiscoveryModuleData({
      getLandingInfoParam: { followingCommunityList: "Y" },
      listSuggestedCommunityParam: {},
      listCommunityCategoryParam: { top: true },
    }),
  );
  // An empty address or a count of 0 is falsy, so { posts: 0, categories: 4 } keeps the poll going
  // until both lists have entries.
  await expect.poll(async () => Object.values(await remembered()).every(Boolean)).toBe(true);
  const before = await remembered();
  // A filled store is not yet a saved one, and a reload too early would lose the lists. The
  // backslash is part of the searched text, because the saved quotes are escaped. The closing `[{`
  // needs at least one category: an empty `[]` does not match.
  await app.page.waitForFunction(() =>
    localStorage.getItem("app:persist:root")?.includes('topCategories\\":[{'),
  );

  // Cut off before the reload, so that what comes back can only have come from storage.
  await server.control.setReachable(false);
  await app.reload();
  await app.expectRoute("Home");
  expect(await remembered()).toEqual(before);
});

test("a bare route name finds its navigator", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  // Whether this tab is in view tells which navigator took a route: one inside the tabs, or one
  // that covers them.
  const feedTab = app.page.getByRole("tab", { name: "News Feed" }).filter({ visible: true });
  const below = () =>
    app.evaluate(({ NavigationService }) => NavigationService.getPreviousScreenName()?.name);
  const post = { postID: 1 };

  await app.open("PostDetails", post);
  await app.expectRoute("PostDetails");
  await expect(feedTab).toBeVisible();
  await goBack(app);

  // The same route name as before, but now asked for from a chat screen: it has to open on top of
  // that, without the tabs.
  await app.open("ChatLanding");
  await app.open("PostDetails", post);
  await expect(feedTab).toBeHidden();
  expect(await below()).toBe("ChatLanding");

  // Back to the route that is already open, with its parameters merged.
  await app.open("AboutAndHelp");
  // No `postID` is given here, yet { postID: 1 } and { from: "DeepLinking" } are both expected
  // afterwards. ChatLanding still lies directly below, which shows that no second copy was
  // stacked.
  await app.open("PostDetails", { from: "DeepLinking" });
  await app.expectRoute("PostDetails", { ...post, from: "DeepLinking" });
  expect(await below()).toBe("ChatLanding");

  // Asking for this route while signed in leaves the open screen where it is.
  await app.open("ForgotPassword");
  await app.expectRoute("PostDetails");

  // This one brings the tabs back into view, and going back must still find the covered post with
  // its merged parameters.
  await app.open("CommunitySettings", { cmntId: 1 });
  await app.expectRoute("CommunitySettings");
  await expect(feedTab).toBeVisible();
  await goBack(app);
  await app.expectRoute("PostDetails", { ...post, from: "DeepLinking" });

  // Also when that screen is open already, for something else.
  await app.open("CommunitySettings", { cmntId: 1 });
  // The settings of community 1 now lie further down. Opening those of community 2 must not return
  // to them, or going back would miss the home page of community 2.
  await app.open("ChatLanding");
  const home = { cmntInfo: { cmntId: 2 } };
  await app.open("CommunityHome", home);
  await app.open("CommunitySettings", { cmntId: 2 });
  await app.expectRoute("CommunitySettings", { cmntId: 2 });
  await goBack(app);
  await app.expectRoute("CommunityHome", home);
  await app.open("Home");
  await goBack(app);
  await app.expectRoute("Home");
});

test("going back stays inside the web-app container only while that is in view", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const inner = () => app.hostedScreen();
  await app.open("WebAppLanding", { initialRouteName: "DataUsage" });
  await expect.poll(inner).toBe("DataUsage");
  // The container now holds DataUsage with AboutAndHelp above it. Of the three steps back below,
  // the first only removes ChatLanding, the second moves inside the container, and the third
  // leaves it for Home.
  await app.evaluate(({ WebAppNavigationService }) => WebAppNavigationService.navigate("AboutAndHelp"));

  await app.open("ChatLanding");
  await expect.poll(inner).toBeUndefined();
  await goBack(app);
  await expect.poll(inner).toBe("AboutAndHelp");
  await goBack(app);
  await expect.poll(inner).toBe("DataUsage");
  await goBack(app);
  await app.expectRoute("Home");
});

test("modals take turns, and each tutorial starts at its first page", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const tutorial = app.page.getByRole("dialog", { name: "Tutorial" });
  const bullets = tutorial.getByRole("progressbar");
  /** Reported as a single move, as a busy phone does. */
  async function swipe() {
    // Until it has risen, it heeds no touch.
    await app.button("Close").click({ trial: true });
    await app.page.mouse.move(300, 400);
    await app.page.mouse.down();
    await app.page.mouse.move(100, 400);
    await app.page.mouse.up();
  }
  const picture = await app.evaluate(({ AppImages }) => AppImages.zr_tutorial_1.img);
  await dispatch(app, openModal("TutorialModal", { tutorialList: [picture, picture] }));
  // Sent while the first tutorial is still open, so it has to wait. The lists differ in length so
  // that `aria-valuemax` tells which one is showing.
  await dispatch(app, openModal("TutorialModal", { tutorialList: [picture, picture, picture] }));

  await expect(bullets).toHaveAttribute("aria-valuemax", "2");
  await swipe();
  await expect(bullets).toHaveAttribute("aria-valuenow", "2");
  // A swipe on the last page, 2 of 2, ends the first tutorial. The next must start at 1 of 3; a
  // page number carried over would read 2.
  await swipe();
  await expect(bullets).toHaveAttribute("aria-valuemax", "3");
  await expect(bullets).toHaveAttribute("aria-valuenow", "1");
  await app.screenshot("tutorial");
  await app.button("Close").click();
  await expect(tutorial).toBeHidden();
});

test("an alert shows above the loader, and its action can raise the next one", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  // The loader stays on until both alerts have been answered, so each answer has to get through
  // above it.
  await dispatch(app, setIsLoading(true, "40 %"));
  await expect(app.text("40 %")).toBeVisible();
  await app.evaluate(({ alerts }) =>
    alerts.showMultiOptionAlert({
      message: "Keep the draft?",
      optionsList: [
        { text: "Keep" },
        { text: "Discard", style: "destructive", onPress: () => alerts.showAlert("Discarded") },
        { text: "Cancel" },
      ],
    }),
  );
  await app.answerAlert("Keep the draft?", "Discard");
  await app.answerAlert("Discarded");
  await dispatch(app, setIsLoading(false));
  await expect(app.page.getByRole("alertdialog")).toBeHidden();
});

test("the root shows an update prompt and the offline banner over any screen", async ({ launch, server }) => {
  // Set before the launch, so that the app finds the offer when it starts.
  await server.control.setUpgradeOption("O");
  const app = await launch({ as: DEMO.amira });
  await expect(app.button("Update")).toBeVisible();
  await app.screenshot("update-prompt");
  await app.button("May be later").click();
  await expect(app.button("Update")).toBeHidden();

  const banner = app.text("Please check your internet connection.");
  await app.setNetwork("offline");
  await expect(banner).toBeVisible();
  await app.setNetwork("wifi");
  await expect(banner).toBeHidden();
});

test("an update is offered above a dialog, and after one whose screen was closed", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const reason = app.field(/^Let the admins know/);
  // An option changed while the app is running is picked up on its return to the foreground, so
  // each change is made before this call.
  async function returnToApp() {
    await app.setAppState("background");
    await app.setAppState("active");
  }
  await app.open("MarketPlaceItemDetails", { itemId: 3 });
  await app.button("More").click();
  await app.button(/^Report/).click();
  await reason.fill("Stolen");
  await server.control.setUpgradeOption("O");
  await returnToApp();
  // Putting off the update must uncover the dialog beneath with its text intact.
  await app.button("May be later").click();
  await expect(reason).toHaveValue("Stolen");

  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  // A count of 0 is stricter than being hidden: the field has to be gone from the page before the
  // next offer is made.
  await expect(reason).toHaveCount(0);
  await server.control.setUpgradeOption("Y");
  await returnToApp();
  await expect(app.button("Update")).toBeVisible();
});

test.describe("when the session ends", () => {
  async function signOut(app: App) {
    await app.evaluate(({ logout }) => logout.navigateToLoginAsRootView());
    await app.expectRoute("Login");
  }
  async function openItemMenu(app: App) {
    await app.open("MarketPlaceItemDetails", { itemId: 3 });
    await app.button("More").click();
    await expect(app.button(/^Report/)).toBeVisible();
  }
  // Hidden dialogs are counted too, so a count of 0 means that none was left behind out of sight.
  const dialogs = (app: App) => app.page.getByRole("dialog", { includeHidden: true });

  test("an open menu goes with its screen", async ({ launch }) => {
    const app = await launch({ as: DEMO.amira });
    await openItemMenu(app);
    await signOut(app);
    await expect(dialogs(app)).toHaveCount(0);
  });

  test("a reason dialog stays until its member lets go of it", async ({ launch, server }) => {
    const app = await launch({ as: DEMO.amira });
    await openItemMenu(app);
    await app.button(/^Report/).click();
    await app.field(/^Let the admins know/).fill("Stolen");
    // Ended only after the form is filled, so that sending is what runs into it.
    await server.control.expireSessions(DEMO.amira);
    await app.button("Send to Admins").click();
    await app.answerAlert(/session/i);
    await app.answerAlert("discard the changes", "Cancel");
    await expect(app.field(/^Let the admins know/)).toHaveValue("Stolen");
    // Cancelling keeps the text but does not renew the session, so the second attempt meets the
    // same two questions, and this time "Leave" leads to Login.
    await app.button("Send to Admins").click();
    await app.answerAlert(/session/i);
    await app.answerAlert("discard the changes", "Leave");
    await app.expectRoute("Login");
    await expect(dialogs(app)).toHaveCount(0);
  });

  test("a forced update's prompt stays", async ({ launch, server }) => {
    await server.control.setUpgradeOption("Y");
    const app = await launch({ as: DEMO.amira });
    await expect(app.button("Update")).toBeVisible();
    await signOut(app);
    // Gives the sign-out time to finish, so that a prompt taken down late would be noticed.
    await app.settled();
    await expect(app.button("Update")).toBeVisible();
  });
});
