import { Hono } from "hono";
import { type AppSource, addAppRoutes } from "./appRoutes";
import type { Routes } from "./area";
import { addControlRoutes } from "./controls";
import { addFileRoutes } from "./fileRoutes";
import { addOperationRoutes, failure } from "./operationRoutes";
import type { Server } from "./Server";

/** The paths that the real web server has. */
const SERVICE_PATHS = ["/chat/*", "/file_upload/*", "/plugins/*", "/QR"];

function allowOtherOrigins(routes: Routes, path: string) {
  routes.use(path, async (context, next) => {
    const { origin, "access-control-request-headers": requested = "" } = context.req.header();
    if (!origin) return next();
    // Set on Node's response, so that they also reach answers that bypass Hono.
    context.env.outgoing
      .setHeader("Access-Control-Allow-Origin", origin)
      .setHeader("Access-Control-Allow-Credentials", "true")
      .setHeader("Access-Control-Allow-Headers", requested)
      .setHeader("Vary", "Origin");
    return context.req.method === "OPTIONS" ? context.body(null, 204) : next();
  });
}

export function createRoutes(server: Server, app?: AppSource): Routes {
  const routes: Routes = new Hono();
  for (const path of [...SERVICE_PATHS, "/pages/*", "/dev/push"]) allowOtherOrigins(routes, path);

  for (const path of [...SERVICE_PATHS, "/pages/*"]) {
    routes.use(path, async (context, next) => {
      // Kept for the handler: what a page has sent arrives even if the page closes meanwhile.
      if (path === "/chat/*") await context.req.text();
      await server.lag.pass();
      await next();
      await server.lag.pass();
    });
  }

  for (const area of server.areas) area.routes?.(routes, server);
  addOperationRoutes(routes, server);
  addFileRoutes(routes, server);
  addControlRoutes(routes, server);
  server.push.addRoutes(routes);

  for (const path of SERVICE_PATHS) {
    routes.all(path, (context) => {
      server.journal.noteProblem(`unknown service ${context.req.method} ${context.req.path}`);
      return context.json(failure("The development server does not know this address."), 404);
    });
  }
  if (app) addAppRoutes(routes, app);

  routes.onError((error, context) => {
    // A page that closes in the middle of its request is no fault of the server.
    if (!context.env.incoming.readableAborted)
      server.journal.noteProblem(`${context.req.path} failed`, error);
    return context.json(failure("The server failed."), 500);
  });
  return routes;
}
