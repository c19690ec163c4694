import type { RouteName } from "@/navigation/routeParams";
import { DEMO } from "../../devserver/members/demoMembers";
import { ROUTE_VISITS } from "../../e2e/support/routeVisits";
import { isField } from "./driver/View";
import { LAYOUT_PHONES, test } from "./phoneTest";

const ROUTES_PER_PHONE = 12;

const memberOf = (route: RouteName) => ROUTE_VISITS[route].as ?? DEMO.amira;
const routeNames = Object.keys(ROUTE_VISITS) as RouteName[];
const tours = [...new Set(routeNames.map(memberOf))].flatMap((member) => {
  const routes = routeNames.filter((route) => memberOf(route) === member);
  return Array.from({ length: Math.ceil(routes.length / ROUTES_PER_PHONE) }, (_, part) => ({
    as: member === "nobody" ? undefined : member,
    routes: routes.slice(part * ROUTES_PER_PHONE, (part + 1) * ROUTES_PER_PHONE),
  }));
});

for (const [kind, options] of Object.entries(LAYOUT_PHONES))
  for (const { as, routes } of tours)
    test.concurrent(`on ${kind} phone open ${routes.join(", ")}`, async ({ launch, expect }) => {
      const phone = await launch({ as, ...options });
      await phone.settled();
      const start = await phone.evaluate(({ navigationRef }) => navigationRef.current?.getRootState());
      for (const route of routes) {
        const { open, shows = route } = ROUTE_VISITS[route];
        await open(phone);
        await phone.expectRoute(shows);
        await phone.settled();
        if (phone.shown().some(isField)) await phone.tryKeyboard();
        expect.soft(phone.takeProblems(), route).toEqual([]);
        await phone.evaluate(({ navigationRef }, state) => navigationRef.current?.resetRoot(state), start);
      }
    });
