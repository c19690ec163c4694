/*
 * Searches the sources under app for the texts given to translate, and fails if one has neither an
 * Indonesian entry nor a place in the list of texts that stay English. The sources are read as
 * text and not run.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import indonesian from "@/core/i18n/tables/id.json";

/** Names and abbreviations, and what the Indonesian app has always shown in English. */
const ENGLISH = [
  "Add or edit topics that you would like to see more. We will based our community suggestions, news & related events that interest you.",
  "Articles Post",
  "Bridge",
  "Customize Your Interests",
  "Marketplace",
  "PUBLIC",
  "Resend Follow Request",
  "RSVP",
  "SOS",
  "Sometimes it’s best to keep things simple to share your thoughts, idea or a topic. Choose ",
  "URL: ",
  "What are your interests?",
  "v",
];

const sources = readdirSync("app", { recursive: true, encoding: "utf8" }).filter((name) =>
  /(?<!\.test)\.tsx?$/.test(name),
);

test("every text that the app translates has an Indonesian entry", () => {
  // Takes the string literals within each call's parentheses. A text that is put together
  // elsewhere and passed as a variable is not seen.
  const texts = sources.flatMap((name) =>
    [...readFileSync(join("app", name), "utf8").matchAll(/\btranslate\(([^()]*)\)/g)].flatMap(
      ([, argument = ""]) =>
        // A comparison in the argument holds texts of its own.
        [...argument.replace(/[!=]== "[^"]*"/g, "").matchAll(/"((?:[^"\\]|\\.)+)"/g)].map(([text]) =>
          JSON.parse(text),
        ),
    ),
  );
  // If the pattern stopped matching, nothing would be missing and the test would pass without
  // checking anything.
  expect(texts.length).toBeGreaterThan(400);
  const missing = texts.filter((text) => !(text in indonesian) && !ENGLISH.includes(text));
  expect([...new Set(missing)]).toEqual([]);
});
