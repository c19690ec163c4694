/*
 * Joins the browser's own online state with a type switched by frame messages; either can take the
 * connection away, and each change of either refreshes the observable.
 */
import { onFrameMessage } from "@/platform/standIn/frameMessages.web";
import { createObservable } from "@/platform/support/listeners";
import type { ConnectionType, Network } from "./types";

let switchedTo: ConnectionType = "wifi";
const currentType = () => (navigator.onLine ? switchedTo : "none");
const connected = createObservable(currentType() !== "none");
const refresh = () => connected.set(currentType() !== "none");

window.addEventListener("online", refresh);
window.addEventListener("offline", refresh);
onFrameMessage("network", (value) => {
  // Both false and "offline" mean none; a value not named here, such as true, means wifi.
  if (value === "cellular") switchedTo = "cellular";
  else switchedTo = value === false || value === "offline" ? "none" : "wifi";
  refresh();
});

export const network: Network = {
  isConnected: async () => connected.get(),
  connectionType: async () => currentType(),
  onChange: connected.subscribe,
};
