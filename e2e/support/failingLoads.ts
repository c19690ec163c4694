import english from "@/core/i18n/tables/en.json";
import type { RouteName } from "@/navigation/routeParams";
import type { DevServer } from "../../devserver/startDevServer";
import type { App } from "./App";
import { expect } from "./expect";
import { readLines } from "./readScreen";
import { tour } from "./routeTours";
import { ROUTE_VISITS, type VisitedApp } from "./routeVisits";

const softly = expect.configure({ soft: true });

/** What the app itself says, without its labels. Of the servers' texts, more may come the second time. */
const STATEMENTS = new Set(Object.values(english).filter((text) => text.split(" ").length > 2));

/** What a route showed while all went well: at the end of its visit, and on the way there. */
export interface Shown {
  last: string[];
  all: Set<string>;
}

/** Reads along a visit: wait with its `settled`, and call `end` once the route has drawn its data. */
export function readAlong(app: App) {
  const all = new Set<string>();
  async function settled() {
    for (const line of await readLines(app)) all.add(line);
  }
  return {
    settled,
    async end(): Promise<Shown> {
      await settled();
      return { last: await readLines(app), all };
    },
  };
}

/** Restarts the app without the lists that it keeps from one run to the next. */
async function forgetSavedLists(app: App) {
  await app.page.evaluate((key) => {
    const saved = JSON.parse(localStorage.getItem(key) ?? "{}");
    for (const slice of Object.keys(saved)) if (slice.startsWith("list")) delete saved[slice];
    localStorage.setItem(key, JSON.stringify(saved));
  }, "app:persist:root");
  await app.reload();
  // New splash pictures have arrived since the first start, and are shown for a while.
  await expect.poll(async () => (await app.route())?.name).not.toBe("SplashScreen");
  await app.settled();
}

/** Opens each route again. The first call of each operation fails, and the next one is answered. */
export async function reopenWithFailingLoads(
  app: App,
  server: DevServer,
  visitor: VisitedApp,
  loaded: ReadonlyMap<RouteName, Shown>,
) {
  for (const member of server.state.members) member.favouritePostIds = [];
  await forgetSavedLists(app);
  const called = new Set<string>();
  await app.page.route(/\/chat\/api\//, (call) => {
    const operation = call.request().url();
    // What a visit changes on its way is no load.
    if (called.has(operation) || /setFavouritePost$/.test(operation)) return call.fallback();
    called.add(operation);
    return call.abort("connectionrefused");
  });
  // A picture is picked on a community's page, which has to have loaded. That form is tried among the others.
  const visits = [...loaded].filter(([route]) => route !== "EditCoverImage");
  await tour(app, visits, async ([route, truth]) => {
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
    const visit = () => open({ ...visitor, settled: recover });
    await visit();
    await recover();
    // Its opener needed an answer, and is pressed again.
    if ((await app.route())?.name !== shows) await visit();
    await recover();
    const shown = await readLines(app);
    const missing = truth.last.filter((line) => !shown.includes(line));
    softly([...untrue], `untrue in ${route} after a first load that failed`).toEqual([]);
    // Lists may have loaded fewer pages than before.
    if (missing.length > truth.last.length / 4)
      softly(missing, `missing in ${route} from then on`).toEqual([]);
  });
}
