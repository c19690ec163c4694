import type { WriteMode } from "../socket/ChatPeer";
import type { Routes } from "./area";
import type { JsonRecord } from "./Fields";
import { uploadFailure } from "./fileRoutes";
import { findMember } from "./members";
import { failure } from "./operationRoutes";
import type { Push } from "./PushService";
import { found } from "./Refusal";
import type { Server } from "./Server";
import { closeSessions, openSession } from "./sessions";
import type { State } from "./state";

/**
 * What tests and the front page can make the server do. `name` is an operation's name without its
 * leading "/", or "upload" or "download".
 */
function createControls(server: Server) {
  const { faults, lag, dialect, chat, journal } = server;
  return {
    reset: () => server.reset(),
    /** Takes the web server and the chat server down, or brings them back with their state. */
    setReachable(reachable: boolean) {
      faults.reachable = reachable;
      if (!reachable) chat.cut();
    },

    /** Slows everything that travels to and from the server (`Lag`); without a seed that ends. */
    setLag: (seed?: number) => lag.set(seed),
    /** Answers in another server's ways (`Dialect`); without a seed plainly again. */
    setDialect: (seed?: number, failsPages?: boolean) => dialect.set(seed, failsPages),
    /** From now on every list has pages of this size; without one, each has its usual size again. */
    setPageSize(size?: number) {
      server.state.pageSize = size;
    },

    /** A session id for the member, as if they had signed in. */
    openSession: (email: string) =>
      openSession(server.state, found(findMember(server.state, email), "member")).id,
    expireSessions: (email: string) => closeSessions(server.state, (session) => session.email === email),
    /** What the version check answers from now on: no update, an optional one or a forced one. */
    setUpgradeOption(option: State["upgradeOption"]) {
      server.state.upgradeOption = option;
    },

    /** The next call gets exactly this body. */
    answerNext: (name: string, answer: object) => faults.add(name, { kind: "answer", answer }),
    /** The next call is refused with this message. */
    failNext: (name: string, message: string) =>
      faults.add(name, { kind: "answer", answer: (name === "upload" ? uploadFailure : failure)(message) }),
    failNextWithStatus: (name: string, status: number) => faults.add(name, { kind: "status", status }),
    delayNext: (name: string, ms: number) => faults.add(name, { kind: "delay", ms }),
    /** The next call's connection breaks off in the middle of the answer. */
    dropNext: (name: string) => faults.add(name, { kind: "drop" }),
    /** Calls wait until `release`, for tests that look at the app in between. */
    hold: (name: string) => faults.hold(name),
    /** Answers wait until `release`, and tell then how things were when they were asked for. */
    holdAnswers: (name: string) => faults.holdAnswers(name),
    /** How many calls and answers are waiting. On a slow network they take a while to arrive. */
    countHeld: (name: string) => faults.countHeld(name),
    release: (name: string) => faults.release(name),

    /** Cuts the member's chat connections, or everybody's. */
    cutChat: (email?: string) => chat.cut(email),
    setChatWrites(mode: WriteMode) {
      chat.writeMode = mode;
    },
    /** Packets of these types are no longer sent (1 silences the heartbeat); `[]` ends that. */
    withholdPackets(types: number[]) {
      chat.withheld = new Set(types);
    },
    /** Packets of these types are lost on their way to the server; `[]` ends that. */
    ignorePackets(types: number[]) {
      chat.ignored = new Set(types);
    },
    sendPacket: (email: string, packet: JsonRecord) => chat.send(email, packet),
    isChatConnected: (email: string) => chat.isConnected(email),

    sendPush: (email: string, push: Push) => server.push.send(email, push),

    outbox: () => server.state.outbox,
    /** The requests received under this name, oldest first. */
    requests: (name: string) => journal.requests.filter((request) => request.name === name),
    /** The packets received with this `ProtocolType`, oldest first. */
    packets: (type: number) => journal.packets.filter(({ packet }) => packet.ProtocolType === type),
    problems: () => journal.problems,
  };
}

export type Controls = ReturnType<typeof createControls>;

/** `POST /dev/control/<name>` with the arguments as a JSON list. */
export function addControlRoutes(routes: Routes, server: Server) {
  const controls = new Map(Object.entries(createControls(server)));
  routes.post("/dev/control/:name", async (context) => {
    // This content type needs a preflight, which keeps other sites in the developer's browser out.
    if (context.req.header("Content-Type") !== "application/json") return context.text("Send JSON.", 415);
    const control = controls.get(context.req.param("name"));
    if (!control) return context.text("No such control.", 404);
    try {
      return Response.json({ result: Reflect.apply(control, undefined, await context.req.json()) });
    } catch (error) {
      return context.text(String(error), 400);
    }
  });
}
