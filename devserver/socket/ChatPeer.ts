import type { Socket } from "node:net";
import { setTimeout as sleep } from "node:timers/promises";
import type { JsonRecord } from "../core/Fields";
import type { Lag } from "../core/Lag";

/**
 * How packets are laid on the byte stream: one write each, in pieces that cut through characters,
 * or several in one write with the NUL padding that the app has to skip.
 */
export type WriteMode = "whole" | "split" | "merged";

interface WritePolicy {
  writeMode: WriteMode;
  withheld: Set<unknown>;
}

const MAX_LINE_LENGTH = 4 * 1024 * 1024;
const SPLIT_PIECES = 5;
const MERGE_WINDOW_MS = 30;

/** One chat connection: cuts what arrives into lines and writes packets in order. */
export class ChatPeer {
  /** Both are set by a successful handshake. */
  email?: string;
  sessionId?: string;
  private received = "";
  private readonly unsent: string[] = [];
  private writing = false;
  private readonly toApp;

  constructor(
    private readonly socket: Socket,
    private readonly policy: WritePolicy,
    lag: Lag,
    onLine: (line: string) => void,
  ) {
    this.toApp = lag.inOrder();
    const fromApp = lag.inOrder();
    socket.setNoDelay(true).setEncoding("utf8");
    socket.on("error", () => this.close());
    socket.on("data", (text: string) => {
      const lines = (this.received + text).split("\r");
      this.received = lines.pop() ?? "";
      if (this.received.length > MAX_LINE_LENGTH) this.close();
      for (const line of lines) {
        fromApp(() => {
          if (line.trim() && !socket.destroyed) onLine(line);
        });
      }
    });
  }

  send(packet: JsonRecord) {
    if (this.policy.withheld.has(packet.ProtocolType)) return;
    const line = `${JSON.stringify(packet)}\r`;
    this.toApp(() => {
      this.unsent.push(line);
      if (!this.writing) void this.flush();
    });
  }

  close() {
    this.socket.destroy();
  }

  private async flush() {
    this.writing = true;
    while (this.unsent.length > 0 && this.socket.writable) {
      if (this.policy.writeMode === "merged") {
        await sleep(MERGE_WINDOW_MS);
        this.socket.write(this.unsent.splice(0).join("\0"));
      } else if (this.policy.writeMode === "split") {
        await this.writeInPieces(Buffer.from(this.unsent.shift() ?? ""));
      } else {
        this.socket.write(this.unsent.shift() ?? "");
      }
    }
    this.writing = false;
  }

  private async writeInPieces(bytes: Buffer) {
    const size = Math.ceil(bytes.length / SPLIT_PIECES);
    for (let start = 0; start < bytes.length; start += size) {
      this.socket.write(bytes.subarray(start, start + size));
      await sleep(1);
    }
  }
}
