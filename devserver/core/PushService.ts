import { randomUUID } from "node:crypto";
import { streamSSE } from "hono/streaming";
import type { Routes } from "./area";
import type { State } from "./state";

export interface Push {
  /** Push services carry only texts here. */
  data: Record<string, string>;
  /** Shown by the system while the app is in the background. Without it the push is silent. */
  notification?: { title: string; body: string };
}

type Listener = (message: string) => void;

/** Stands in for the push services: one event stream for each device token. */
export class PushService {
  private readonly listeners = new Map<string, Listener>();
  private readonly undelivered = new Map<string, string[]>();

  constructor(private readonly server: { state: State }) {}

  /** Pushes to every device that the member is signed in on, and returns how many those are. */
  send(email: string, push: Push): number {
    const tokens = this.server.state.sessions.flatMap((session) =>
      session.email === email && session.pushToken ? [session.pushToken] : [],
    );
    for (const token of tokens) {
      const message = JSON.stringify({ messageId: randomUUID(), ...push });
      const listener = this.listeners.get(token);
      if (listener) listener(message);
      else this.undelivered.set(token, [...(this.undelivered.get(token) ?? []), message]);
    }
    return tokens.length;
  }

  clear() {
    this.undelivered.clear();
  }

  addRoutes(routes: Routes) {
    routes.get("/dev/push", (context) => {
      const token = context.req.query("token");
      if (!token) return context.text('The parameter "token" is required.', 400);
      return streamSSE(context, async (stream) => {
        const listener: Listener = (data) => void stream.writeSSE({ data });
        void stream.write(": listening\n\n");
        this.listeners.set(token, listener);
        for (const message of this.undelivered.get(token) ?? []) listener(message);
        this.undelivered.delete(token);
        await new Promise<void>((resolve) => stream.onAbort(resolve));
        if (this.listeners.get(token) === listener) this.listeners.delete(token);
      });
    });
  }
}
