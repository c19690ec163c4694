/*
 * Opens a native TCP socket and translates its events: text chunks become bytes, and whatever
 * comes as an error becomes an `Error`. A failure followed by `close` calls `ended` twice, so the
 * receiver has to tolerate that.
 */
import NativeTcp from "react-native-tcp-socket";
import type { OpenTransport } from "./transport.types";

export const openTransport: OpenTransport = (host, port, events) => {
  const socket = NativeTcp.createConnection({ host, port }, events.opened);
  socket.on("data", (data) =>
    events.received(typeof data === "string" ? new TextEncoder().encode(data) : data),
  );
  socket.on("error", (error) => events.ended(error instanceof Error ? error : new Error(String(error))));
  socket.on("close", () => events.ended());
  return {
    send: (text) => void socket.write(text, "utf8"),
    close: () => void socket.destroy(),
  };
};
