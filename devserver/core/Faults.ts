import { setTimeout as sleep } from "node:timers/promises";
import type { HttpBindings } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import type { Context } from "hono";

export type Fault =
  | { kind: "answer"; answer: object }
  | { kind: "status"; status: number }
  | { kind: "delay"; ms: number }
  | { kind: "drop" };

type HttpContext = Context<{ Bindings: HttpBindings }>;

/** Misbehaviour that a test has ordered for HTTP calls, by the name the journal gives them. */
export class Faults {
  /** While false, every call breaks off and the chat server takes no connection. */
  reachable = true;
  private queued = new Map<string, Fault[]>();
  private held = new Map<string, (() => void)[]>();
  private heldAnswers = new Map<string, (() => void)[]>();

  add(name: string, fault: Fault) {
    this.queued.set(name, [...(this.queued.get(name) ?? []), fault]);
  }

  hold(name: string) {
    this.held.set(name, this.held.get(name) ?? []);
  }

  holdAnswers(name: string) {
    this.heldAnswers.set(name, this.heldAnswers.get(name) ?? []);
  }

  countHeld(name: string) {
    return [this.held, this.heldAnswers].flatMap((held) => held.get(name) ?? []).length;
  }

  release(name: string) {
    for (const held of [this.held, this.heldAnswers]) {
      const waiting = held.get(name) ?? [];
      held.delete(name);
      for (const resume of waiting) resume();
    }
  }

  clear() {
    this.reachable = true;
    this.queued.clear();
    for (const name of [...this.held.keys(), ...this.heldAnswers.keys()]) this.release(name);
  }

  /** Waits, with an answer that is ready, for as long as such answers are held. */
  async whileHeld(name: string) {
    const waiting = this.heldAnswers.get(name);
    if (waiting) await new Promise<void>((resume) => waiting.push(resume));
  }

  /** The response to give in place of the real one, if any, after any ordered wait. */
  async intercept(name: string, context: HttpContext): Promise<Response | undefined> {
    if (!this.reachable) return breakOff(context);
    const fault = this.queued.get(name)?.shift();
    const waiting = this.held.get(name);
    if (waiting) await new Promise<void>((resume) => waiting.push(resume));
    switch (fault?.kind) {
      case "answer":
        return context.json(fault.answer);
      case "status":
        return new Response("The server failed.", { status: fault.status });
      case "drop":
        return breakOff(context);
      case "delay":
        await sleep(fault.ms, undefined, { ref: false });
    }
    return undefined;
  }
}

// Browsers silently repeat a request whose connection dies before the first byte, so send a few.
function breakOff({ env }: HttpContext): Response {
  env.outgoing.writeHead(200, { "Content-Length": 1024, "Cache-Control": "no-store" });
  env.outgoing.write("{", () => env.outgoing.destroy());
  return RESPONSE_ALREADY_SENT;
}
