import type { JsonRecord } from "./Fields";

export interface ReceivedRequest {
  /** The operation's name, "upload" or "download", or the path of a plain route. */
  name: string;
  body: JsonRecord;
  /** The signed-in caller. */
  email?: string;
}

export interface ReceivedPacket {
  packet: JsonRecord;
  email?: string;
}

const KEPT_ENTRIES = 20_000;

/** What the server has received, and what went wrong on its side. Tests read all three lists. */
export class Journal {
  requests: ReceivedRequest[] = [];
  packets: ReceivedPacket[] = [];
  /** Unknown operations and crashed handlers. Any entry fails a journey. */
  problems: string[] = [];

  noteRequest(request: ReceivedRequest) {
    append(this.requests, request);
  }

  notePacket(packet: ReceivedPacket) {
    append(this.packets, packet);
  }

  noteProblem(problem: string, cause?: unknown) {
    const text = cause instanceof Error ? `${problem}: ${cause.stack}` : problem;
    append(this.problems, text);
    console.error(`\n!!! Development server: ${text}\n`);
  }

  clear() {
    this.requests = [];
    this.packets = [];
    this.problems = [];
  }
}

function append<T>(list: T[], entry: T) {
  if (list.push(entry) > KEPT_ENTRIES) list.splice(0, KEPT_ENTRIES / 2);
}
