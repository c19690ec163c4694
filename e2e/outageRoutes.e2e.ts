import { DEMO } from "../devserver/members/demoMembers";
import { expect, test } from "./support/journey";
import { OUTAGES, waitingSigns } from "./support/outages";
import { tour } from "./support/routeTours";
import { ROUTE_VISITS } from "./support/routeVisits";
import { visited } from "./support/visitRoute";

const softly = expect.configure({ soft: true });
const VISITS = Object.entries(ROUTE_VISITS)
  // Its picture is picked on a community's page, which has to have loaded. It is tried among the forms.
  .filter(([route]) => route !== "EditCoverImage")
  .map(([route, { as = DEMO.amira, open }]) => ({ route, as, open }));

// A server that is down fails each call as the time-out does, only sooner.
for (const outage of ["never answers", "has ended the session"] as const)
  for (const member of new Set(VISITS.map(({ as }) => as)))
    test(`no screen of ${member} keeps waiting when the server ${outage}`, async ({ launch, server }) => {
      test.setTimeout(300_000);
      const app = await launch({ as: member === "nobody" ? undefined : member });
      await app.settled();
      await OUTAGES[outage](app, server);
      if (outage === "never answers") {
        await app.reload();
        if (member !== "nobody") await expect(app.page.getByRole("tab").first()).toBeVisible();
      }
      await app.settled();
      await expect.poll(() => waitingSigns(app), "the first screen").toBe(0);

      const visits = VISITS.filter(({ as }) => as === member);
      await tour(app, visits, async ({ route, open }) => {
        await open({ ...visited(app, server), isCutOff: true });
        await app.settled();
        await softly.poll(() => waitingSigns(app), route).toBe(0);
      });
    });
