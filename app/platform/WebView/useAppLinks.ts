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

/**
 * A page must not start other apps by itself, so each tap lets it open one. Many pages try a link to an app that may
 * be missing, and then its store's. `tappedAt` is the time of the first tap.
 */
export function useAppLinks(tappedAt = Number.NEGATIVE_INFINITY) {
  const lastTap = useRef(tappedAt);
  async function openForTap(url: string): Promise<boolean> {
    const tap = lastTap.current;
    if (elapsed() - tap >= TAP_MS) return false;
    lastTap.current = Number.NEGATIVE_INFINITY;
    const isOpen = await openInApp(url);
    if (!isOpen) lastTap.current = Math.max(lastTap.current, tap);
    return isOpen;
  }
  return {
    noteTap() {
      lastTap.current = elapsed();
    },
    isAppLink,
    /** Whether another app has opened. */
    open: (url: string): Promise<boolean> => (CONTACT_LINK.test(url) ? openInApp(url) : openForTap(url)),
  };
}
