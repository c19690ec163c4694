/*
 * Tests the way from a text to a link's preview: finding the address, choosing the scheme, reading
 * the head's tags and sharing out the turns. The first tests go through a development server, the
 * parser tests call `readOpenGraph` directly, and the last group replaces `fetch` to control which
 * address answers, fails or stays silent.
 */
import { afterEach, describe, expect, it, vi } from "vitest";
import { setDevice } from "@/platform/device/index.node";
import { serverPerTest } from "../../../../../devserver/testClient";
import { fetchLinkPreview, readOpenGraph } from "./fetchLinkPreview";

const web = serverPerTest();
const preview = (text: string, unwanted = new AbortController().signal) => fetchLinkPreview(text, unwanted);

it("reads the first address in a text, and gets nothing from a bare page or a file", async () => {
  const { origin } = web.server;
  const found = await preview(` Look: ${origin}/pages/porch-video now`);
  expect(found).toMatchObject({ title: "Porch Sessions: the closing song", siteName: "Green Screen" });

  // Neither is an error. A response that is not text or XHTML is parsed as an empty string, which
  // leaves all three fields empty.
  for (const url of [`${origin}/pages/bare`, found.image])
    expect(await preview(url)).toEqual({ image: "", title: "", siteName: "" });
});

it("fails for a broken page and for a text without an address", async () => {
  await expect(preview(`${web.server.origin}/pages/broken`)).rejects.toThrow("500");
  await expect(preview("just words")).rejects.toThrow("no web address");
});

// In turn: entities are decoded and a drawing's title is ignored; a tag beats the page title, even
// when given by `name`; the first of two pictures wins, and "../a.png" seen from /news/today
// becomes /a.png; a picture without a web scheme is dropped.
it.each([
  ["<title> Tea &amp; toast </title><svg><title>Logo</title></svg><img src=a.png>", "Tea & toast", ""],
  ['<title>Page</title><meta name="og:title" content="Tagged">', "Tagged", ""],
  [
    "<meta property=og:image content=../a.png><meta property=og:image content=b.png>",
    "",
    "https://a.test/a.png",
  ],
  ['<meta property="og:image" content="file:///etc/a.png">', "", ""],
])("reads %s", (html, title, image) => {
  expect(readOpenGraph(html, "https://a.test/news/today")).toMatchObject({ title, image });
});

it("leaves a page whose elements lie within each other without end", () => {
  // The title closes again, so the 201st open `<i>` passes the limit of 200 and pauses the parser.
  // The late tag is never reached, and the page title stands.
  const html = `<title>Deep</title>${"<i>".repeat(150_000)}<meta name=og:title content=Late>`;
  expect(readOpenGraph(html, "https://a.test")).toMatchObject({ title: "Deep" });
});

describe("with pages of its own", () => {
  /** Answers the addresses given, refuses plain ones that are not, and leaves all others waiting. */
  function serve(pages: Record<string, string>) {
    const asked: string[] = [];
    vi.spyOn(globalThis, "fetch").mockImplementation(async (input, init) => {
      const url = String(input);
      asked.push(url);
      // The title repeats the mapped text, so a preview tells which address answered.
      if (pages[url]) return new Response(`<title>${pages[url]}</title>`);
      if (url.includes("refused")) throw new Error("Refused");
      // Settles only through the request's signal, as a server that never answers would.
      return new Promise((_, reject) =>
        init?.signal?.addEventListener("abort", () => reject(new Error("Left"))),
      );
    });
    return asked;
  }
  afterEach(() => {
    vi.restoreAllMocks();
    vi.useRealTimers();
    vi.stubGlobal("__DEV__", true);
    setDevice({ os: "android" });
  });

  it("asks over https first, and over http where the phone may", async () => {
    const asked = serve({ "https://a.test": "Safe", "http://refused.test": "Plain" });
    expect([(await preview("a.test")).title, (await preview("http://refused.test")).title]).toEqual([
      "Safe",
      "Plain",
    ]);
    setDevice({ os: "ios" });
    vi.stubGlobal("__DEV__", false);
    // The query holds an https address of its own, so this also checks that the link's own scheme
    // is the one looked at and changed.
    const withAnother = "refused.test/?next=https://a.test";
    await expect(preview(`http://${withAnother}`)).rejects.toThrow("Refused");
    // "a.test" needs one request. The http link is refused over https and then asked plainly, but
    // on iOS outside development it has no second address, so the refusal is final.
    expect(asked).toEqual([
      "https://a.test",
      "https://refused.test",
      "http://refused.test",
      `https://${withAnother}`,
    ]);
  });

  it("lets others pass a silent link, which goes on waiting, and drops what nobody wants", async () => {
    vi.useFakeTimers();
    const asked = serve({ "https://quick.test": "Quick" });
    const left = new AbortController();
    // The `catch` turns each rejection into a string at once, so none is left unhandled while the
    // clock is moved.
    const silent = [1, 2, 3].map((nth) => preview(`https://silent.test/${nth}`, left.signal).catch(String));
    const unwanted = preview("https://never.test", AbortSignal.abort()).catch(String);
    const quick = preview("https://quick.test");
    // The three silent links hold all three turns. After these 5 seconds they give them up, and
    // only then is the quick link asked.
    await vi.advanceTimersByTimeAsync(5_000);
    expect(await quick).toMatchObject({ title: "Quick" });
    left.abort();
    // The silent links were still pending until `left` was aborted; that all four settle is the
    // point, not what they settle with.
    expect(await Promise.all([...silent, unwanted])).toHaveLength(4);
    // The unwanted link is missing here: its turn came, but it was rejected before any request.
    expect(asked).toEqual([...[1, 2, 3].map((nth) => `https://silent.test/${nth}`), "https://quick.test"]);
  });
});
