// Opens every route and leaves its picture in build/screenshots/routes/, to be looked over.
import english from "@/core/i18n/tables/en.json";
import indonesian from "@/core/i18n/tables/id.json";
import { DEMO } from "../devserver/members/demoMembers";
import { expect, test } from "./support/journey";
import { ROUTE_VISITS } from "./support/routeVisits";

const PHONES = [
  { os: "android", language: "en", texts: english as Record<string, string> },
  { os: "ios", language: "id", texts: indonesian as Record<string, string> },
] as const;

for (const { os, language, texts } of PHONES)
  for (const [route, { as = DEMO.amira, shows = route, open }] of Object.entries(ROUTE_VISITS))
    test(`${route} opens on ${os} in ${language}`, async ({ launch, server }) => {
      const app = await launch({ as: as === "nobody" ? undefined : as, os, language });
      const press = (label: string) =>
        app
          .button(texts[label] ?? label)
          .first()
          .click();
      await open({ app, origin: server.origin, press });
      await app.expectRoute(shows);
      await app.settled();
      await app.screenshot(`routes/${language}/${route}`);
      await expect(app.page.getByRole("alertdialog")).toHaveCount(0);
    });
