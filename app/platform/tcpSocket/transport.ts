import NativeTcp from "react-native-tcp-socket";
import type { OpenTransport } from "./transport.types";

export const openTransport: OpenTransport = (host, port, events, timeoutMs) => {
  // Android connects on one of two threads, which an attempt without a limit would hold for minutes.
  const socket = NativeTcp.createConnection({ host, port, connectTimeout: timeoutMs }, events.opened);
  socket.on("data", (data) =>
    events.received(typeof data === "string" ? new TextEncoder().encode(data) : data),
  );
  socket.on("error", (error) => events.ended(error instanceof Error ? error : new Error(String(error))));
  socket.on("close", () => events.ended());
  return {
    send: (text) => void socket.write(text, "utf8"),
    close() {
      // A `destroy` that overtakes its `connect` kills the app on Android. A failed attempt destroys itself.
      if (socket.pending) socket.once("connect", () => socket.destroy());
      else socket.destroy();
    },
  };
};
