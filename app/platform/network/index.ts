import NetInfo, { type NetInfoState } from "@react-native-community/netinfo";
import { createObservable } from "@/platform/support/listeners";
import type { Network } from "./types";

/**
 * An unknown state counts as connected: the request itself will tell. Android calls it unconnected, at a start and on
 * networks that its module has no name for.
 */
const isConnected = (state: NetInfoState) => state.type === "unknown" || state.isConnected !== false;

const connected = createObservable(true);
NetInfo.addEventListener((state) => connected.set(isConnected(state)));

export const network: Network = {
  isConnected: async () => isConnected(await NetInfo.fetch()),
  async connectionType() {
    const { type } = await NetInfo.fetch();
    if (type === "wifi") return "wifi";
    if (type === "cellular") return "cellular";
    return type === "none" ? "none" : "other";
  },
  onChange: connected.subscribe,
};
