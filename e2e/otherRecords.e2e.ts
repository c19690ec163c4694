// Each screen belongs to one record. What was loaded, typed and searched there never passes for another's.
import type { RouteName } from "@/navigation/routeParams";
import type { App } from "./support/App";
import { expect, test } from "./support/journey";
import { readLines } from "./support/readScreen";
import { ROUTE_TOURS, tour } from "./support/routeTours";
import { OTHER_RECORDS, ROUTE_VISITS } from "./support/routeVisits";
import { visited } from "./support/visitRoute";

const softly = expect.configure({ soft: true });
const TYPED = "Left behind";
/** A search may go with its screen, and a room keeps its draft for its own return. */
const MAY_GO = /^(search|type a message)/i;

const fields = (app: App) =>
  app.page.getByRole("textbox").filter({ visible: true }).and(app.page.locator(":enabled"));
const valuesIn = (app: App) =>
  fields(app).evaluateAll((inputs) => inputs.map((input) => (input as HTMLInputElement).value));

async function readAll(app: App) {
  const lines = await readLines(app);
  return [...lines, ...(await valuesIn(app)).filter(Boolean)];
}

/** Types into every field, and says whether that makes a form of it. */
async function typeEverywhere(app: App) {
  const labels = await fields(app).evaluateAll((inputs) => inputs.map((input) => input.ariaLabel ?? ""));
  for (const index of labels.keys()) await fields(app).nth(index).fill(TYPED);
  await app.settled();
  return labels.some((label) => !MAY_GO.test(label));
}

/** Asks for what is in view once more, as a notification about it would. */
const openAgain = (app: App) =>
  app.evaluate(({ NavigationService }) => {
    const before = NavigationService.currentScreen();
    if (before)
      (NavigationService.navigate as (name: string, params?: object) => void)(before.name, before.params);
    return before?.key === NavigationService.currentScreen()?.key;
  });

const routeKey = async (app: App) => (await app.route())?.key;

async function backTo(app: App, key: string | undefined) {
  for (let steps = 0; steps < 4 && (await routeKey(app)) !== key; steps++)
    await app.evaluate(({ NavigationService }) => NavigationService.goBack());
  return (await routeKey(app)) === key;
}

const hasOther = (route: RouteName): route is keyof typeof OTHER_RECORDS => route in OTHER_RECORDS;

for (const { as, routes } of ROUTE_TOURS) {
  const shown = routes.filter(hasOther);
  if (shown.length === 0) continue;
  test(`one record at a time in ${shown.join(", ")}`, async ({ launch, server }) => {
    test.setTimeout(300_000);
    const app = await launch({ as });
    const visitor = visited(app, server);
    const fresh = new Map<RouteName, string[]>();
    await tour(app, shown, async (route) => {
      const other = OTHER_RECORDS[route];
      if (other === "the only one") return;
      if (!as) await visitor.openSignInStack();
      await other.open(visitor);
      // A hosted page names itself some time after it has opened.
      await expect.poll(() => readAll(app), route).not.toEqual([]);
      fresh.set(route, await readAll(app));
    });

    await tour(app, shown, (route) =>
      test.step(route, async () => {
        const other = OTHER_RECORDS[route];
        await ROUTE_VISITS[route].open(visitor);
        await app.settled();
        const first = await routeKey(app);
        const isForm = await typeEverywhere(app);
        const typed = await valuesIn(app);
        softly(await openAgain(app), `${route} for the same record`).toBe(true);
        softly(await valuesIn(app), `${route} for the same record`).toEqual(typed);
        if (other === "the only one") return;

        await other.open(visitor);
        await softly.poll(() => readAll(app), `${route} after another record`).toEqual(fresh.get(route));
        softly(await routeKey(app), route).not.toBe(first);
        // Until somebody has signed in, only their own next step opens anything.
        if (!isForm || !as) return;
        softly(await backTo(app, first), `the way back to ${route}`).toBe(true);
        softly(await valuesIn(app), `${route} on return`).toEqual(typed);
      }),
    );
  });
}
