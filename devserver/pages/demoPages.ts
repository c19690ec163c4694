/*
 * Holds a handful of small web pages and gives their addresses, their link previews and their
 * HTML. Addresses are built with a placeholder for the server's origin, so that they can be stored
 * early; whoever sends such a record out passes it through `withOrigin`. `demoPage` does that for
 * itself.
 */
import { html } from "hono/html";
import { downloadUrl } from "../core/fileRoutes";
import { type Scene, scenePicture } from "../pictures/names";

/**
 * The order matters: `previewOf` unpacks the first three entries, and `demoPage` reads the text at
 * index 3.
 */
type DemoPage = [title: string, siteName: string, scene: Scene, text: string];

/** The stand-in web that posts and banners link to. Every page carries Open Graph tags. */
const PAGES = {
  "lantern-festival": [
    "Lantern Festival by the lake",
    "Lakeside Life",
    "market",
    "Food stalls open at six and the lanterns go on the water at eight. Helpers get a T-shirt and supper.",
  ],
  "old-coffee-shops": [
    "Ten old coffee shops worth the walk",
    "The Morning Cup",
    "coffee",
    "Marble tables, charcoal toast and owners who remember your order. Start early: most close by two.",
  ],
  "community-tips": [
    "Five ways to help a community grow",
    "zarnel journal",
    "garden",
    "Greet newcomers by name, ask small questions, share photos, meet in person and say thank you.",
  ],
  "partner-shop": [
    "Fresh from local stalls",
    "Partner shop",
    "market",
    "Order by noon and collect at the community hall the same evening.",
  ],
  "compost-video": [
    "Composting in four minutes",
    "Green Screen",
    "forest",
    "Two parts brown, one part green, and turn it when you remember.",
  ],
  "porch-video": [
    "Porch Sessions: the closing song",
    "Green Screen",
    "music",
    "One guitar, thirty voices and a passing motorbike.",
  ],
} satisfies Record<string, DemoPage>;

/**
 * `satisfies` keeps the exact keys of the table, so a misspelt page name in a call to `pageUrl` or
 * `previewOf` fails to compile.
 */
type PageName = keyof typeof PAGES;

// Seeds run before the server has a port, and saved state outlives that port.
const ORIGIN = "{origin}";

/** Fills the server's address into a record that holds results of `pageUrl` or `previewOf`. */
export function withOrigin<T>(value: T, origin: string): T {
  // Going through JSON reaches texts at any depth and leaves the given record as it was. The value
  // must survive that trip: fields that are undefined disappear, and a Date comes back as text.
  return JSON.parse(JSON.stringify(value).replaceAll(ORIGIN, origin));
}

export const pageUrl = (name: PageName) => `${ORIGIN}/pages/${name}`;

/**
 * Pages with the same scene share a picture, as the festival and the partner shop do.
 */
export function previewOf(name: PageName) {
  const [title, siteName, scene] = PAGES[name];
  return { image: downloadUrl(ORIGIN, scenePicture(scene, 1)), title, siteName };
}

/**
 * Looks at own keys only, so a request for "constructor" isn't taken for a page, as it would be
 * with `in`.
 */
export const isPageName = (name: string): name is PageName => Object.hasOwn(PAGES, name);

export function demoPage(name: PageName, origin: string) {
  const { image, title, siteName } = withOrigin(previewOf(name), origin);
  return html`<!doctype html>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <title>${title}</title>
    <meta property="og:title" content="${title}">
    <meta property="og:site_name" content="${siteName}">
    <meta property="og:image" content="${image}">
    <body style="max-width: 640px; margin: auto; font: 17px/1.5 system-ui; color: #2b2d42; background: #fff">
      <img src="${image}" alt="" style="width: 100%">
      <main style="padding: 12px 20px">
        <small>${siteName}</small>
        <h1 style="margin: 4px 0; line-height: 1.2">${title}</h1>
        <p>${PAGES[name][3]}</p>
      </main>
    </body>`;
}
