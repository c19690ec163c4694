import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { gzipSync } from "node:zlib";
import { expect } from "@playwright/test";
import { POST } from "../../devserver/posts/demoPosts";
import { getPost } from "../../devserver/posts/posts";
import type { DevServer } from "../../devserver/startDevServer";
import type { App } from "./App";

const LINKS = 12;

/** Pages that are small, or that unpack to 100 MB. `counts` says how many huge ones the app has left before their end. */
export async function serveLinkedPages() {
  const head = "<html><head><title>Linked</title>";
  const pages = { small: gzipSync(head), huge: gzipSync(`${head}<script>${"x".repeat(100_000_000)}`) };
  const counts = { asked: 0, left: 0 };
  const server = createServer((request, response) => {
    response.setHeader("Access-Control-Allow-Origin", "*");
    response.setHeader("Access-Control-Allow-Headers", "*");
    if (request.method === "OPTIONS") return void response.end();
    response.setHeader("Content-Type", "text/html").setHeader("Content-Encoding", "gzip");
    if (request.url?.startsWith("/small")) return void response.end(pages.small);
    counts.asked++;
    // It is held open before its end, so that only a reader who has had enough can be done with it.
    response.write(pages.huge.subarray(0, -1_000));
    response.on("close", () => counts.left++);
  });
  await new Promise<void>((listening) => server.listen(0, "127.0.0.1", listening));
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  return { counts, origin, close: () => void server.close() };
}

/** Opens the article with a dozen links to such pages, and gives their number once all are drawn. */
export async function openLinkedArticle(app: App, { state }: DevServer, address: string): Promise<number> {
  const links = Array.from({ length: LINKS }, (_, index) => ({
    type: 2,
    value: { url: `${address}/${index}` },
  }));
  Object.assign(getPost(state, POST.article), {
    postDescExtra: JSON.stringify({ mainContent: [], additionalContent: links }),
  });
  await app.open("PostDetails", { postID: POST.article });
  await expect(app.text("Linked")).toHaveCount(LINKS);
  return LINKS;
}
