import { useRef } from "react";
import { linking } from "@/platform/linking";
import { elapsed } from "@/platform/support/elapsed";
import { appAddresses, isAppLink } from "./appLinks";

/** Any page may ask for these; what they open asks the member again. */
const CONTACT_LINK = /^(?:tel|sms|mailto):/i;
/** A link may lead through several sites before it reaches its app. */
const TAP_MS = 5_000;

async function openInApp(url: string): Promise<boolean> {
  for (const address of appAddresses(url)) if (await linking.openUrl(address)) return true;
  return false;
}

/** A page must not start other apps by itself, so each tap lets it open one. `tappedAt` is that of the first. */
export function useAppLinks(tappedAt = Number.NEGATIVE_INFINITY) {
  const lastTap = useRef(tappedAt);
  function isWanted(url: string): boolean {
    if (CONTACT_LINK.test(url)) return true;
    const isTapped = elapsed() - lastTap.current < TAP_MS;
    lastTap.current = Number.NEGATIVE_INFINITY;
    return isTapped;
  }
  return {
    noteTap() {
      lastTap.current = elapsed();
    },
    isAppLink,
    /** Whether another app has opened. */
    open: async (url: string): Promise<boolean> => isWanted(url) && openInApp(url),
  };
}
