import { expect, it } from "vitest";
import { serverPerTest } from "../../../../../devserver/testClient";
import { fetchLinkPreview, readOpenGraph } from "./fetchLinkPreview";

const web = serverPerTest();

it("reads the first address in a text, and gets nothing from a bare page or a file", async () => {
  const { origin } = web.server;
  const preview = await fetchLinkPreview(` Look: ${origin}/pages/porch-video now`);
  expect(preview).toMatchObject({ title: "Porch Sessions: the closing song", siteName: "Green Screen" });

  for (const url of [`${origin}/pages/bare`, preview.image])
    expect(await fetchLinkPreview(url)).toEqual({ image: "", title: "", siteName: "" });
});

it("fails for a broken page and for a text without an address", async () => {
  await expect(fetchLinkPreview(`${web.server.origin}/pages/broken`)).rejects.toThrow("500");
  await expect(fetchLinkPreview("just words")).rejects.toThrow("no web address");
});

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
