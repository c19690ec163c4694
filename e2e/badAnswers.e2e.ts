/*
 * Rewrites the web server's answers on their way to the page, then walks the app through its
 * screens and checks that none reports an error. The rewriting comes from a function that turns a
 * parsed answer into JSON text: one spoils single fields by seeded dice, the other takes the lists
 * away. Both keep a counter from one answer to the next, so what a field meets depends on the
 * order in which answers arrive. The last test needs no server for its breakage: it passes values
 * that cannot be drawn and follows the ways out.
 */
import type { Request } from "@playwright/test";
import fc from "fast-check";
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { EVENT } from "../devserver/events/demoEvents";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import { runs } from "../test/fuzz/mutations";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

const cmntId = COMMUNITY.lakeside;
const cmnt = { cmntId, role: "Owner" } as const;

/** The screens that draw what the web server answers. */
const SCREENS: ((app: App) => Promise<void>)[] = [
  (app) => app.open("PostDetails", { postID: POST.article, cmntID: cmntId }),
  (app) => app.open("PostDetails", { postID: POST.photos, cmntID: cmntId }),
  (app) => app.open("HomePostList", { title: "My Post" }),
  (app) => app.open("PostListing", { isDraftPost: true, postStatus: "V" }),
  (app) => app.open("CommunityHome", { cmntInfo: { cmntId } }),
  (app) => app.open("Community", { cmnt }),
  (app) => app.open("CommunityActivity", { cmntId }),
  (app) => app.open("CommunitySettings", { cmntId }),
  (app) => app.open("SubCommunity", { community: cmnt }),
  (app) => app.open("CommunitiesPreferences"),
  (app) => app.open("CustomiseInterest"),
  (app) => app.open("DiscoveryCommunity"),
  (app) => app.open("DiscoverAllCommunity"),
  (app) => app.open("DiscoverCategoryListing"),
  (app) => app.open("DiscoverManageCommunity"),
  (app) => app.open("TrendingCmntListing"),
  (app) => app.open("OwnCommunityList"),
  (app) => app.open("EventList", { title: "Events" }),
  (app) => app.open("Event", { cmnt }),
  (app) => app.open("EventDetails", { eventId: EVENT.picnic }),
  (app) => app.open("MarketPlace", { backButton: true }),
  (app) => app.open("MarketPlaceItemDetails", { itemId: "1" }),
  (app) => app.open("BusinessCard"),
  (app) => app.open("MyQRScreen"),
  (app) => app.open("BackupRestoreDB"),
  (app) => app.open("AboutAndHelp"),
  (app) => app.open("Profile"),
  (app) => app.open("Notifications"),
  (app) => app.open("Menu"),
];

/** What a careless server may send instead. */
function ofOtherType(value: unknown) {
  // Strings turn into a number, objects and lists into "none", and what is left into its own text,
  // so 5 becomes "5" and true becomes "true". A null counts as an object here and becomes "none"
  // too.
  if (typeof value === "string") return 2027;
  return typeof value === "object" ? "none" : String(value);
}

/** Makes about one field in `rarity` missing, null or of another type, at any depth. The verdict stays. */
function spoiling(seed: number, rarity: number) {
  // Throws run from 0 to 3 * rarity - 1 and three of them spoil, which makes one in `rarity`: for
  // 4 that is 0, 1 and 2 out of twelve. Without `unbiased`, fast-check favours small numbers and
  // would spoil far more.
  const dice = fc.sample(fc.nat(3 * rarity - 1), { seed, numRuns: 9_973, unbiased: true });
  // Shared by all answers of a test, so the same call made twice meets different throws. Past the
  // last throw the row starts again.
  let thrown = 0;
  return (answer: unknown) =>
    JSON.stringify(answer, function (this: unknown, name, value: unknown) {
      // The root has the empty name and must stay an object. Items of a list are passed over
      // without a throw, but the fields inside them are still visited, and a list that is itself a
      // field can be spoilt. `this` is the holder of the field, which an arrow function would not
      // receive.
      if (name === "" || name === "responseCode" || Array.isArray(this)) return value;
      const die = dice[thrown++ % dice.length];
      // JSON leaves a field out when the replacer returns undefined.
      if (die === 0) return undefined;
      if (die === 1) return null;
      return die === 2 ? ofOtherType(value) : value;
    });
}

/** Leaves out every list, or makes it null or empty, each in its turn. */
function withoutLists() {
  // Counts lists across all answers: the first is left out, the second null, the third empty, the
  // fourth left out again. Lists nested in a replaced one are not visited and take no turn.
  let count = 0;
  return (answer: unknown) =>
    JSON.stringify(answer, (_name, value: unknown) =>
      Array.isArray(value) ? [undefined, null, []][count++ % 3] : value,
    );
}

/** Opens every screen while `change` rewrites the answers. `look` is called on each. */
async function openAll(app: App, change: (answer: unknown) => string, look: (screen: string) => unknown) {
  const changed = new Set<string>();
  const underWay = new Set<Request>();
  await app.page.route("**/chat/api/**", async (route) => {
    // Noted before the first await, so that a call counts as open from the moment it is caught.
    underWay.add(route.request());
    const response = await route.fetch();
    // Answers that report a failure pass unchanged; the rest keep their status and headers and get
    // a new body.
    await route.fulfill(response.ok() ? { response, body: change(await response.json()) } : { response });
    changed.add(route.request().url());
    underWay.delete(route.request());
  });
  /** An answer may set off further calls, so two looks in a row must find none. */
  async function settled() {
    for (let look = 0; look < 2; look++) {
      // Resolves after the next frame has been handled, which gives the page time to draw an
      // answer and to start the calls that follow from it.
      await app.page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn))));
      await expect.poll(() => underWay.size, { intervals: [20] }).toBe(0);
    }
  }

  // The app was launched on good answers, before the route existed. Starting it again puts its
  // first calls through `change` as well.
  await app.reload();
  await settled();
  for (const open of SCREENS) {
    await open(app);
    await settled();
    // The message is the source text of the opener, such as (app) => app.open("Menu"), so a
    // failure names its screen.
    expect(app.errors, String(open)).toEqual([]);
    await look(String(open));
  }
  // Without this the test would also pass if the route matched nothing. Addresses are counted
  // once, however often they are called.
  expect(changed.size).toBeGreaterThan(15);
  await app.page.unrouteAll({ behavior: "ignoreErrors" });
}

const { seed: firstSeed, numRuns } = runs(2);

for (let run = 0; run < numRuns; run++) {
  // Even runs spoil one field in 4, odd ones one in 12. Two runs from seed 100 give 100 with 4 and
  // 101 with 12. The rarity follows the run's position, not its seed, so repeating a case takes
  // both numbers from the title.
  const [seed, rarity] = [firstSeed + run, run % 2 === 0 ? 4 : 12];

  test(`no screen breaks on answers with one bad field in ${rarity} (seed ${seed})`, async ({ launch }) => {
    test.slow();
    await openAll(await launch({ as: DEMO.amira }), spoiling(seed, rarity), () => {});
  });
}

test("no screen takes a good answer without its lists for a failure", async ({ launch }) => {
  test.slow();
  const app = await launch({ as: DEMO.amira });
  // A soft expectation lets the walk go on, so one run lists all screens that fail. `count` does
  // not wait, which is enough because `look` is called once the screen has settled.
  await openAll(app, withoutLists(), async (screen) =>
    // Also behind an alert that a record is gone.
    expect.soft(await app.text("Try Again").count(), screen).toBe(0),
  );
});

test("a screen that throws while it is drawn says so, and can be left or tried again", async ({ launch }) => {
  const app = await launch({ as: DEMO.amira });
  const notice = app.text("Encounter error, please try again later.");
  // The title is an object where text is drawn. As the script is a string, the type checker does
  // not look into it.
  const openBroken = () =>
    app.page.evaluate('window.journey.NavigationService.navigate("EventList", { title: { no: "text" } })');

  await openBroken();
  await expect(notice).toBeVisible();
  await app.button("Back").click();
  await expect(app.page.getByRole("article").first()).toBeVisible();

  await openBroken();
  await expect(notice).toBeVisible();
  // New params alone do not bring the screen back: the notice stays until Try Again, which then
  // draws it with the good title.
  await app.open("EventList", { title: "Coming up" });
  await app.button("Try Again").click();
  await expect(app.text("Coming up")).toBeVisible();

  // A dialog is drawn above the navigators, outside every screen.
  await app.evaluate(({ store }) => {
    store.dispatch({ type: "CUSTOMVIEW_MODAL", cvm: { isShowing: true, customViews: { no: "view" } } });
  });
  await app.button("Try Again").click();
  await expect(app.page.getByRole("article").first()).toBeVisible();
  // Two broken screens and one broken dialog make three errors. `splice` empties the list while
  // handing them over.
  expect(app.errors.splice(0)).toHaveLength(3);
});
