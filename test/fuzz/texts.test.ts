/*
 * Feeds damaged and odd texts to the app's readers, its link opener and its markup drawing. Two
 * tests pass as long as nothing throws. The other two also check a result: which URL schemes were
 * opened, and whether a typed text comes back unchanged.
 */
import fc from "fast-check";
import { Parser } from "htmlparser2";
import { expect, it, vi } from "vitest";
import { drawableMarkup } from "@/components/html/drawableMarkup";
import { openURLLink } from "@/core/links/openLink";
import { NavigationService } from "@/navigation/NavigationService";
import { linking } from "@/platform/linking";
import { mutatedJson, mutatedText, runs } from "./mutations";
import { LINKS, READERS, readPost, stored } from "./readers";

it.each(READERS)("reads %s without a crash", (_name, samples, read) => {
  // With no samples there would be no real text to mutate, so an empty list fails at once.
  expect(samples).not.toEqual([]);
  fc.assert(
    fc.property(mutatedText(...samples), (text) => void read(text)),
    runs(500),
  );
});

it("reads a JSON form whose parts are missing or of another type", () => {
  const forms = mutatedJson(...stored("postDescExtra").map((text) => JSON.parse(text)));
  fc.assert(
    fc.property(forms, (postDescExtra) => readPost({ postDescExtra })),
    runs(1_000),
  );
});

it("never opens a link that reads a file or runs code", async () => {
  const opened: string[] = [];
  // The new length is above zero, so the app is told that the link opened.
  vi.spyOn(linking, "openUrl").mockImplementation(async (url) => opened.push(url) > 0);
  vi.spyOn(NavigationService, "navigate").mockImplementation((_route, params) => {
    if (params && "url" in params) opened.push(String(params.url));
  });
  for (const link of fc.sample(mutatedText(...LINKS), runs(2_000))) await openURLLink(link);

  const schemes = new Set(opened.flatMap((url) => (URL.canParse(url) ? new URL(url).protocol : [])));
  // Shows that links do get through. If none did, the next check would pass on an empty list.
  expect([...schemes]).toContain("https:");
  expect([...schemes].filter((scheme) => /^(file|javascript|data):/.test(scheme))).toEqual([]);
});

/** None of them closes an element, stands for one that needs no end, or is an entity. */
const TYPED = [
  ..."ab 1<>&;=/!\"'\n",
  ..."<s> <b> <code> </body> <!DOCTYPE html> <style> <script> </p> <a> &region=my &copy &lt".split(
    / (?=[<&])/,
  ),
];

it("draws a plain text as it was typed", () => {
  const typed = fc.array(fc.constantFrom(...TYPED), { maxLength: 30 }).map((pieces) => pieces.join(""));
  // Leaves out what may rightly change. "<b>a</p>" goes, as an end tag follows the opening one,
  // while "<b>a" stays. "&lt" followed by ";" goes too, as together they form an entity.
  const isPlain = (text: string) => !/<\/?(s|b|a|code|style|script)\b.*<\/|=|&[\w#]+;/is.test(text);
  const drawn = (text: string) => {
    let shown = "";
    new Parser({ ontext: (piece) => (shown += piece) }).end(drawableMarkup(text));
    return shown;
  };
  fc.assert(
    fc.property(typed.filter(isPlain), (text) => drawn(text) === text),
    runs(2_000),
  );
});
