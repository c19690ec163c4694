import type { navigationRef } from "@/navigation/NavigationService";
import type { RouteName } from "@/navigation/routeParams";
import { DEMO } from "../../devserver/members/demoMembers";
import { ROUTE_VISITS } from "./routeVisits";

const ROUTES_PER_TOUR = 12;

export const ROUTE_NAMES = Object.keys(ROUTE_VISITS) as RouteName[];

const memberOf = (route: RouteName) => ROUTE_VISITS[route].as ?? DEMO.amira;

/** Every route, in groups that one member sees on a single start of the app, as starting takes longest. */
export const ROUTE_TOURS = [...new Set(ROUTE_NAMES.map(memberOf))].flatMap((member) => {
  const routes = ROUTE_NAMES.filter((route) => memberOf(route) === member);
  return Array.from({ length: Math.ceil(routes.length / ROUTES_PER_TOUR) }, (_, part) => ({
    as: member === "nobody" ? undefined : member,
    routes: routes.slice(part * ROUTES_PER_TOUR, (part + 1) * ROUTES_PER_TOUR),
  }));
});

/** A running app, in the browser or on a phone. */
interface TouredApp {
  settled(): Promise<unknown>;
  evaluate<Result, Value = undefined>(
    inApp: (handle: { navigationRef: typeof navigationRef }, value: Value) => Result | Promise<Result>,
    value?: Value,
  ): Promise<Result>;
}

/** Looks at one route after another, each time from the screen that the app started with. */
export async function tour<Route>(
  app: TouredApp,
  routes: Route[],
  visit: (route: Route) => Promise<unknown>,
) {
  await app.settled();
  const start = await app.evaluate(({ navigationRef }) => navigationRef.current?.getRootState());
  for (const route of routes) {
    await visit(route);
    await app.evaluate(({ navigationRef }, state) => navigationRef.current?.resetRoot(state), start);
  }
}
