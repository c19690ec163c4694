/*
 * Joins a browser's WebSocket to a TCP connection of its own on the chat port and passes data both
 * ways. When either side closes or fails, the other is shut down as well.
 */
import type { IncomingMessage } from "node:http";
import { connect } from "node:net";
import type { Duplex } from "node:stream";
import { WebSocketServer } from "ws";

export const RELAY_PATH = "/dev/relay";

const upgrader = new WebSocketServer({ noServer: true, clientTracking: false });

/** Browsers have no TCP, so their bytes reach the chat port unchanged through a WebSocket. */
export function relay(
  request: IncomingMessage,
  socket: Duplex,
  head: Buffer,
  chat: { host: string; port: number },
) {
  upgrader.handleUpgrade(request, socket, head, (browser) => {
    const upstream = connect({ ...chat, noDelay: true });
    // Node queues what is written before the TCP connection is up.
    browser.on("message", (bytes: Buffer) => upstream.write(bytes));
    browser.on("error", () => upstream.destroy());
    browser.on("close", () => upstream.end());
    upstream.on("data", (bytes) => browser.send(bytes));
    upstream.on("error", () => browser.terminate());
    upstream.on("close", () => browser.close());
  });
}
