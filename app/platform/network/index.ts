import NetInfo from "@react-native-community/netinfo";
import { createObservable } from "@/platform/support/listeners";
import type { Network } from "./types";

// An unknown state counts as connected: the request itself will tell.
const connected = createObservable(true);
NetInfo.addEventListener((state) => connected.set(state.isConnected !== false));

export const network: Network = {
  isConnected: async () => (await NetInfo.fetch()).isConnected !== false,
  async connectionType() {
    const { type } = await NetInfo.fetch();
    if (type === "wifi") return "wifi";
    if (type === "cellular") return "cellular";
    return type === "none" ? "none" : "other";
  },
  onChange: connected.subscribe,
};
