import type { RouteName } from "@/navigation/routeParams";
import type { App } from "./support/App";
import { readAlong, reopenWithFailingLoads, type Shown } from "./support/failingLoads";
import { FORMS } from "./support/forms";
import { expect, test } from "./support/journey";
import { ROUTE_NAMES, ROUTE_TOURS, tour } from "./support/routeTours";
import { visited, visitRoute } from "./support/visitRoute";

// Opens every route and leaves its picture in build/screenshots/routes/, to be looked over. In one language,
// those that load something are then opened again while that fails at first.
const softly = expect.configure({ soft: true });
const PHONES = [
  { os: "android", language: "en" },
  { os: "ios", language: "id" },
] as const;

// A search has nothing to lose, and a room keeps its draft.
const NOT_FORMS = /^(search|type a message)/i;
const FORM_FIELDS = new Set(FORMS.flatMap(({ typed }) => Object.keys(typed)));

/** The text fields of a form that is missing from the table by which other journeys watch over what is typed. */
async function unlistedFields(app: App) {
  const fields = app.page.getByRole("textbox").filter({ visible: true });
  const labels = await fields.evaluateAll((inputs) => inputs.map((input) => input.ariaLabel ?? ""));
  return labels.some((label) => FORM_FIELDS.has(label))
    ? []
    : labels.filter((label) => !NOT_FORMS.test(label));
}

for (const { os, language } of PHONES)
  for (const { as, routes } of ROUTE_TOURS)
    test(`on ${os} in ${language} open ${routes.join(", ")}`, async ({ launch, server }) => {
      test.setTimeout(300_000);
      const app = await launch({ as, os, language });
      const visitor = visited(app, server, language);
      /** What the routes that asked for something showed. */
      const loaded = new Map<RouteName, Shown>();
      const countCalls = () => server.journal.requests.filter(({ name }) => name !== "download").length;
      await tour(app, routes, (route) =>
        test.step(route, async () => {
          const reader = language === "en" ? readAlong(app) : undefined;
          const callsBefore = countCalls();
          await visitRoute(route, app, { ...visitor, ...(reader && { settled: reader.settled }) });
          if (reader && countCalls() > callsBefore) loaded.set(route, await reader.end());
          // Numbered, as some names differ only in case, which not every file system tells apart.
          await app.screenshot(`routes/${language}/${ROUTE_NAMES.indexOf(route)}-${route}`);
          await softly(app.page.getByRole("alertdialog"), route).toHaveCount(0);
          if (language === "en") softly(await unlistedFields(app), route).toEqual([]);
          softly(app.errors.splice(0), route).toEqual([]);
        }),
      );
      // Nor may it matter in which way another server says the same.
      await server.control.setDialect(1);
      if (loaded.size > 0) await reopenWithFailingLoads(app, server, visitor, loaded);
    });
