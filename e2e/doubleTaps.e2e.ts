/*
 * Checks that two quick taps, or two presses of the back key, count as one where they open or
 * leave a screen or send a form, and as two where the screen stays as it is. Taps are dispatched
 * inside the page, because the time at which a tap was made and the time at which it arrives have
 * to be set apart. The outcome is read from the navigation state or from the number of requests
 * the server received.
 */
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

/**
 * Presses the button that has this label at the moment, and at most 90 ms later again. The second tap reaches the app
 * after `delay`: 0 is the same frame, and a busy phone hands it over long after it was made.
 */
const pressTwice = (app: App, label: string, delay: number) =>
  app.page.evaluate(
    async ({ label, delay }) => {
      // The time stamp tells when the tap was made. A constructed event would carry the time of
      // its creation, so the value is overridden.
      const press = (timeStamp: number) => {
        const click = new MouseEvent("click", { bubbles: true, cancelable: true });
        Object.defineProperty(click, "timeStamp", { value: timeStamp });
        // The button is looked up anew for each press: after the first tap the label may belong to
        // another button, on another screen, or to none, and then nothing is pressed. Hidden
        // screens are skipped.
        [...document.querySelectorAll<HTMLElement>("button, [role=link]")]
          .filter((button) => button.checkVisibility())
          .find((button) => (button.ariaLabel ?? button.textContent) === label)
          ?.dispatchEvent(click);
      };
      const start = performance.now();
      press(start);
      // With a delay of 0 nothing is awaited, so both taps run in one go and the app cannot draw
      // in between.
      if (delay > 0) await new Promise((resolve) => setTimeout(resolve, delay));
      // With a delay of 900 the second tap arrives after 900 ms but is stamped 90 ms after the
      // first, so only the stamp gives it away as a double tap. With 0 and 90 the stamp is simply
      // the delay.
      press(start + Math.min(delay, 90));
    },
    { label, delay },
  );

async function fillCommunityForm(app: App) {
  await app.open("CreateCommunity", { getType: "create", userProfile: {} });
  for (const label of ["Name your community*", "Write a description about your community", "Search tags"])
    await app.field(label).fill("Kites");
}

for (const delay of [0, 90, 900])
  test(`two quick taps open or leave one screen, if the second comes after ${delay} ms`, async ({
    launch,
  }) => {
    const app = await launch({ as: DEMO.amira });
    const screens = () =>
      app.evaluate(({ navigationRef }) => {
        // The first root route holds the stack of screens. Its names are undefined as long as that
        // stack has no state yet.
        const landing = navigationRef.current?.getRootState()?.routes[0];
        return landing?.state?.routes.map(({ name }) => name);
      });
    await app.open("Profile");
    await app.open("OwnCommunityList");
    await app.text("Lakeside Neighbours").waitFor();
    const before = await screens();

    await pressTwice(app, "Lakeside Neighbours", delay);
    await app.expectRoute("CommunityHome");
    // Comparing the whole stack shows a second copy of the screen, which the name of the current
    // route would hide.
    expect(await screens()).toEqual([...(before ?? []), "CommunityHome"]);

    // The way in has to be finished, or the taps on "Back" could be taken for part of it.
    await app.settled();
    await pressTwice(app, "Back", delay);
    await app.expectRoute("OwnCommunityList");
    // A single tap must still work after the double one, and Profile is reached only if that one
    // left exactly one screen.
    await app.button("Back").click();
    await app.expectRoute("Profile");
  });

test("the back key leaves one screen of a hosted app when it is pressed twice", async ({ launch }) => {
  const app = await launch({ as: DEMO.assistant });
  await app.open("WEBAPP", { initialRouteName: "PebloProfileScreen" });
  await expect.poll(() => app.hostedScreen()).toBe("PebloProfileScreen");
  // Builds a stack of three: PebloProfileScreen, Profile, OwnCommunityList. Each double press
  // below must take off one, so Profile shows first and then PebloProfileScreen.
  for (const name of ["Profile", "OwnCommunityList"] as const) {
    await app.evaluate(
      ({ WebAppNavigationService }, screen) => WebAppNavigationService.navigate(screen),
      name,
    );
    await expect.poll(() => app.hostedScreen()).toBe(name);
  }
  await app.settled();
  for (const expected of ["Profile", "PebloProfileScreen"]) {
    // Together, or a busy machine would hand over the second as a press of its own.
    await Promise.all([app.page.keyboard.press("Escape"), app.page.keyboard.press("Escape")]);
    await app.settled();
    expect(await app.hostedScreen()).toBe(expected);
  }
});

test("a form is sent once, however often it is tapped until the alert has answered", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  await fillCommunityForm(app);
  // The place is noted beforehand because the loop clicks on the spot itself, whatever lies there
  // by then. Clicking the button by its locator would wait until it can be pressed, and so would
  // not test impatient taps.
  const save = await app.button("Save").boundingBox();

  await pressTwice(app, "Save", 0);
  const alert = app.page.getByRole("alertdialog");
  while (!(await alert.isVisible())) await app.page.mouse.click((save?.x ?? 0) + 10, (save?.y ?? 0) + 10);
  await app.answerAlert("Kites is created successfully");
  expect(await server.control.requests("addChatCommunity")).toHaveLength(1);
});

test("a form closes once it was sent, also when another alert keeps its outcome from showing", async ({
  launch,
  server: { control },
}) => {
  const app = await launch({ as: DEMO.amira });
  await fillCommunityForm(app);
  // The answer is held until another alert is on the screen, so the form's own outcome finds the
  // place taken. The form must close all the same.
  await control.hold("addChatCommunity");
  await app.button("Save").click();
  await expect.poll(async () => (await control.requests("addChatCommunity")).length).toBe(1);
  await app.evaluate(({ alerts }) => alerts.showAlert("Something else"));
  await control.release("addChatCommunity");
  await app.expectRoute("Home");
  // The alert that was there first is still waiting for its answer.
  await app.answerAlert("Something else");
});

test("taps that leave the screen as it is all count", async ({ launch, server }) => {
  const app = await launch({ as: DEMO.amira });
  await app.open("PostDetails", { postID: 1 });
  await app.button("Like").waitFor();
  await pressTwice(app, "Like", 0);
  // The first tap likes the post and the second takes that back, so one request of each kind
  // proves that both counted. The second is awaited, after which the first needs no polling.
  await expect.poll(async () => (await server.control.requests("unLikePostCommunity")).length).toBe(1);
  expect(await server.control.requests("likePost")).toHaveLength(1);
});
