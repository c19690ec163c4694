import type { Browser, BrowserContextOptions } from "@playwright/test";
import { APP_PATH } from "../../devserver/core/appRoutes";
import type { DevServer } from "../../devserver/startDevServer";
import { App } from "./App";
import { PHONE } from "./browser";
import type { Handle } from "./inPage/handle";
import { appKeys, signedInStorage } from "./signedInStorage";

type Phone = Handle["phone"];
type PhoneSettings = {
  [Name in keyof Phone]?: Phone[Name] extends { get(): infer Value } ? Value : never;
} & { launchTap?: object };

export interface LaunchOptions {
  /** The e-mail of the member who is signed in already, such as `DEMO.amira`. Without it: a new install. */
  as?: string;
  os?: "android" | "ios";
  language?: "en" | "id";
  /** Lets a signed-in start go through the splash screen, which it otherwise skips. */
  splash?: boolean;
  /** Further keys of the app's key-value store; `undefined` leaves a key out. */
  stored?: Record<string, unknown>;
  /** Settings of the make-believe phone (docs/platform.md), such as `{ permissions: { contacts: "denied" } }`. */
  phone?: PhoneSettings;
  /** The link that launches the app. */
  link?: string;
  browser?: BrowserContextOptions;
}

/** Starts the app on a new phone. `onCreate` gets it before it loads, so that a failed start is seen too. */
export async function launchApp(
  browser: Browser,
  server: DevServer,
  options: LaunchOptions,
  onCreate?: (app: App) => void,
): Promise<App> {
  const { as, os = "android", language, splash = false, stored = {}, link } = options;
  const storage: Record<string, string> = {
    ...(as && (await signedInStorage(server, as, !splash))),
    ...appKeys({ zr_locale_code: language }),
  };
  for (const [name, value] of Object.entries(options.phone ?? {}))
    storage[`phone:${name}`] = JSON.stringify(value);
  for (const key of Object.keys(stored)) delete storage[`app:${key}`];
  const localStorage = Object.entries({ ...storage, ...appKeys(stored) }).map(([name, value]) => ({
    name,
    value,
  }));

  const context = await browser.newContext({
    ...PHONE,
    ...options.browser,
    storageState: { cookies: [], origins: [{ origin: server.origin, localStorage }] },
  });
  // Pages that a service worker has taken over escape a journey's `route`, unless they were intercepted before.
  await context.route("**/nothing-asks-for-this", (route) => route.abort());
  const app = new App(await context.newPage());
  onCreate?.(app);
  await app.page.goto(`${server.origin}${APP_PATH}?${new URLSearchParams({ os, ...(link && { link }) })}`);
  await app.started();
  return app;
}
