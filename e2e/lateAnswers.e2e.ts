// What a member has just done stays, whatever answer was on its way before, and shows wherever the record does.
import type { Locator } from "@playwright/test";
import type { RouteArguments, RouteName } from "@/navigation/routeParams";
import { ScannerOpenFrom } from "@/qr/ScannerOpenFrom";
import { COMMUNITY, communityUuid } from "../devserver/community/demoCommunities";
import { EVENT } from "../devserver/events/demoEvents";
import { DEMO } from "../devserver/members/demoMembers";
import { notify } from "../devserver/notifications/notifications";
import { POST } from "../devserver/posts/demoPosts";
import { sampleCodes } from "../devserver/qr/sampleCodes";
import type { DevServer } from "../devserver/startDevServer";
import type { App } from "./support/App";
import { chooseOnComment, comments } from "./support/commentSteps";
import type { Handle } from "./support/inPage/handle";
import { expect, test } from "./support/journey";
import { scanPicture } from "./support/scanPicture";
import { IDS, prepareWrites } from "./support/writes";

/**
 * One row of the table below: a screen, the request it repeats, a control to press and the sign
 * that the press worked. The test goes through them in that order while the repeated request is
 * held back.
 */
interface Change {
  /** The screen on which the member makes it. */
  on: [name: RouteName, params?: object];
  /** What that screen asks for whenever it comes to the front. */
  reload: string;
  /** Opens a further screen from there, which asks for the same. */
  leadsOn?(app: App): Locator;
  /** The control that makes it. */
  press(app: App): Locator;
  /** What shows it, here and on the other screens. */
  shows(app: App): Locator;
  /**
   * Visited after the late answer has come in. `shows` is asked again on each, so it must find the
   * record there too, not just on the screen of the change.
   */
  alsoOn?: [name: RouteName, params?: object][];
}

const lakeside = { cmntInfo: { cmntId: COMMUNITY.lakeside } };
/**
 * Takes the last visible match, so that a hidden copy of the same card on another screen is not
 * the one pressed or checked.
 */
const card = ({ page }: App, hasText: string) =>
  page.getByRole("article").filter({ hasText, visible: true }).last();
/**
 * `exact` matters here: names otherwise match as parts and without regard to case, so "Like" would
 * also find "Unlike", and the state before and after the press could not be told apart.
 */
const ladder = (name: string) => (app: App) =>
  card(app, "Does anyone have a ladder").getByRole("button", { name, exact: true });
const picnic = (app: App) => card(app, "Picnic by the lake");
const button = (name: string) => (app: App) => app.button(name).first();

/**
 * The keys name the test steps. All rows run in one app as one member, so a change made by an
 * earlier row is still in force for the later ones.
 */
const CHANGES: Record<string, Change> = {
  "a like in a community's feed": {
    on: ["CommunityHome", lakeside],
    reload: "listCommunityPost",
    press: ladder("Like"),
    shows: ladder("Unlike"),
    alsoOn: [["PostDetails", { postID: POST.plain }], ["Home"]],
  },
  "a bookmark": {
    on: ["Home"],
    reload: "listCommunityPost",
    // The bookmark is made on the opened post, while the request held back is the one that the
    // feed sent on coming to the front.
    leadsOn: (app) => app.text("Our first harvest: 42 kilos"),
    press: button("Add to favourites"),
    shows: button("Remove from favourites"),
    alsoOn: [["PostDetails", { postID: POST.article }]],
  },
  "a like of an event": {
    on: ["EventDetails", { eventId: EVENT.cleanUp }],
    reload: "retrieveEventComment",
    press: button("Like"),
    shows: button("Unlike"),
  },
  "an answer to an event": {
    on: ["EventList", { title: "Events" }],
    reload: "listEvent",
    press: (app) => picnic(app).getByRole("switch"),
    // The switch answers for the member, and the card's wording is checked instead of the switch
    // itself, since the wording is what a reader of the list goes by.
    shows: (app) => picnic(app).getByText("Not Going", { exact: true }),
  },
  "a new member's community": {
    on: ["CommunityHome", { cmntInfo: { cmntId: COMMUNITY.photoWalks } }],
    reload: "searchOtherCmnt",
    press: button("Join Community"),
    shows: button("Write Post"),
  },
};

/**
 * The tables hold params as plain objects, so the cast is needed to call `open`. It also means the
 * compiler does not match a row's params to its screen; a wrong row shows up when the test runs.
 */
const open = (app: App, [name, params]: Change["on"]) =>
  app.open(name, ...([params] as RouteArguments<typeof name>));

test("what a member does outlasts the answers that were on their way", async ({ launch, server }) => {
  test.slow();
  const app = await launch({ as: DEMO.amira });
  for (const [change, { on, reload, leadsOn, press, shows, alsoOn = [] }] of Object.entries(CHANGES))
    await test.step(change, async () => {
      await open(app, on);
      await app.settled();
      // Another screen goes on top so that going back brings the first one to the front, which
      // makes it ask again. The hold is set between the two, after the first load has settled, so
      // it catches the repeated request and not the original.
      await open(app, ["AboutAndHelp"]);
      await server.control.holdAnswers(reload);
      await app.evaluate(({ NavigationService }) => NavigationService.goBack());
      // Without `leadsOn` the whole chain is skipped, the click included, and the change is made
      // on the first screen.
      await leadsOn?.(app).click();
      // The reload has to be under way before the press. Otherwise it might be asked for
      // afterwards, and its answer would already contain the change.
      await expect.poll(() => server.control.countHeld(reload), change).toBe(1);
      await press(app).click();
      // Seen while the reload is still held, so the screen shows the change without waiting for
      // that answer. The same check after the release proves that the older answer did not undo
      // it.
      await expect(shows(app)).toBeVisible();
      await server.control.release(reload);
      await app.settled();
      await expect(shows(app), change).toBeVisible();
      for (const other of alsoOn) {
        await open(app, other);
        await app.settled();
        await expect(shows(app), `${change}, ${other[0]}`).toBeVisible();
      }
    });
});

/**
 * One thing to delete, with the screens that list it and two requests: `reload`, which the front
 * list repeats, and `operation`, the deletion itself, which is held back.
 */
interface Removal {
  /** The lists that it leaves, most of them empty, and what the last one asks for whenever it comes to the front. */
  from: [name: RouteName, params?: object, tab?: string][];
  reload: string;
  row: string;
  operation: string;
  /** Runs in the page, and ends before the server has answered. */
  remove(handle: Handle, ids: typeof IDS): void;
}

const REMOVALS: Record<string, Removal> = {
  "an item for sale": {
    from: [
      ["MarketPlace", { backButton: true }],
      ["Profile", { isNormalScreen: true }, "Market"],
    ],
    reload: "listMarketItem",
    row: "City bicycle",
    operation: "deleteMarketItem",
    // `void` drops the promise. The deletion is held until the test releases it, so a callback
    // that waited for it would block the very step that comes before the release.
    remove: ({ writes }, { ITEM }) => void writes.deleteMarketItem(ITEM),
  },
  "a business card": {
    from: [["BusinessCard", {}]],
    reload: "listBusinessCard",
    row: "Amira",
    operation: "deleteBusinessCard",
    remove: ({ writes }, { CARD }) => void writes.deleteBusinessCard(CARD),
  },
  "a favourite": {
    from: [["HomeFavPostList", { title: "Favourite Post", isFavourite: true }]],
    reload: "getFavouritePost",
    row: "Welcome to Lakeside Neighbours",
    operation: "removeFavouritePost",
    // `POST` here is the one inside the ids passed in, not the import of the same name, which the
    // page could not reach. The other `remove` functions take their ids the same way.
    remove: ({ writes }, { POST }) => void writes.setPostFavourite({ postId: POST.pinned }, false),
  },
  "a favourite in one community": {
    from: [["CommunityActivity", lakeside, "Favourite"]],
    reload: "getFavouritePost",
    row: "Does anyone have a ladder",
    operation: "removeFavouritePost",
    remove: ({ writes }, { POST }) => void writes.setPostFavourite({ postId: POST.plain }, false),
  },
  "a community": {
    from: [
      ["SubCommunity", { community: { cmntId: COMMUNITY.garden } }],
      ["OwnCommunityList"],
      ["DiscoverManageCommunity"],
    ],
    reload: "listFollowingCommunity",
    row: "Seed Swap",
    operation: "deleteChatCommunity",
    remove: ({ writes }, { COMMUNITY }) => void writes.deleteCommunities([COMMUNITY.seedSwap]),
  },
};

test("what a member removes leaves its lists, though the server then leaves them out", async ({
  launch,
  server,
}) => {
  test.slow();
  prepareWrites(server);
  const { state } = server;
  // Each list is cut down to what will be deleted, so that removing it leaves several screens with
  // nothing to show, a case a list may handle apart from a shorter one.
  state.marketItems = state.marketItems.filter(({ itemId }) => itemId === IDS.ITEM);
  state.businessCards = state.businessCards.filter(({ card }) => card.id === IDS.CARD);
  // Drops Amira's memberships except the one in the community to be deleted. Those of other
  // members stay, whatever community they are for.
  state.memberships = state.memberships.filter(
    ({ email, cmntId }) => email !== DEMO.amira || cmntId === COMMUNITY.seedSwap,
  );
  // Two favourites, because two rows each remove one: first the pinned post, then the plain one.
  // The literal makes a fresh array per member, so they don't share one.
  for (const member of state.members) member.favouritePostIds = [POST.pinned, POST.plain];
  server.dialect.set(1, false);
  const app = await launch({ as: DEMO.amira });
  for (const [thing, { from, reload, row, operation, remove }] of Object.entries(REMOVALS))
    await test.step(thing, async () => {
      const listed = app.page.getByText(row).filter({ visible: true }).first();
      // Opens the lists one above the other and sees the row in each, so that its absence later
      // means something. The last one opened ends up in front.
      for (const [name, params, tab] of from) {
        await open(app, [name, params]);
        if (tab) await app.page.getByRole("tab", { name: tab }).filter({ visible: true }).click();
        await expect(listed, `${thing}, ${name}`).toBeVisible();
      }
      await open(app, ["AboutAndHelp"]);
      await app.settled();
      await server.control.hold(operation);
      await app.evaluate(remove, IDS);
      await expect.poll(() => server.control.countHeld(operation)).toBe(1);
      // Waiting starts before going back, as a quick answer could otherwise arrive before anyone
      // listens for it.
      const reloaded = app.page.waitForResponse((response) => response.url().endsWith(`/${reload}`));
      await app.evaluate(({ NavigationService }) => NavigationService.goBack());
      await reloaded;
      // The list has been loaded again while the deletion is still held, so the server still
      // includes the row. This is the state from which the release must clear it.
      await expect(listed).toBeVisible();
      await server.control.release(operation);
      // Walks back from the front list to the first one opened: for the item for sale, Profile and
      // then MarketPlace. The copy keeps `reverse` from turning the table's own array around. Soft
      // checks let the walk go on after a failure, so one run names every list that kept the row.
      for (const [name] of [...from].reverse()) {
        await expect.soft(listed, `${thing}, ${name}`).toBeHidden();
        await app.evaluate(({ NavigationService }) => NavigationService.goBack());
        await app.settled();
      }
    });
});

/** Each looks something up before it opens it. */
const OPENINGS: Record<
  string,
  { on: Change["on"]; operation: string; press(app: App, server: DevServer): Promise<unknown> }
> = {
  "a post's editor": {
    on: ["PostDetails", { postID: POST.article }],
    operation: "listCommunityPost",
    // Ends with the press and does not wait for the editor, which cannot open while the lookup is
    // held. The other rows keep to this as well.
    async press(app) {
      await app.button("Post options").click();
      await app.button(/^Edit/).click();
    },
  },
  "an event's editor": {
    on: ["EventList", { title: "Events" }],
    operation: "viewEvent",
    async press(app) {
      await picnic(app).getByRole("button", { name: "Event options" }).click();
      await app.button("Edit Event").click();
    },
  },
  "a community that a notification is about": {
    on: ["Notifications"],
    operation: "searchOtherCmnt",
    // Matches the fixed part of the message that the test puts in before the launch; the
    // placeholder in front of it is left out of the pattern.
    press: (app) => app.text(/made you an admin/).click(),
  },
  "a community that a link leads to": {
    on: ["AboutAndHelp"],
    operation: "searchOtherCmnt",
    press: (app, server) =>
      app.evaluate(
        ({ phone }, url) => phone.openLink(url),
        `${server.origin}/shared?CMTY${communityUuid(COMMUNITY.runners)}`,
      ),
  },
  "the profile's editor": {
    on: ["Profile", { isNormalScreen: true }],
    operation: "getSetting",
    press: (app) => app.button("Edit Profile").click(),
  },
  "a legal document": {
    on: ["AboutAndHelp"],
    operation: "media",
    press: (app) => app.text("End User License Agreement").click(),
  },
  "a scanned business card": {
    on: ["QRScanner", { openFrom: ScannerOpenFrom.SCAN_PRAMB }],
    operation: "addBusinessCard",
    press: (app) => scanPicture(app, sampleCodes()["A business card"]),
  },
  "the details of an added card": {
    on: ["BusinessCard", { selectedTab: 1 }],
    operation: "addBusinessCard",
    async press(app) {
      await app.button("Add Business Card").click();
      await app.button("Scan QR Code").click();
      await scanPicture(app, sampleCodes()["A business card"]);
    },
  },
};

test("what was asked for opens nothing over the notification tapped since", async ({ launch, server }) => {
  const message = "%Initiator% made you an admin.";
  const news = {
    category: "COMMUNITY",
    cmntId: COMMUNITY.runners,
    cmntStatus: "A" as const,
    sender: DEMO.ben,
    message,
  };
  // Done before the launch so that the notification is there when its row of the table looks for
  // it.
  notify(server.state, [DEMO.amira], news);
  const app = await launch({ as: DEMO.amira });
  for (const [opening, { on, operation, press }] of Object.entries(OPENINGS))
    await test.step(opening, async () => {
      await open(app, on);
      await app.settled();
      // Held after the screen has settled, so its own loading is finished and the single held
      // request is the one the press causes. Some of these operations also serve the screens
      // themselves.
      await server.control.hold(operation);
      await press(app, server);
      await expect.poll(() => server.control.countHeld(operation), opening).toBe(1);
      // Stands for the tapped notification: a further screen opens while the lookup is still
      // waiting.
      await app.evaluate(({ NavigationService }) =>
        NavigationService.push("MarketPlaceItemDetails", { itemId: 1 }),
      );
      await app.expectRoute("MarketPlaceItemDetails");
      await server.control.release(operation);
      await app.settled();
      // The same route is expected again because the first check came before the answer. Settling
      // in between gives the answer time to be handled; without it this would pass too early.
      await app.expectRoute("MarketPlaceItemDetails");
    });
});

test("a late answer closes its own dialog and no other, and leaves a comment that is being written", async ({
  launch,
  server,
}) => {
  const app = await launch({ as: DEMO.amira });
  const comment = app.field("Write a comment...");
  // Matches the text box of whichever dialog is open, so the same locator serves the edit first
  // and the report later.
  const reason = app.page.getByRole("dialog").getByRole("textbox");
  await app.open("PostDetails", { postID: POST.photos });
  await comment.fill("Lovely");
  await app.button("Send").click();
  await expect(comments(app).first()).toContainText("Lovely");
  // Left unsent on purpose. It has to survive both rounds and is compared at the very end.
  await comment.fill("And one more thing");

  // Two ways for a dialog to be replaced before its answer comes. In the first round it is
  // cancelled and another comment is reported on the same screen; in the second it stays open
  // beneath a new screen, where an item is reported.
  for (const edited of ["Lovely light", "Lovely colours"]) {
    await server.control.hold("modifyComment");
    // "Lovely" finds the comment in both rounds, since the first edit turned it into "Lovely
    // light".
    await chooseOnComment(app, "Lovely", "Edit Comment");
    await reason.fill(edited);
    await app.button("Update").click();
    await expect.poll(() => server.control.countHeld("modifyComment")).toBe(1);
    if (edited === "Lovely light") {
      await app.button("Cancel").click();
      await comments(app).last().getByRole("button", { name: "More options" }).click();
    } else {
      await app.evaluate(({ NavigationService }) =>
        NavigationService.push("MarketPlaceItemDetails", { itemId: 3 }),
      );
      await app.button("More").click();
    }
    await app.button(/^Report/).click();
    await reason.fill("Rude");
    await server.control.release("modifyComment");
    await app.settled();
    // The report dialog must still be open with its text, although the answer to the edit has just
    // arrived.
    await expect(reason).toHaveValue("Rude");
    await app.button("Cancel").click();
  }
  await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  await expect(comments(app).first()).toContainText("Lovely colours");
  // In the second round nobody cancelled the edit dialog, so its absence here shows that its own
  // answer closed it, even from beneath another screen.
  await expect(reason).toHaveCount(0);
  await expect(comment).toHaveValue("And one more thing");
});
