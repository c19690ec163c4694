import fc from "fast-check";
import { Parser } from "htmlparser2";
import { expect, it, vi } from "vitest";
import { parseVoiceFileName } from "@/chat/protocol/mediaNames";
import { parseCardText, parseChips } from "@/chat/protocol/messageTexts";
import { drawableMarkup } from "@/components/html/drawableMarkup";
import { Constant } from "@/core/Constant";
import { openURLLink } from "@/core/links/openLink";
import { grabParamsFromURL } from "@/core/links/queryString";
import * as shareLink from "@/core/links/shareLink";
import { NavigationService } from "@/navigation/NavigationService";
import { linking } from "@/platform/linking";
import { clipText } from "@/posts/model/clipText";
import {
  readAdditionalContent,
  readEditableContent,
  readMainContent,
} from "@/posts/model/content/postContent";
import { readOpenGraph } from "@/posts/model/items/links/fetchLinkPreview";
import { processSinglePostListMedia } from "@/posts/model/mediaSplit";
import type { PostBean } from "@/posts/model/PostBean";
import { processVCardData, writeVCard } from "@/qr/cards/vCard";
import { startDevServer } from "../../devserver/startDevServer";
import { mutatedJson, mutatedText, runs, swollenText } from "./mutations";

/** Processor time, which a busy machine does not stretch. A quadratic reader needs several times this. */
const HANG_MS = 2_000;

const demo = await startDevServer();
await demo.close();
const stored = (field: "postDesc" | "additionalText" | "postDescExtra") =>
  demo.state.posts.flatMap((post) => (/^[<{[]/.test(post[field] ?? "") ? (post[field] ?? []) : []));

function readPost(post: PostBean) {
  clipText(processSinglePostListMedia(post).postDesc ?? "");
  for (const read of [readMainContent, readAdditionalContent, readEditableContent]) read(post);
}

const LINKS = [
  "https://example.com/a/b?c=d&webview=1#e",
  "www.example.com",
  "file:///documents/kept.txt?a=b&webview=1",
  "javascript:alert(1)",
  ...Object.values(Constant.ZR_CUSTOM_URL).map((kind) => `https://example.com/?${kind}12%20a&b=c`),
];

function readLink(link: string) {
  const { namesIdentifier: _, ...readers } = shareLink;
  for (const read of [...Object.values(readers), grabParamsFromURL]) read(link);
}

const VCARD = writeVCard({ name: "Ben", address1: "1 Lake Road", companyRegNo: "12, A", templateId: 2 });
const PAGE = '<html><head><title>A</title><meta property="og:image" content="/a.jpg"></head></html>';

const READERS: [name: string, samples: string[], read: (text: string) => unknown][] = [
  ["a post's description", stored("postDesc"), (postDesc) => readPost({ postDesc })],
  ["a post's sections", stored("additionalText"), (additionalText) => readPost({ additionalText })],
  ["a post's JSON form", stored("postDescExtra"), (postDescExtra) => readPost({ postDescExtra })],
  ["a linked page", [PAGE], (html) => readOpenGraph(html, "https://example.com/")],
  ["a link", LINKS, readLink],
  ["a vCard", [VCARD], processVCardData],
  [
    "a message's parts",
    ["Bike|RM 10", "a:-:b", "0:05;N]voice.aac"],
    (text) => [parseCardText, parseChips, parseVoiceFileName].map((read) => read(text)),
  ],
];

it.each(READERS)("reads %s without a crash or a hang", (_name, samples, read) => {
  expect(samples).not.toEqual([]);
  const isReadInTime = (text: string) => {
    const start = process.cpuUsage();
    read(text);
    return process.cpuUsage(start).user / 1_000 < HANG_MS;
  };
  fc.assert(fc.property(mutatedText(...samples), isReadInTime), runs(500));
  for (const text of fc.sample(swollenText(...samples), runs(40)))
    expect(isReadInTime(text), text.replace(/(.{1,40}?)\1{99,}/s, "$1$1$1…")).toBe(true);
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
  vi.spyOn(linking, "openUrl").mockImplementation(async (url) => opened.push(url) > 0);
  vi.spyOn(NavigationService, "navigate").mockImplementation((_route, params) => {
    if (params && "url" in params) opened.push(String(params.url));
  });
  for (const link of fc.sample(mutatedText(...LINKS), runs(2_000))) await openURLLink(link);

  const schemes = new Set(opened.flatMap((url) => (URL.canParse(url) ? new URL(url).protocol : [])));
  expect([...schemes]).toContain("https:");
  expect([...schemes].filter((scheme) => /^(file|javascript|data):/.test(scheme))).toEqual([]);
});

/** None of them closes an element, stands for one that needs no end, or is an entity. */
const TYPED = [
  ..."ab 1<>&;=/!\"'\n",
  ..."<s> <b> <code> </body> <!DOCTYPE html> <style> <script> </p> <a> &region=my &copy &lt".split(" "),
];

it("draws a plain text as it was typed", () => {
  const typed = fc.array(fc.constantFrom(...TYPED), { maxLength: 30 }).map((pieces) => pieces.join(""));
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
