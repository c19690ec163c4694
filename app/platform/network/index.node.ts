/*
 * Simulates the network with two variables, which setNetwork keeps in step.
 */
import { createObservable } from "@/platform/support/listeners";
import type { ConnectionType, Network } from "./types";

let currentType: ConnectionType = "wifi";
const connected = createObservable(true);

export const network: Network = {
  isConnected: async () => connected.get(),
  connectionType: async () => currentType,
  onChange: connected.subscribe,
};

export function setNetwork(type: ConnectionType): void {
  // The type changes first: listeners run by the next line may already read it.
  currentType = type;
  connected.set(type !== "none");
}
