import { readFile } from "node:fs/promises";
import { type IncomingMessage, request } from "node:http";
import { connect } from "node:net";
import { join } from "node:path";
import type { Duplex } from "node:stream";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import { getMimeType } from "hono/utils/mime";
import type { Routes } from "./area";

/** Where the browser build comes from: an export on disk, or a running Metro. */
export type AppSource = { folder: string } | { metroPort: number };

export const APP_PATH = "/app";

/** The export names scripts, fonts and pictures by their content, so the browser may keep them for good. */
const CONTENT_HASH = /[.-][0-9a-f]{32}[.@]/;

function serveExport(routes: Routes, folder: string) {
  routes.get("*", async (context, next) => {
    const path = context.req.path === APP_PATH ? "index.html" : context.req.path;
    if (path.includes("..")) return next();
    const bytes = await readFile(join(folder, path)).catch(() => undefined);
    if (!bytes) return next();
    return context.body(bytes, 200, {
      "Content-Type": getMimeType(path) ?? "application/octet-stream",
      "Cache-Control": CONTENT_HASH.test(path) ? "max-age=31536000, immutable" : "no-cache",
    });
  });
}

function proxyMetro(routes: Routes, port: number) {
  // Sandboxed pages ask for the relay with the origin "null", on which Metro throws.
  routes.get("/web-view-relay.js", ({ env }, next) => {
    delete env.incoming.headers.origin;
    return next();
  });
  routes.all("*", ({ env: { incoming, outgoing }, req }) => {
    const path = req.path === APP_PATH ? "/" : incoming.url;
    const { method, headers } = incoming;
    const upstream = request({ host: "localhost", port, path, method, headers }, (answer) => {
      answer.pipe(outgoing.writeHead(answer.statusCode ?? 502, answer.headers));
    });
    upstream.on("error", () => {
      if (outgoing.headersSent) return outgoing.destroy();
      return outgoing.writeHead(503, { Refresh: "1" }).end("The app's bundler is starting…");
    });
    incoming.pipe(upstream);
    return RESPONSE_ALREADY_SENT;
  });
}

/** The app is served from the server's own origin, so one build finds its server on any port. */
export function addAppRoutes(routes: Routes, source: AppSource) {
  if ("folder" in source) serveExport(routes, source.folder);
  else proxyMetro(routes, source.metroPort);
}

/** Hands Metro's own WebSockets (live reload, logs) through. */
export function proxyUpgrade(incoming: IncomingMessage, socket: Duplex, head: Buffer, port: number) {
  const headers = Object.entries(incoming.headers).map(([name, value]) => `${name}: ${value}\r\n`);
  const upstream = connect(port, "localhost");
  upstream.write(`GET ${incoming.url} HTTP/1.1\r\n${headers.join("")}\r\n`);
  upstream.write(head);
  upstream.on("error", () => socket.destroy());
  socket.on("close", () => upstream.destroy());
  socket.pipe(upstream).pipe(socket);
}
