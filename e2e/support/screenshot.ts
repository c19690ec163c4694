// npm run screenshot -- [Route] [--params '{"postId":1}'] [--as ben|nobody] [--os ios] [--language id]
//   [--tap "a label or text"]… [--height 1600] [--wait 1000] [--name file-name]
import { parseArgs } from "node:util";
import { chromium } from "@playwright/test";
import type { RouteName } from "@/navigation/routeParams";
import { startDevServer } from "../../devserver/startDevServer";
import { browserBuild, launchOptions, PHONE } from "./browser";
import { launchApp } from "./launchApp";

/**
 * Unknown options throw here, before a server or browser has started. Values arrive as strings, so
 * `height` and `wait` are converted where they are used.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    params: { type: "string", default: "{}" },
    as: { type: "string", default: "amira" },
    os: { type: "string" },
    language: { type: "string" },
    tap: { type: "string", multiple: true, default: [] },
    height: { type: "string", default: String(PHONE.viewport.height) },
    wait: { type: "string", default: "1000" },
    name: { type: "string" },
  },
});
const [route] = positionals;

async function main() {
  const server = await startDevServer({ app: browserBuild() });
  const browser = await chromium.launch(launchOptions());
  try {
    const app = await launchApp(browser, server, {
      as: values.as === "nobody" ? undefined : `${values.as}@example.com`,
      os: values.os === "ios" ? "ios" : "android",
      language: values.language === "id" ? "id" : undefined,
      browser: { viewport: { ...PHONE.viewport, height: Number(values.height) }, deviceScaleFactor: 2 },
    });
    // Without a route the app stays on its first screen, and `--params` isn't even parsed.
    if (route) await app.open(route as RouteName, JSON.parse(values.params));
    // Taps follow the order of the command line. Each takes the first match in the page, button or
    // text, and one that can't be clicked within ten seconds ends the run.
    for (const label of values.tap)
      await app.button(label).or(app.text(label)).first().click({ timeout: 10_000 });
    await app.page.waitForTimeout(Number(values.wait));
    const path = await app.screenshot(values.name ?? route ?? "start");
    console.log(`${path} shows ${(await app.route())?.name}`, ...app.errors);
  } finally {
    // Runs after a failed step too, as an open browser or server would keep the process from
    // ending.
    await Promise.all([browser.close(), server.close()]);
  }
}

void main();
