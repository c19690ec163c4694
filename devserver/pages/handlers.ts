import { readFile } from "node:fs/promises";
import { join } from "node:path";
import type { Area } from "../core/area";
import { demoPage, isPageName } from "./demoPages";
import { frontPage } from "./frontPage";
import { googleChooser } from "./googleChooser";

const ASSETS = { "frontPage.css": "text/css", "frontPage.js": "text/javascript" };

export const area: Area = {
  routes(routes, server) {
    routes.get("/", (context) => context.html(frontPage(server, new URL(context.req.url))));
    for (const [name, type] of Object.entries(ASSETS)) {
      routes.get(`/dev/${name}`, async (context) =>
        context.body(await readFile(join(__dirname, "assets", name)), 200, { "Content-Type": type }),
      );
    }
    routes.get("/dev/google", (context) => context.html(googleChooser()));

    // A share link opens the app, as it would on a phone.
    routes.get("/shared", (context) =>
      context.redirect(`/?${new URLSearchParams({ link: context.req.url })}`),
    );

    // What the video services' embedded players would show.
    routes.on("GET", ["/embed/*", "/video/*"], (context) =>
      context.html(demoPage("porch-video", server.origin)),
    );

    // For link previews: a page that says nothing about itself, and one that fails.
    routes.get("/pages/bare", (context) => context.html("<!doctype html><p>A page without a title.</p>"));
    routes.get("/pages/broken", (context) => context.text("This page is broken.", 500));
    routes.get("/pages/:name", (context, next) => {
      const name = context.req.param("name");
      return isPageName(name) ? context.html(demoPage(name, server.origin)) : next();
    });
  },
};
