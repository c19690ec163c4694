// npm run screenshots: takes the README's pictures anew.
import { chromium } from "@playwright/test";
import type { RouteName } from "@/navigation/routeParams";
import { DEMO } from "../../devserver/members/demoMembers";
import { startDevServer } from "../../devserver/startDevServer";
import { browserBuild, launchOptions } from "./browser";
import { launchApp } from "./launchApp";
import { visited, visitRoute } from "./visitRoute";

/**
 * The first name becomes the file's, so `feed` is saved as `docs/screenshots/feed.jpg`. A language
 * is given only where the picture should differ from the app's default, as for the menu.
 */
const PICTURES: [file: string, route: RouteName, language?: "id"][] = [
  ["feed", "Home"],
  ["community", "Community"],
  ["chat", "GroupTalkChatView"],
  ["event", "EventDetails"],
  ["marketplace", "Marketplace"],
  ["discovery", "DiscoveryCommunity"],
  ["card", "BusinessCard"],
  ["menu", "Menu", "id"],
];

/**
 * Takes the pictures one after another in a single browser, each with its own server and browser
 * context, so that nothing done for one shows up in the next.
 */
async function main() {
  const browser = await chromium.launch(launchOptions());
  for (const [file, route, language] of PICTURES) {
    // A server each, as the demo messages are delivered only once.
    const server = await startDevServer({ app: browserBuild() });
    // `launchApp` lays the `browser` options over those of its phone, so this scale wins.
    const app = await launchApp(browser, server, {
      as: DEMO.amira,
      language,
      browser: { deviceScaleFactor: 1.25 },
    });
    await visitRoute(route, app, visited(app, server, language));
    await app.saveScreenshot(`docs/screenshots/${file}.jpg`);
    // The app goes before its server, so it never sees the connection drop.
    await app.page.context().close();
    await server.close();
  }
  await browser.close();
}

void main();
