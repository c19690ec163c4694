import { useEffect } from "react";
import { network } from "@/platform/network";

/** While `enabled`, runs `action` when the network is back. */
export function useNetworkReturn(action: () => void, enabled = true) {
  useEffect(() => {
    if (!enabled) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = network.onChange((isConnected) => {
      // The app itself hears of the network in the same turn, and sends nothing before.
      if (isConnected) timer = setTimeout(action, 0);
    });
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [action, enabled]);
}
