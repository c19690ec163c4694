/*
 * Carries the bytes over a WebSocket to the development server, whatever host and port were asked
 * for. It also follows the app's network state, so that going offline ends the connection with an
 * error even if the WebSocket itself stays up.
 */
import { devServerOrigin } from "@/platform/devServerOrigin";
import { network } from "@/platform/network";
import type { OpenTransport } from "./transport.types";

/** A page cannot open TCP, so the development server relays the bytes to its own chat port. */
export const openTransport: OpenTransport = (_host, _port, events) => {
  const socket = new WebSocket(`${devServerOrigin}/dev/relay`.replace(/^http/, "ws"));
  const loseNetwork = () => events.ended(new Error("The network is unreachable"));
  const stopWatching = network.onChange((isConnected) => isConnected || loseNetwork());

  // By default binary messages come as Blobs, whose bytes cannot be read at once.
  socket.binaryType = "arraybuffer";
  socket.onopen = async () => ((await network.isConnected()) ? events.opened() : loseNetwork());
  socket.onmessage = ({ data }) =>
    events.received(typeof data === "string" ? new TextEncoder().encode(data) : new Uint8Array(data));
  socket.onerror = () => events.ended(new Error("The connection failed"));
  socket.onclose = () => events.ended();
  return {
    send: (text) => socket.send(new TextEncoder().encode(text)),
    close() {
      // `tcpSocket` calls `close` after any ending, so the network listener goes then too.
      stopWatching();
      socket.close();
    },
  };
};
