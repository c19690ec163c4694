export interface TcpConnectOptions {
  host: string;
  port: number;
  /** How long to wait for the connection; running out is an error. */
  timeoutMs: number;
  onConnect(): void;
  /** UTF-8 text as it arrives, in chunks of any size. A character is never split. */
  onData(text: string): void;
  /** Always followed by `onClose`. */
  onError(error: Error): void;
  /** Called once, last of all, also after `destroy`. */
  onClose(): void;
}

export interface TcpConnection {
  /** Sends UTF-8 text. False when the connection is not open. */
  write(text: string): boolean;
  destroy(): void;
}

export interface TcpSocket {
  connect(options: TcpConnectOptions): TcpConnection;
}
