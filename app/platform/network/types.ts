import type { Unsubscribe } from "@/platform/support/listeners";

export type ConnectionType = "wifi" | "cellular" | "other" | "none";

export interface Network {
  isConnected(): Promise<boolean>;
  connectionType(): Promise<ConnectionType>;
  /** Called when the connection is lost or comes back, not for the state at the time of the call. */
  onChange(listener: (isConnected: boolean) => void): Unsubscribe;
}
