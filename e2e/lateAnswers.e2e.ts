// What a member has just done stays, whatever answer was on its way before, and shows wherever the record does.
import type { RouteArguments, RouteName } from "@/navigation/routeParams";
import { COMMUNITY } from "../devserver/community/demoCommunities";
import { EVENT } from "../devserver/events/demoEvents";
import { DEMO } from "../devserver/members/demoMembers";
import { POST } from "../devserver/posts/demoPosts";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";

interface Change {
  /** The screen on which the member makes it. */
  on: [name: RouteName, params?: object];
  /** What that screen asks for whenever it comes to the front. */
  reload: string;
  card?: string | RegExp;
  press: string | RegExp;
  /** The button that shows the change, here and on the other screens. */
  shows: string | RegExp;
  alsoOn?: [name: RouteName, params?: object][];
}

const lakeside = { cmntInfo: { cmntId: COMMUNITY.lakeside } };
const CHANGES: Record<string, Change> = {
  "a like in a community's feed": {
    on: ["CommunityHome", lakeside],
    reload: "listCommunityPost",
    card: "Does anyone have a ladder",
    press: "Like",
    shows: "Unlike",
    alsoOn: [["PostDetails", { postID: POST.plain }], ["Home"]],
  },
  "a like on a post's own screen": {
    on: ["PostDetails", { postID: POST.photos }],
    reload: "listCommunityPost",
    press: "Like",
    shows: "Unlike",
  },
  "a like of an event": {
    on: ["EventDetails", { eventId: EVENT.cleanUp }],
    reload: "retrieveEventComment",
    press: "Like",
    shows: "Unlike",
  },
  "a new member's community": {
    on: ["CommunityHome", { cmntInfo: { cmntId: COMMUNITY.photoWalks } }],
    reload: "searchOtherCmnt",
    press: "Join Community",
    shows: "Write Post",
  },
};

const open = (app: App, [name, params]: Change["on"]) =>
  app.open(name, ...([params] as RouteArguments<typeof name>));

test("what a member does outlasts the answers that were on their way", async ({ launch, server }) => {
  test.slow();
  const app = await launch({ as: DEMO.amira });
  for (const [change, { on, reload, card, press, shows, alsoOn = [] }] of Object.entries(CHANGES))
    await test.step(change, async () => {
      await open(app, on);
      await app.settled();
      await open(app, ["AboutAndHelp"]);
      await server.control.hold(reload);
      await app.evaluate(({ NavigationService }) => NavigationService.goBack());
      const place = card
        ? app.page.getByRole("article").filter({ hasText: card, visible: true }).last()
        : app.page;
      const button = (name: string | RegExp) =>
        place.getByRole("button", { name, exact: true }).filter({ visible: true }).first();
      await button(press).click();
      await expect(button(shows)).toBeVisible();
      await server.control.release(reload);
      await app.settled();
      await expect(button(shows), change).toBeVisible();
      for (const other of alsoOn) {
        await open(app, other);
        await app.settled();
        await expect(button(shows), `${change}, ${other[0]}`).toBeVisible();
      }
    });
});
