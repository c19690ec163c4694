/*
 * Tours the routes in groups, with one test for each group on each layout phone. A visit has to
 * end on the expected route, and its problems are reported under that route's name. The tests can
 * run side by side because each gets a server of its own.
 */
import { ROUTE_TOURS, tour } from "../../e2e/support/routeTours";
import { ROUTE_VISITS } from "../../e2e/support/routeVisits";
import { isField } from "./driver/View";
import { LAYOUT_PHONES, test } from "./phoneTest";

for (const [kind, options] of Object.entries(LAYOUT_PHONES))
  for (const { as, routes } of ROUTE_TOURS)
    test.concurrent(`on ${kind} phone open ${routes.join(", ")}`, async ({ launch, expect }) => {
      const phone = await launch({ as, ...options });
      await tour(phone, routes, async (route) => {
        // A visit may lead to a screen of another name. Without shows, the route's own name is
        // expected.
        const { open, shows = route } = ROUTE_VISITS[route];
        await open(phone);
        await phone.expectRoute(shows);
        await phone.settled();
        if (phone.shown().some(isField)) await phone.tryKeyboard();
        expect.soft(phone.takeProblems(), route).toEqual([]);
      });
    });
