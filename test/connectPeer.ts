/*
 * Opens a session for an email, signs in with it over a raw TCP socket to the dev server's chat
 * port, and returns `send` and `received`, which share one growing list of parsed packets.
 */
import { connect } from "node:net";
import { expect, onTestFinished, vi } from "vitest";
import type { JsonRecord } from "../devserver/core/Fields";
import type { DevServer } from "../devserver/startDevServer";

/** A member on a bare connection, who acknowledges nothing and can send anything. */
export async function connectPeer(server: DevServer, email: string, onPacket?: (packet: JsonRecord) => void) {
  const SessionID = await server.control.openSession(email);
  const socket = connect(server.chatPort, server.chatHost).setEncoding("utf8");
  onTestFinished(() => void socket.destroy());
  const packets: JsonRecord[] = [];
  let rest = "";
  socket.on("data", (text) => {
    // A chunk can end inside a packet, so the piece after the last "\r" waits in `rest`:
    // `{..}\r{"a` gives one packet now and keeps `{"a` for the next chunk.
    const lines = `${rest}${text}`.split("\r");
    rest = lines.pop() ?? "";
    for (const line of lines) {
      const packet = JSON.parse(line.replaceAll("\0", ""));
      packets.push(packet);
      onPacket?.(packet);
    }
  });
  const peer = {
    send: (packet: JsonRecord) => void socket.write(`${JSON.stringify(packet)}\r`),
    received: (type: number) => packets.filter((packet) => packet.ProtocolType === type),
  };
  peer.send({ ProtocolType: 2, SessionID, UserID: email });
  await vi.waitFor(() => expect(server.chat.isConnected(email)).toBe(true), { interval: 10 });
  return peer;
}
