/*
 * Receives the JSON operations and passes each to the handler that an area registered under its
 * name. A call is parsed, journaled and offered to `faults` and `dialect` before `run` picks the
 * handler, so an injected answer leaves the operation undone. Handlers return plain fields or a
 * whole Response, and throw a Refusal to say no.
 */
import { bodyLimit } from "hono/body-limit";
import { type Answer, type Call, joinHandlers, type Routes } from "./area";
import { Fields, parseRecord } from "./Fields";
import { RESPONSE_CODE, Refusal } from "./Refusal";
import type { Server } from "./Server";
import { findSignedIn, SESSION_EXPIRED_MESSAGE } from "./sessions";

const MAX_BODY_BYTES = 2 * 1024 * 1024;

/**
 * `fields` come last, so a `responseCode` among them replaces the general one, which is how an
 * expired session gets its own code.
 */
export function failure(responseMessage: string, fields: object = {}) {
  return { responseCode: RESPONSE_CODE.failure, responseMessage, ...fields };
}

function expired(): never {
  throw new Refusal(SESSION_EXPIRED_MESSAGE, { responseCode: RESPONSE_CODE.sessionExpired });
}

/**
 * The hash must be the session id directly followed by the device id: "s1" and "d7" need "s1d7".
 * The device id is stored only after that check, and request tokens are later built from it.
 */
function sessionOf({ state, body }: Call) {
  const session = state.sessions.find(({ id }) => id === body.raw.sessionId);
  if (!session || body.raw.hash !== session.id + body.text("deviceId")) return expired();
  session.deviceId = body.text("deviceId");
  return session;
}

/**
 * `sessionOf` doesn't look at the member, so `findSignedIn` is needed too: a session without a
 * matching member counts as expired.
 */
const authenticate = (call: Call) => findSignedIn(call.state, sessionOf(call).id) ?? expired();

/** The two JSON families: `/chat/api/preLogin/<name>` and `/chat/api/postLogin/<name>`. */
export function addOperationRoutes(routes: Routes, server: Server) {
  const preLogin = joinHandlers(server.areas.map((area) => area.preLogin));
  const postLogin = joinHandlers(server.areas.map((area) => area.postLogin));
  const anySession = joinHandlers(server.areas.map((area) => area.anySession));

  function run(family: string, name: string, call: Call): Answer | Promise<Answer> {
    const open = family === "preLogin" && preLogin.get(name);
    if (open) return open(call);
    const guarded = family === "postLogin" && postLogin.get(name);
    if (guarded) return guarded({ ...call, ...authenticate(call) });
    // These handlers get the session but no member, and come last, so a `postLogin` handler of the
    // same name takes precedence.
    const duringSignUp = family === "postLogin" && anySession.get(name);
    if (duringSignUp) return duringSignUp({ ...call, session: sessionOf(call) });
    server.journal.noteProblem(`unknown operation ${family}/${name}`);
    throw new Refusal(`The development server does not know the operation "${name}".`);
  }

  routes.post(
    "/chat/api/:family/:name",
    bodyLimit({
      maxSize: MAX_BODY_BYTES,
      onError: (context) => context.json(failure("The request is too large."), 413),
    }),
    async (context) => {
      const { family, name } = context.req.param();
      const raw = parseRecord(await context.req.text());
      if (!raw) return context.json(failure("The body is not a JSON object."), 400);
      // Serves the journal only and doesn't check the hash; it is undefined for calls without a
      // known session.
      const email = findSignedIn(server.state, raw.sessionId)?.member.email;
      server.journal.noteRequest({ name, body: raw, email });

      const injected = await server.faults.intercept(name, context);
      if (injected) return injected;
      if (server.dialect.failsPage(name, raw)) return new Response("The server failed.", { status: 500 });
      try {
        const answer = await run(family, name, { server, state: server.state, body: new Fields(raw) });
        const response =
          answer instanceof Response
            ? answer
            : context.json({
                responseCode: RESPONSE_CODE.success,
                responseMessage: "Success",
                ...server.dialect.say(name, raw, answer),
              });
        // The response is built before this wait, so a held answer shows the state at the time of
        // the call.
        await server.faults.whileHeld(name);
        return response;
      } catch (error) {
        if (error instanceof Refusal) return context.json(failure(error.message, error.fields));
        throw error;
      }
    },
  );
}
