/*
 * Follows members through the account screens in a browser, from the first start and signing up to
 * signing in, activation and interests. Each test launches its own app and works it through
 * visible fields and buttons, then checks the outcome on screen, in the server's state or in the
 * requests it received. Codes and links are taken from what the server last sent, so a step must
 * have caused the sending before a helper reads it. Faults are set up on `server.control` just
 * before the click that should meet them.
 */
import { CATEGORY, COMMUNITY } from "../devserver/community/demoCommunities";
import { findMember } from "../devserver/core/members";
import { DEMO, DEMO_PASSWORD } from "../devserver/members/demoMembers";
import { SHARED_NUMBER } from "../devserver/members/seed";
import { THEME } from "../devserver/members/themes";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "./support/App";
import { followMailedLink, lastSent, openSignIn, signIn } from "./support/accountSteps";
import { demoPicture } from "./support/demoPicture";
import { expect, test } from "./support/journey";

/**
 * Must not belong to a member at the start: the tests sign this address up and then look it up in
 * the server's state to see what was saved.
 */
const NEWCOMER = "yara@example.com";
const PASSWORD = "typed-secret";
const NUMBER_IN_USE = "This mobile number is already linked to another account.";

/**
 * Only visible controls count, so that one of the same name on a covered screen doesn't make the
 * match ambiguous.
 */
const control = (app: App, role: "checkbox" | "radio" | "progressbar", name: string) =>
  app.page.getByRole(role, { name, exact: true }).filter({ visible: true });
/**
 * The body of the latest request of that name, or undefined if there was none.
 */
const lastBody = async (server: DevServer, name: string) =>
  (await server.control.requests(name)).at(-1)?.body;
/**
 * Compares the whole list of root routes, so a sign-in or onboarding screen left underneath fails
 * the check even when Landing is in front. It polls because the routes change some time after the
 * last click.
 */
const expectLanding = (app: App) =>
  expect
    .poll(() =>
      app.evaluate(({ navigationRef }) =>
        navigationRef.current?.getRootState()?.routes.map(({ name }) => name),
      ),
    )
    .toEqual(["Landing"]);

/** Restarts with the splash's three seconds stretched, so that a busy machine cannot miss it. */
async function reloadIntoSplash(app: App) {
  // Runs ahead of the page's own scripts on every load from here on. Only a delay of exactly 3000
  // is stretched, to 60000, and other timers keep theirs. The braces keep `set` out of the page's
  // global scope.
  await app.page.addInitScript(
    "{ const set = setTimeout; window.setTimeout = (run, ms, ...rest) => set(run, ms === 3000 ? 60000 : ms, ...rest); }",
  );
  await app.reload();
}

/**
 * Stops right after "Next", where a free number leads on to the password and a number in use
 * brings up an alert. The default is typed without its country code and comes back as
 * +60198887777.
 */
async function beginSignUp(app: App, number = "198887777") {
  await openSignIn(app);
  await app.button("Sign Up Now").click();
  await app.field("Enter your email address").fill(NEWCOMER);
  await app.field("Phone number").fill(number);
  await app.button("Next").click();
}

/**
 * Tries a password that is too short first, to see that the button stays disabled. The button then
 * decides whether a code or a mailed link proves the account.
 */
async function createPassword(app: App, button: "Sign Up via OTP" | "Sign up via Email") {
  await app.field("Enter your password").fill("short");
  await expect(app.button(button)).toBeDisabled();
  await app.field("Enter your password").fill(PASSWORD);
  await app.button(button).click();
}

async function enterCode(app: App, server: DevServer) {
  // `lastSent` is read at the moment of the call. Waiting for the field first makes sure that the
  // app has reached the code step, so that no earlier message is taken for the code.
  await app.field("Enter your OTP").waitFor();
  await app.field("Enter your OTP").fill(lastSent(server).code);
  await app.button("Verify").click();
}

test("a new install passes the slides and signs in, and later starts show the theme until Skip", async ({
  launch,
}) => {
  const app = await launch();
  // The slides must come in this order, as each heading is awaited before "Next" leads on from it.
  for (const title of [/birds of your/, /Closer the knit/, /Do more/]) {
    await expect(app.page.getByRole("heading", { name: title })).toBeVisible();
    await app.button("Next").click();
  }
  await expect(app.button("Skip")).toBeHidden();
  await app.button("Get Started").click();

  await app.button("Sign In").click();
  await app.answerAlert("Please fill up all mandatory fields");
  await signIn(app, DEMO.dewi, "wrong");
  await app.answerAlert("The e-mail address or password is incorrect.");
  await signIn(app, DEMO.dewi);
  await app.expectRoute("InitializeScreen");
  await expectLanding(app);

  await reloadIntoSplash(app);
  await expect(app.page.getByRole("img", { name: "Welcome screen" })).toBeVisible();
  await app.button("Skip").click();
  await expectLanding(app);
  // The stored state is JSON inside JSON, so its quotes are escaped and the text to look for is
  // `skip\":true`. Waiting for it keeps the reload from overtaking the write.
  await expect
    .poll(() => app.page.evaluate(() => localStorage.getItem("app:persist:root")))
    .toContain('skip\\":true');
  await app.reload();
  // The stretched timer still applies to this load, so a splash would stand for a minute. Its
  // absence comes from the stored skip and not from a splash that has already run out.
  expect((await app.route())?.name).not.toBe("SplashScreen");
});

test("a theme's bottom page runs its scripts, out of reach of the app's storage", async ({ launch }) => {
  // These values together lead to the file written below: theme 9, version 1 and `bottom.html`
  // give `SplashScreen/9/1_bottom.html`. If one of them changes, the path has to change with it.
  const app = await launch({
    stored: {
      zr_is_custom_splash: "Y",
      themeId: 9,
      themeVersionId: 1,
      splashImageNewBottomMedia: "bottom.html",
    },
  });
  await app.evaluate(
    ({ files }, html) => files.writeBase64("/documents/zarnel/SplashScreen/9/1_bottom.html", btoa(html)),
    '<body><script>try { parent.localStorage.length; document.write("open") } catch { document.write("locked") }</script>',
  );
  await reloadIntoSplash(app);
  // "locked" proves two things at once: the script ran, and reaching for the parent's storage
  // threw. "open" would mean that the page could read it, and no text at all that scripts are off.
  await expect(app.page.getByTitle("Welcome screen").contentFrame().getByText("locked")).toBeVisible();
});

test("signing up by OTP saves name, avatar, theme, interests and follows", async ({ launch, server }) => {
  const app = await launch();
  await beginSignUp(app);
  await app.expectRoute("NewPassword");
  await expect(control(app, "progressbar", "Step")).toBeVisible();
  // An address and a number alone create no account. The member comes into being only when the
  // password is sent.
  expect(findMember(server.state, NEWCOMER)).toBeUndefined();
  await createPassword(app, "Sign Up via OTP");
  await expect(app.text("OTP has been sent to +60198887777")).toBeVisible();
  await enterCode(app, server);

  await app.field("Your display name*").fill("Yara Aziz");
  await expect(control(app, "radio", "zarnel")).toBeChecked();
  await app.button("Select Avatar").click();
  await app.pickFile(await demoPicture(server), () => app.button("Photo Library").click());
  await app.button("Done").click();
  await control(app, "radio", "Lakeside Neighbours").click();
  // The first "Next" fails and the second succeeds with nothing typed again, so the name, avatar
  // and theme must survive the refusal.
  await server.control.failNext("saveSetting", "Not saved.");
  await app.button("Next").click();
  await app.answerAlert("Not saved.");
  await app.button("Next").click();

  await control(app, "checkbox", "Arts").click();
  await control(app, "checkbox", "Music").click();
  await app.button("Next").click();
  // The title and its button share no label, so this climbs from the title to the nearest ancestor
  // that contains a button. `[1]` counts from the inside outwards.
  const follow = (title: string) =>
    app.page.getByText(title).locator("xpath=ancestor::*[.//button][1]").getByRole("button").click();
  await follow("Golden Hour Photo Walks");
  await follow("Riverside Choir");
  // A private community only takes requests. That is why the choir is expected among the join
  // requests further down and the photo walks among the memberships.
  await app.answerAlert("is a private community", "Request to Follow");
  await app.answerAlert("Follow request has been sent.");
  await expect(app.text("Pending")).toBeVisible();
  await app.button("Launch zarnel").click();
  await expectLanding(app);

  expect(findMember(server.state, NEWCOMER)).toMatchObject({
    name: "Yara Aziz",
    avatar: expect.stringMatching(/\.jpg$/),
    themeId: THEME.lakeside,
    interestCategoryIds: [CATEGORY.arts, CATEGORY.music],
  });
  // Reduces a list to the newcomer's community ids, so that both lists can be compared in one go
  // and any extra entry fails.
  const hers = (entries: { email: string; cmntId: number }[]) =>
    entries.filter(({ email }) => email === NEWCOMER).map(({ cmntId }) => cmntId);
  expect([hers(server.state.memberships), hers(server.state.joinRequests)]).toEqual([
    [COMMUNITY.photoWalks],
    [COMMUNITY.pending],
  ]);
  expect(await app.evaluate(({ AppSession }) => AppSession.getInstance().themeColor)).toBe("#0F766E");
  // Looks through everything in local storage, not just one key, as the password must not be kept
  // anywhere in it.
  expect(await app.page.evaluate(() => JSON.stringify(localStorage))).not.toContain(PASSWORD);
});

test("signing up by e-mail waits for the link, and a university's theme for its address", async ({
  launch,
  server,
}) => {
  const app = await launch();
  await beginSignUp(app);
  await createPassword(app, "Sign up via Email");
  await expect(app.text(`An email has been sent to ${NEWCOMER}`)).toBeVisible();
  // Pressed before the link is followed, to see that the server's refusal keeps the member on this
  // step.
  await app.button("Verify").click();
  await expect(app.text("Please verify your account first.")).toBeVisible();
  await followMailedLink(server);
  await app.button("Verify").click();

  await app.field("Your display name*").fill("Yara");
  await control(app, "radio", "Meranti University").click();
  await app.button("Next").click();
  await app.field("you@meranti.example").fill("yara@meranti.example");
  await app.button("Request Activation").click();
  await app.button("Continue").click();
  await app.answerAlert("Please follow the link in the e-mail first.");
  // This is the second mail, which went to the university address. The first link proved the
  // account and this one proves the right to the theme.
  await followMailedLink(server);
  // Set up before "Continue", because the interests are fetched on the way to the next step.
  await server.control.failNextWithStatus("getUserCommunityInterestSetting", 500);
  await app.button("Continue").click();

  // With no interests to show, the step can still be skipped.
  await app.button("Skip this step").click();
  await app.expectRoute("InitializeScreen");
  expect(findMember(server.state, NEWCOMER)).toMatchObject({ name: "Yara", themeId: THEME.university });
});

test("onboarding hands control back to a signed-in caller", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await app.evaluate(({ NavigationService }, cmntId) => {
    // Defined inside the page, since `onGoBack` is a function and couldn't be passed in from the
    // test. Only the community's id comes from outside.
    NavigationService.navigate("OnBoardingScreen", {
      title: "Onboarding",
      mySetting: { cmntId },
      backToPreviousPageAfterDone: true,
      onGoBack() {
        // The title is a trace that the test can read from outside. The error thrown after it
        // checks that a failing caller doesn't keep the member from reaching Landing.
        document.title = "called back";
        throw new Error("The caller's own fault.");
      },
    });
  }, COMMUNITY.university);
  await app.field("Please input your email").fill("amira@meranti.example");
  await app.button("Request Activation").click();
  await expect(app.text("We have sent an activation link to amira@meranti.example.")).toBeVisible();
  await followMailedLink(server);
  await app.button("Continue").click();
  await expectLanding(app);
  await expect(app.page).toHaveTitle("called back");
});

for (const proof of ["OTP", "Login"]) {
  // Takes the same start twice and proves the number either by a code or by the password of an
  // account that has it. Cancelling first shows that the question comes again with the next
  // attempt.
  test(`a number in use is proven via ${proof}`, async ({ launch, server }) => {
    const app = await launch();
    await beginSignUp(app, SHARED_NUMBER);
    await app.answerAlert(NUMBER_IN_USE, "Cancel");
    await app.button("Next").click();
    await app.answerAlert(NUMBER_IN_USE, `Verify via ${proof}`);
    await expect(app.text("priya@example.com")).toBeVisible();

    if (proof === "OTP") await enterCode(app, server);
    else {
      await app.field("Email").fill("hafiz@example.com");
      await app.field("Your Password").fill("not his");
      await app.button("Verify").click();
      // A wrong password must leave the form usable, as the right one is then typed into the same
      // field.
      await app.answerAlert("The e-mail address or password is incorrect.");
      await app.field("Your Password").fill(DEMO_PASSWORD);
      await app.button("Verify").click();
    }
    await createPassword(app, "Sign Up via OTP");
    await app.expectRoute("OTPpage");
    expect(await lastBody(server, "register")).toMatchObject({ csrfToken: expect.any(String) });
    // The number stays with its earlier account and is now the newcomer's as well, so numbers need
    // not be unique among members.
    expect(findMember(server.state, NEWCOMER)?.mobileNumber).toBe(SHARED_NUMBER);
  });
}

test("Google signs in a known account, and a new one once its number is proven", async ({
  launch,
  server,
}) => {
  // Google's chooser stands in a frame of its own, so its buttons are looked up inside that frame.
  // "Cancel" is one of them and goes through the same helper.
  async function choose(app: App, account: string) {
    await app.button("Sign in with Google").click();
    await app.page
      .getByTitle("Choose a Google account")
      .contentFrame()
      .getByRole("button", { name: account })
      .click();
  }
  const known = await launch();
  await openSignIn(known);
  await choose(known, "Cancel");
  await expect(known.text("SIGN_IN_CANCELLED")).toBeVisible();
  await choose(known, DEMO.amira);
  await known.expectRoute("InitializeScreen");

  // A second launch, because the first app is signed in by now and would not show the sign-in
  // screen.
  const app = await launch();
  await openSignIn(app);
  await choose(app, "hana@example.com");
  await app.field("Mobile number").fill(SHARED_NUMBER);
  await app.button("Submit").click();
  // The confirmation is still empty here, which counts as a mismatch. Only with both fields alike
  // does the app get as far as finding the number in use.
  await app.answerAlert("Mobile number did not match");
  await app.field("Confirm mobile number").fill(SHARED_NUMBER);
  await app.button("Submit").click();
  await app.answerAlert(NUMBER_IN_USE, "Verify via OTP");
  await enterCode(app, server);
  await app.expectRoute("InitializeScreen");
  expect(findMember(server.state, "hana@example.com")?.mobileNumber).toBe(SHARED_NUMBER);
});

test("an inactive account is led to its activation, and a forgotten password back to sign-in", async ({
  launch,
  server,
}) => {
  const app = await launch({ os: "ios" });
  await openSignIn(app);
  // The launch as iOS is what hides the Google button, which other tests press without naming a
  // system.
  await expect(app.button("Sign in with Google")).toBeHidden();
  await app.button("Forgot your password?").click();
  await app.field("Enter your email address").fill(DEMO.ben);
  await app.button("Submit").click();
  await app.answerAlert("We have sent you a link");

  await signIn(app, DEMO.awaitingEmail);
  await expect(app.text(`An email has been sent to ${DEMO.awaitingEmail}`)).toBeVisible();
  await app.button("Back").click();
  await signIn(app, DEMO.awaitingSms);
  // A new code is requested before one is entered, so `enterCode` has to use the latest message
  // and not the one from sign-up.
  await app.button("Request Again").click();
  await expect(app.text("OTP is sent, please check your sms, thank you.")).toBeVisible();
  await enterCode(app, server);
  await app.expectRoute("PersonaliseAcc");
});

test("the one-page form registers only once both confirmations match", async ({ launch }) => {
  const app = await launch();
  await openSignIn(app);
  await app.open("SignUp");
  await app.field("Enter your email address").fill(NEWCOMER);
  await app.field("Retype to confirm email address").fill(NEWCOMER);
  await app.field("Phone number").fill("198887777");
  // The address is already confirmed, so the password's confirmation alone holds "Next" back. Once
  // it matches, the button works.
  await app.field("Confirm your password").fill("mistyped");
  await app.field("Enter your password").fill(PASSWORD);
  await expect(app.button("Next")).toBeDisabled();
  await app.field("Confirm your password").fill(PASSWORD);
  await app.button("Next").click();
  await app.expectRoute("OTPpage", { title: "Sign Up", email: NEWCOMER });
});

test("interests are saved, and leaving asks before it discards them", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.noah });
  await app.open("CustomiseInterest");
  await control(app, "checkbox", "Food").click();
  await app.button("Back").click();
  await app.answerAlert("discard the changes?", "Leave");
  // The button belongs to the interests screen, so its disappearance shows that the screen has
  // closed.
  await expect(app.button("SAVE")).toBeHidden();

  await app.open("CustomiseInterest");
  // Waits until the interests have loaded, so that saving finds an unchanged list and not an
  // unfinished one.
  await control(app, "checkbox", "Food").waitFor();
  await app.button("SAVE").click();
  await expect(app.button("SAVE")).toBeHidden();
  // Saving without a change closes the screen but sends nothing. The empty list also shows that
  // the discarded choice of Food never reached the server.
  expect(await server.control.requests("editUserCommunityInterestSetting")).toEqual([]);

  await app.open("CustomiseInterest");
  await control(app, "checkbox", "Sports").click();
  await app.button("SAVE").click();
  await expect(app.button("SAVE")).toBeHidden();
  // Sports alone: had the discarded Food been kept somewhere, it would have been saved along with
  // it.
  expect(findMember(server.state, DEMO.noah)?.interestCategoryIds).toEqual([CATEGORY.sports]);
  expect(await app.evaluate(({ store }) => store.getState().isCmntInterestConfiguredReducer.status)).toBe(
    true,
  );
});
