import { test as base } from "@playwright/test";
import { askedSeeds } from "../../devserver/core/seededRandom";
import { type DevServer, startDevServer } from "../../devserver/startDevServer";
import type { App } from "./App";
import { browserBuild } from "./browser";
import { expect } from "./expect";
import { type LaunchOptions, launchApp } from "./launchApp";

export { expect };

interface Fixtures {
  /** This journey's own server, with fresh demo data. Change `server.state` before launching to set a scene. */
  server: DevServer;
  /** Starts the app on a phone of its own; call it again for a second member. */
  launch(options?: LaunchOptions): Promise<App>;
}

export const test = base.extend<Fixtures>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's needs from this pattern.
  server: async ({}, provide) => {
    const { lag, dialect } = askedSeeds();
    const server = await startDevServer({ app: browserBuild(), lag });
    // Journeys count their requests, and order their own failures.
    server.dialect.set(dialect, false);
    await provide(server);
    await server.close();
    expect(server.journal.problems, "calls that the server could not handle").toEqual([]);
  },

  launch: async ({ browser, server }, provide) => {
    const apps: App[] = [];
    await provide((options = {}) => launchApp(browser, server, options, (app) => apps.push(app)));
    await Promise.all(apps.map((app) => app.page.context().close()));
    const errors = apps.flatMap((app) => app.errors);
    expect(errors, "page errors and unhandled rejections").toEqual([]);
  },
});
