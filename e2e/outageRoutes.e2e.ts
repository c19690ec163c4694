import english from "@/core/i18n/tables/en.json";
import { DEMO } from "../devserver/members/demoMembers";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";
import { OUTAGES, waitingSigns } from "./support/outages";
import { ROUTE_TOURS, tour } from "./support/routeTours";
import { ROUTE_VISITS } from "./support/routeVisits";
import { visited } from "./support/visitRoute";

const softly = expect.configure({ soft: true });
const VISITS = Object.entries(ROUTE_VISITS)
  // Its picture is picked on a community's page, which has to have loaded. It is tried among the forms.
  .filter(([route]) => route !== "EditCoverImage")
  .map(([route, { as = DEMO.amira, open }]) => ({ route, as, open }));

/** What the app itself says, without its labels. Of the servers' texts, more may come the second time. */
const STATEMENTS = new Set(Object.values(english).filter((text) => text.split(" ").length > 2));

/** What the member can read. Numbers and times differ from one visit to the next. */
async function readLines(app: App): Promise<string[]> {
  await app.settled();
  const texts = await app.page.evaluate(() => {
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const found: string[] = [];
    while (walker.nextNode()) {
      const { parentElement: element, data } = walker.currentNode as Text;
      if (element?.checkVisibility() && !element.closest('[aria-hidden="true"], style, script'))
        found.push(data);
    }
    return found;
  });
  // Icons are letters of their own.
  const lines = texts.map((text) =>
    text
      .replace(/[\uE000-\uF8FF]/g, "")
      .replace(/\d+/g, "0")
      .trim(),
  );
  return [...new Set(lines)].filter(Boolean);
}

// A server that is down fails each call as the time-out does, only sooner.
for (const outage of ["never answers", "has ended the session"] as const)
  for (const member of new Set(VISITS.map(({ as }) => as)))
    test(`no screen of ${member} keeps waiting when the server ${outage}`, async ({ launch, server }) => {
      test.setTimeout(300_000);
      const app = await launch({ as: member === "nobody" ? undefined : member });
      // A start-up call that met the outage would put its alert over the tabs.
      await app.settled();
      await OUTAGES[outage](app, server);
      if (outage === "never answers") await app.reload();
      if (member !== "nobody") await expect(app.page.getByRole("tab").first()).toBeVisible();
      await app.settled();
      await expect.poll(() => waitingSigns(app), "the first screen").toBe(0);

      const visits = VISITS.filter(({ as }) => as === member);
      await tour(app, visits, async ({ route, open }) => {
        await open({ ...visited(app, server), isCutOff: true });
        await app.settled();
        await softly.poll(() => waitingSigns(app), route).toBe(0);
      });
    });

// The first call of each operation fails, and the next one is answered.
for (const { as, routes } of ROUTE_TOURS)
  test(`a first load that fails is made up for: ${routes[0]} to ${routes.at(-1)}`, async ({
    launch,
    server,
  }) => {
    test.setTimeout(300_000);
    const app = await launch({ as });
    const visitor = visited(app, server);
    const visits = routes.filter((route) => route !== "EditCoverImage");

    const answered = new Map<string, { last: string[]; all: Set<string> }>();
    await tour(app, visits, async (route) => {
      const all = new Set<string>();
      async function settled() {
        for (const line of await readLines(app)) all.add(line);
      }
      await ROUTE_VISITS[route].open({ ...visitor, settled });
      await settled();
      answered.set(route, { last: await readLines(app), all });
    });

    for (const member of server.state.members) member.favouritePostIds = [];
    const called = new Set<string>();
    await app.page.route(/\/chat\/api\//, (call) => {
      const operation = call.request().url();
      // What a visit changes on its way is no load.
      if (called.has(operation) || /setFavouritePost$/.test(operation)) return call.fallback();
      called.add(operation);
      return call.abort("connectionrefused");
    });
    await tour(app, visits, async (route) => {
      const truth = answered.get(route) ?? { last: [], all: new Set() };
      const untrue = new Set<string>();
      async function recover() {
        for (const line of await readLines(app))
          if (!truth.all.has(line) && STATEMENTS.has(line)) untrue.add(line);
        const tryAgain = app.button("Try Again").filter({ visible: true });
        for (let left = 5; left > 0 && (await tryAgain.count()) > 0; left--) {
          await tryAgain
            .first()
            .click({ timeout: 1000 })
            .catch(() => {});
          await app.settled();
        }
      }
      called.clear();
      const { open, shows = route } = ROUTE_VISITS[route];
      await open({ ...visitor, settled: recover });
      await recover();
      // Its opener needed an answer, and is pressed again.
      if ((await app.route())?.name !== shows) await open({ ...visitor, settled: recover });
      await recover();
      const shown = await readLines(app);
      const missing = truth.last.filter((line) => !shown.includes(line));
      softly([...untrue], `untrue in ${route}`).toEqual([]);
      // Lists may have loaded fewer pages than before.
      if (missing.length > truth.last.length / 4) softly(missing, `missing in ${route}`).toEqual([]);
    });
  });
