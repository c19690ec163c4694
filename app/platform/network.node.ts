/*
 * Holds a connection in memory that setNetwork switches.
 */
import { createObservable } from "./listeners";
import type { ConnectionType, Network } from "./network.types";

let currentType: ConnectionType = "wifi";
const connected = createObservable(true);

export const network: Network = {
  isConnected: async () => connected.get(),
  connectionType: async () => currentType,
  onChange: connected.subscribe,
};

export function setNetwork(type: ConnectionType): void {
  // Stored before the observable is set, so a listener that asks for the type gets the new one.
  currentType = type;
  connected.set(type !== "none");
}
