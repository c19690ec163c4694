/*
 * Opens Node's own TCP socket, with `noDelay` so that small writes leave at once. A failure calls
 * `ended` for the error and again for `close`.
 */
import { createConnection } from "node:net";
import type { OpenTransport } from "./transport.types";

export const openTransport: OpenTransport = (host, port, events) => {
  const socket = createConnection({ host, port, noDelay: true }, events.opened);
  socket.on("data", events.received);
  socket.on("error", events.ended);
  socket.on("close", () => events.ended());
  return {
    send: (text) => void socket.write(text),
    close: () => void socket.destroy(),
  };
};
