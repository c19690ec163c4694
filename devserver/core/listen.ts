/*
 * Binds a server to a port and hands back the port it really got, with a way to shut down.
 * Connections are tracked from before the first attempt, so `close` knows all of them.
 */
import { once } from "node:events";
import type { AddressInfo, Server, Socket } from "node:net";

const PORTS_TRIED = 50;

export interface Listener {
  port: number;
  close(): Promise<void>;
}

/** Listens on the port or the next free one (0: any). Closing also ends every open connection. */
export async function listen(server: Server, host: string, firstPort: number): Promise<Listener> {
  const sockets = new Set<Socket>();
  server.on("connection", (socket) => {
    sockets.add(socket);
    socket.on("close", () => sockets.delete(socket));
  });

  for (let port = firstPort; !server.listening; port++) {
    // Only a port in use leads to another attempt; from 3000, the last one tried is 3050.
    await once(server.listen(port, host), "listening").catch((error: NodeJS.ErrnoException) => {
      if (error.code !== "EADDRINUSE" || port >= firstPort + PORTS_TRIED) throw error;
    });
  }

  return {
    port: (server.address() as AddressInfo).port,
    close: () =>
      new Promise((resolve) => {
        // The callback waits for open connections to end, so without destroying them an idle one
        // could hold up `close`.
        server.close(() => resolve());
        for (const socket of sockets) socket.destroy();
      }),
  };
}
