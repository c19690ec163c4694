// Opens every route and leaves its picture in build/screenshots/routes/, to be looked over.
import type { RouteName } from "@/navigation/routeParams";
import { DEMO } from "../devserver/members/demoMembers";
import { expect, test } from "./support/journey";
import { ROUTE_VISITS } from "./support/routeVisits";
import { visitRoute } from "./support/visitRoute";

const PHONES = [
  { os: "android", language: "en" },
  { os: "ios", language: "id" },
] as const;

for (const { os, language } of PHONES)
  for (const [index, [route, { as = DEMO.amira }]] of Object.entries(ROUTE_VISITS).entries())
    test(`${route} opens on ${os} in ${language}`, async ({ launch, server }) => {
      const app = await launch({ as: as === "nobody" ? undefined : as, os, language });
      await visitRoute(route as RouteName, app, server, language);
      // Numbered, as some names differ only in case, which not every file system tells apart.
      await app.screenshot(`routes/${language}/${index}-${route}`);
      await expect(app.page.getByRole("alertdialog")).toHaveCount(0);
    });
