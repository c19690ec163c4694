import { createServer as createHttpServer } from "node:http";
import { createServer as createTcpServer } from "node:net";
import { join } from "node:path";
import { getRequestListener } from "@hono/node-server";
import { AREAS } from "./areas";
import { type ControlClient, createControlClient } from "./controlClient";
import { type AppSource, proxyUpgrade } from "./core/appRoutes";
import type { Area } from "./core/area";
import { createRoutes } from "./core/createRoutes";
import { listen } from "./core/listen";
import { Server } from "./core/Server";
import { keepStateIn } from "./core/savedState";
import { RELAY_PATH, relay } from "./socket/relay";

const LOOPBACK = "127.0.0.1";

export interface DevServerOptions {
  /** The address to listen on; loopback by default. */
  host?: string;
  /** The first port to try for each listener; any free port by default. */
  ports?: { web: number; second: number; chat: number };
  /** Where state and uploads are kept between runs; without it they live in memory. */
  dataFolder?: string;
  app?: AppSource;
  heartbeatMs?: number;
  /** The seed of a slow network; fast by default. */
  lag?: number;
  /** The seed of another server's way to answer; plain by default. */
  dialect?: number;
  /** Areas beyond the standard ones, for a test that needs its own page or packet. */
  extraAreas?: Area[];
}

/** A running server. A test in the same process may also read and change `state` directly. */
export type DevServer = Server & {
  chatHost: string;
  chatPort: number;
  control: ControlClient;
  close(): Promise<void>;
};

export async function startDevServer(options: DevServerOptions = {}): Promise<DevServer> {
  const { host = LOOPBACK, ports, dataFolder, app, heartbeatMs, lag, dialect, extraAreas = [] } = options;
  const areas = [...AREAS, ...extraAreas];
  const server = new Server(areas, {
    heartbeatMs,
    lag,
    dialect,
    uploadFolder: dataFolder && join(dataFolder, "files"),
  });
  const handleRequest = getRequestListener(createRoutes(server, app).fetch, { overrideGlobalObjects: false });

  const chatHost = host === "0.0.0.0" ? LOOPBACK : host;
  const chatServer = createTcpServer((socket) => server.chat.accept(socket));
  const chat = await listen(chatServer, host, ports?.chat ?? 0);

  function listenForHttp(port = 0) {
    // Node's five seconds let a busy client reuse a connection just as it is being closed.
    const http = createHttpServer({ keepAliveTimeout: 120_000 }, handleRequest);
    http.on("upgrade", (request, socket, head) => {
      socket.on("error", () => socket.destroy());
      if (request.url?.startsWith(RELAY_PATH))
        relay(request, socket, head, { host: chatHost, port: chat.port });
      else if (app && "metroPort" in app) proxyUpgrade(request, socket, head, app.metroPort);
      else socket.destroy();
    });
    return listen(http, host, port);
  }
  const web = await listenForHttp(ports?.web);
  const second = await listenForHttp(ports?.second);
  server.origin = `http://${chatHost}:${web.port}`;
  server.secondOrigin = `http://${chatHost}:${second.port}`;
  const stopSaving = dataFolder ? keepStateIn(dataFolder, server) : undefined;

  return Object.assign(server, {
    chatHost,
    chatPort: chat.port,
    control: createControlClient(server.origin),
    async close() {
      server.faults.clear();
      await Promise.all([web.close(), second.close(), chat.close()]);
      stopSaving?.();
    },
  });
}
