export interface TransportEvents {
  opened(): void;
  received(bytes: Uint8Array): void;
  ended(error?: Error): void;
}

/** The bare byte stream under `tcpSocket`. */
export type OpenTransport = (
  host: string,
  port: number,
  events: TransportEvents,
  timeoutMs: number,
) => { send(text: string): void; close(): void };
