import { html } from "hono/html";
import { sharedSettings } from "../core/sharedSettings";

interface HostedPage {
  title: string;
  /** What the page presents to be authorised. Pages with one token share their stored values. */
  token: string;
  /** Its script in `assets/`. */
  script: "console" | "list" | "assistant" | "store";
  /** For a list: the key that it is stored under, and what its empty field says. */
  list?: [key: string, hint: string];
}

const NOTES = {
  token: "demo-notes",
  script: "list",
  list: ["notes", "Write a note"],
} satisfies Partial<HostedPage>;

export const HOSTED_PAGES: Record<string, HostedPage> = {
  "/apps/console": { title: "Bridge console", token: "demo-console", script: "console" },
  "/apps/console/more": { title: "Second page", token: "demo-console", script: "console" },
  "/zarnel/AppStore": { title: "Pramb Store", token: sharedSettings.webToken, script: "store" },
  "/apps/assistant": { title: "Peblo", token: "demo-assistant", script: "assistant" },
  "/apps/to-do": { title: "To Do", token: "demo-to-do", script: "list", list: ["tasks", "Add a task"] },
  "/apps/notes": { title: "Notes", ...NOTES },
  "/apps/add-to-note": { title: "Add To Note", ...NOTES },
  "/apps/quick-notes": { title: "Quick Notes", ...NOTES, list: ["quick", "Jot something down"] },
};

export const hostedPage = ({ title, token, script, list }: HostedPage) => html`<!doctype html>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title}</title>
  <link rel="stylesheet" href="/apps/assets/page.css">
  <script src="/web-view-relay.js"></script>
  <body data-token="${token}" data-key="${list?.[0]}" data-hint="${list?.[1]}">
    <script src="/apps/assets/bridge.js"></script>
    <script src="/apps/assets/${script}.js"></script>
  </body>`;
