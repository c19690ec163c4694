export interface Random {
  /** A version 4 UUID in lower case. */
  uuid(): string;
  /** Cryptographically strong bytes. */
  bytes(count: number): Uint8Array;
}
