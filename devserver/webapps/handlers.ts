/*
 * Plugs the hosted web pages into the development server: the addresses at which the app finds
 * them, a sign-on token, a packet reply and the HTTP routes. The profile switches point to paths
 * that are keys of `HOSTED_PAGES`, and the routes serve that table's pages with their stylesheet
 * and scripts. A page's token is judged at `/plugins/WebPlugIn`, which leaves the check to
 * `authorisePage`.
 */
import { randomUUID } from "node:crypto";
import { readFile } from "node:fs/promises";
import { isIP } from "node:net";
import { join } from "node:path";
import type { Area } from "../core/area";
import { Refusal } from "../core/Refusal";
import { authorisePage } from "./authorisePage";
import { HOSTED_PAGES, hostedPage } from "./hostedPages";

const PAGE_REQUEST_PACKET = 100;
/**
 * A page loads `/apps/assets/<script>.js`, so a new script in `hostedPages.ts` also needs its file
 * name here, or its request finds no route.
 */
const ASSETS = ["page.css", "bridge.js", "console.js", "list.js", "store.js", "assistant.js"];

export const area: Area = {
  profileSwitches: ({ server: { origin } }) => ({
    PersonalBuddy: `${origin}/apps/assistant`,
    ToDoURL: `${origin}/apps/to-do`,
    NoteURL: `${origin}/apps/notes`,
    QVNURL: `${origin}/apps/quick-notes`,
    PrambStoreURL: `${origin}/zarnel/AppStore`,
    AddToNote: `${origin}/apps/add-to-note`,
  }),

  postLogin: {
    generateSSOToken({ body }) {
      if (!isIP(body.text("ip"))) throw new Refusal("That is no IP address.");
      return { ssoToken: randomUUID() };
    },
  },

  packets: {
    [PAGE_REQUEST_PACKET]: ({ member, body: { raw } }) => ({
      Data: { Data: JSON.stringify({ from: member.email, type: raw.type, data: raw.data }) },
    }),
  },

  routes(routes, server) {
    for (const [path, page] of Object.entries(HOSTED_PAGES))
      routes.get(path, (context) => context.html(hostedPage(page)));
    for (const name of ASSETS) {
      // The file is read anew for each request, so an edited asset shows on the next load without
      // a restart.
      routes.get(`/apps/assets/${name}`, async (context) =>
        context.body(await readFile(join(__dirname, "assets", name)), 200, {
          "Content-Type": name.endsWith(".css") ? "text/css" : "text/javascript",
        }),
      );
    }

    routes.get(
      "/plugins/PublicIp",
      async (context) =>
        (await server.faults.intercept("PublicIp", context)) ??
        context.text(`${context.env.incoming.socket.remoteAddress}\n`),
    );

    routes.get("/plugins/WebPlugIn", async (context) => {
      const { uid = "", type, data = "" } = context.req.query();
      // Noted before a fault can answer, so that a request which is made to fail still stands in
      // the journal.
      server.journal.noteRequest({ name: "WebPlugIn", body: { uid, type, data } });
      const injected = await server.faults.intercept("WebPlugIn", context);
      if (injected) return injected;
      if (type !== "auth") return context.text('The parameter "type" must be "auth".', 400);
      // The e-mail comes unencoded, so its "+" has been read as a blank.
      const verdict = authorisePage(server, uid.replaceAll(" ", "+"), data);
      // A page that isn't known still gets a 200, with its refusal enciphered. The 401 is for a
      // token that none of the member's sessions can open.
      return verdict ? context.text(verdict) : context.text("The token is not this member's.", 401);
    });
  },
};
