/*
 * Turns a transport's bytes into a text connection. `state` goes from connecting to open to closed
 * and never back, and each callback and write checks it first. Timeout, failure, the peer's ending
 * and `destroy` all meet in `close`, which reports the end once.
 */
import { openTransport } from "./transport";
import type { TransportEvents } from "./transport.types";
import type { TcpSocket } from "./types";

export const tcpSocket: TcpSocket = {
  connect({ host, port, timeoutMs, onConnect, onData, onError, onClose }) {
    let state: "connecting" | "open" | "closed" = "connecting";
    // Keeps the bytes of an unfinished character until the next chunk. A chunk that holds nothing
    // else decodes to "" and is not reported.
    const decoder = new TextDecoder();
    const timer = setTimeout(() => close(new Error("The connection timed out")), timeoutMs);

    const events: TransportEvents = {
      opened() {
        if (state !== "connecting") return;
        state = "open";
        clearTimeout(timer);
        onConnect();
      },
      received(bytes) {
        if (state !== "open") return;
        const text = decoder.decode(bytes, { stream: true });
        if (text) onData(text);
      },
      ended: close,
    };
    const transport = openTransport(host, port, events, timeoutMs);

    // Every send crosses into the system, so what one turn writes leaves together: a burst of messages
    // brings a hundred acknowledgements at a time.
    let unsent = "";
    function flush() {
      const text = unsent;
      unsent = "";
      if (state === "open" && text) transport.send(text);
    }

    function close(error?: Error) {
      // An error and the `close` after it both arrive here; the second finds the state closed and
      // stops.
      if (state === "closed") return;
      state = "closed";
      clearTimeout(timer);
      transport.close();
      // Never from inside the caller's own `destroy`.
      void Promise.resolve().then(() => {
        if (error) onError(error);
        onClose();
      });
    }

    return {
      write(text) {
        if (state !== "open") return false;
        // The first write of a turn schedules the flush, and later ones just add to `unsent`.
        if (!unsent) void Promise.resolve().then(flush);
        unsent += text;
        return true;
      },
      destroy() {
        // Has to come before `close`, as a flush in the closed state throws its text away.
        flush();
        close();
      },
    };
  },
};
