import type { RouteName } from "@/navigation/routeParams";
import type { DevServer } from "../../devserver/startDevServer";
import type { App } from "./App";
import { openSignInStack } from "./accountSteps";
import { demoPicture } from "./demoPicture";
import { expect } from "./expect";
import { ROUTE_VISITS, type VisitedApp } from "./routeVisits";
import { shownText } from "./shownText";

type Language = VisitedApp["language"];

/** The browser's app, as the visits of `ROUTE_VISITS` use it. */
export function visited(app: App, server: DevServer, language: Language = "en"): VisitedApp {
  const control = (role: "button" | "link", label: string) =>
    app.page
      .getByRole(role, { name: shownText(label, language), exact: true })
      .filter({ visible: true })
      .first();
  let hasChats = false;
  return {
    origin: server.origin,
    language,
    open: (name, ...params) => app.open(name, ...params),
    openSignInStack: () => openSignInStack(app),
    settled: () => app.settled(),
    press: (label, role = "button") => control(role, label).click(),
    async chatsArrived() {
      // Only the first time: once a chat was opened, its messages are read.
      if (!hasChats) await expect(control("button", "Chat")).toContainText("7");
      hasChats = true;
    },
    pickPicture: async (label) =>
      app.pickFile(await demoPicture(server), () => control("button", label).click()),
  };
}

/** Opens a route as its row says, and waits until it has drawn its data. */
export async function visitRoute(route: RouteName, app: App, visitor: VisitedApp) {
  const { open, shows = route } = ROUTE_VISITS[route];
  await open(visitor);
  await app.expectRoute(shows);
  await app.settled();
  await expect(
    app.page.getByRole("progressbar", { name: shownText("Loading", visitor.language) }),
  ).toHaveCount(0);
  await app.downloaded();
  await app.settled();
}
