import { expect, inject, test as plainTest } from "vitest";
import { type DevServer, startDevServer } from "../../devserver/startDevServer";
import { signedInStorage } from "../../e2e/support/signedInStorage";
import { newStorage } from "./driver/Engine";
import type { PhoneOptions } from "./driver/operations";
import { Phone } from "./driver/Phone";
import { BUNDLED_ORIGIN, type Storage } from "./driver/services";

declare module "vitest" {
  interface ProvidedContext {
    os: PhoneOptions["os"];
  }
}

/** The system under test: `vitest.config.ts` runs every file once for each. */
export const os = inject("os");
export const otherOs = os === "ios" ? "android" : "ios";

interface LaunchOptions extends Partial<PhoneOptions> {
  /** The e-mail of the member who is signed in already. Without it: a new install. */
  as?: string;
  /** Another phone's, for a second start on it. */
  storage?: Storage;
}

const SMALL_INDONESIAN: LaunchOptions = { language: "id", screenSize: "small" };

/** What layouts are tried on. Texts have the least room on the second, for which one system is enough. */
export const LAYOUT_PHONES: Record<string, LaunchOptions> =
  os === "android" ? { "a usual": {}, "a small Indonesian": SMALL_INDONESIAN } : { "a usual": {} };

export interface Fixtures {
  /** This test's own server, with fresh demo data. */
  server: DevServer;
  /** Starts the app on a new phone; call it again for a second member. */
  launch(options?: LaunchOptions): Promise<Phone>;
}

async function fillStorage(server: DevServer, url: string, email: string, { values, secrets }: Storage) {
  const stored = await signedInStorage({ ...server, origin: url }, email, true);
  for (const [key, value] of Object.entries(stored)) {
    const [, kind, name = ""] = /^(\w+):(.*)/.exec(key) ?? [];
    (kind === "secret" ? secrets : values).set(name, value);
  }
}

export const test = plainTest.extend<Fixtures>({
  // biome-ignore lint/correctness/noEmptyPattern: Vitest reads a fixture's needs from this pattern.
  server: async ({}, provide) => {
    const server = await startDevServer();
    await provide(server);
    await server.close();
    expect(server.journal.problems, "calls that the server could not handle").toEqual([]);
  },

  launch: async ({ server }, provide) => {
    const url = server.origin;
    // What it writes into its answers.
    server.origin = BUNDLED_ORIGIN;
    const phones: Phone[] = [];
    await provide(async ({ as, storage = newStorage(), ...options } = {}) => {
      if (as) await fillStorage(server, url, as, storage);
      const phone = new Phone({ os, ...options }, { url, chatPort: server.chatPort }, storage);
      phones.push(phone);
      if (!options.headless) await phone.until("the first screen", () => phone.route());
      return phone;
    });
    for (const phone of phones) await phone.stop();
    expect(phones.flatMap((phone) => phone.takeProblems())).toEqual([]);
  },
});
