import { useEffect, useState, useSyncExternalStore } from "react";
import { appState } from "@/platform/appState";
import type { PageEnd } from "./types";

/**
 * For whoever draws a web view: one whose page has an `end` can't be used again, and is taken down until that is
 * gone. What Android has ended to save memory starts afresh once it is in front. Anything else might end over and
 * over, and waits for `renew`.
 */
export function useRenewal(isInFront = true) {
  const [end, setEnd] = useState<PageEnd>();
  const isActive = useSyncExternalStore(appState.onChange, () => appState.current() === "active");
  const isDue = end === "killed" && isInFront && isActive;
  useEffect(() => {
    if (isDue) setEnd(undefined);
  }, [isDue]);
  return { end, setEnd, renew: () => setEnd(undefined) };
}
