/*
 * Builds the table of disturbances that strike while members write. Each entry changes the server
 * or one phone, then either is over at once or returns a function that undoes it. The caller has
 * to run that function, as the changed server settings otherwise stay for the rest of the run.
 */
import { PACKET } from "../../devserver/chat/chatState";
import type { DevServer } from "../../devserver/startDevServer";
import type { Phone } from "./Phone";

interface Scene {
  server: DevServer;
  phone: Phone;
}

/** Something that goes wrong. One that lasts gives the function that ends it. */
type Mishap = (scene: Scene) => Promise<(() => void) | undefined>;

const writes =
  (mode: "split" | "merged"): Mishap =>
  async ({ server }) => {
    server.chat.writeMode = mode;
    // Goes back to whole writes whatever the mode was before, so of two overlapping spells the
    // first to end ends both.
    return () => {
      server.chat.writeMode = "whole";
    };
  };

const loses =
  (which: "withheld" | "ignored", ...types: number[]): Mishap =>
  async ({ server }) => {
    for (const type of types) server.chat[which].add(type);
    return () => {
      for (const type of types) server.chat[which].delete(type);
    };
  };

export const MISHAPS = {
  "cut connections": async ({ server, phone }) => void server.chat.cut(phone.email),
  "spells of split writes": writes("split"),
  "spells of merged writes": writes("merged"),
  "spells of withheld answers": loses("withheld", PACKET.talkSend, PACKET.privateSend),
  "spells of lost acknowledgements": loses("ignored", PACKET.acknowledgement),
  "bursts of repeats": async ({ server, phone }) => {
    // Sends what is still held for this member once more, unchanged, so the phone meets message
    // ids it may already have stored. With nothing held the loop does nothing.
    for (const packet of Object.values(server.state.heldPackets[phone.email] ?? {}))
      server.chat.send(phone.email, packet);
    return undefined;
  },
  "broken downloads": async ({ server }) => void (await server.control.dropNext("download")),
  "broken uploads": async ({ server }) => void (await server.control.dropNext("upload")),
  "trips to the background": async ({ phone }) => {
    phone.app.setAppState("background");
    return () => phone.app.setAppState("active");
  },
  restarts: async ({ phone }) => void (await phone.restart()),
} satisfies Record<string, Mishap>;
