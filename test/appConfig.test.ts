/*
 * Checks that a release configuration demands every setting the app's source mentions, except the
 * optional ones.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { appConfig } from "../app.config";

/** These two have no development value that could slip into a release. */
const OPTIONAL = ["EXPO_PUBLIC_DEV_SERVER", "EXPO_PUBLIC_CHAT_PORT"];

/**
 * Read from the source, so a new setting is covered without a change here. The set drops repeated
 * mentions.
 */
const settings = [...new Set(readFileSync("app/core/settings.ts", "utf8").match(/EXPO_PUBLIC_\w+/g))].filter(
  (name) => !OPTIONAL.includes(name),
);
const release = {
  ZARNEL_RELEASE: "1",
  ...Object.fromEntries(settings.map((name) => [name, "https://example.com"])),
};

test("a release build fails on each missing setting, and names it", () => {
  expect(settings).toContain("EXPO_PUBLIC_API_DOMAIN");
  for (const name of settings) expect(() => appConfig({ ...release, [name]: "" })).toThrow(name);
  expect(appConfig(release).ios?.associatedDomains).toEqual(["applinks:example.com"]);
});
