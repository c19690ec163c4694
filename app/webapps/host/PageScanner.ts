import { inBackground } from "@/core/debugLog";
import { requestCameraPermission, requestReadStoragePermission } from "@/core/device/permissions";
import { withWebScheme } from "@/core/links/linkKinds";
import { openURLSchemeWithCallback } from "@/core/links/openLink";
import { validURL } from "@/core/links/validURL";
import { device } from "@/platform/device";
import { createObservable } from "@/platform/support/listeners";
import { leaveHost } from "./leaveHost";
import type { WebAppHost } from "./WebAppHost";

interface Scan {
  onResult(text: string, source: "camera" | "gallery"): void;
  /** The scanner was closed without a code. */
  onAbandon?(): void;
}

/** The scan that a page has asked for. Each takes only the first code reported. */
export class PageScanner {
  readonly running = createObservable<Scan | undefined>(undefined);

  constructor(private readonly host: () => WebAppHost) {}

  async start(scan: Scan): Promise<void> {
    // On iOS the view asks for the camera itself, and offers the gallery either way.
    const isAllowed =
      device.os === "ios" || ((await requestCameraPermission()) && (await requestReadStoragePermission()));
    if (isAllowed) this.running.set(scan);
  }

  /** Gives the scan that was running. */
  stop(): Scan | undefined {
    const scan = this.running.get();
    this.running.set(undefined);
    return scan;
  }

  finish(text: string, source: "camera" | "gallery"): void {
    const scan = this.stop();
    if (scan) this.QRAction(text, () => scan.onResult(text, source));
  }

  abandon(): void {
    const scan = this.stop();
    if (scan && this.host().scanPrambLanding) leaveHost(this.host());
    else scan?.onAbandon?.();
  }

  /** A scanned web address is both answered to the page and opened outside the app. */
  QRAction(text: string, answer: () => void): void {
    if (validURL(text)) {
      inBackground("scanned link", async () => {
        if (await openURLSchemeWithCallback(withWebScheme(text))) leaveHost(this.host());
      });
    }
    answer();
    this.host().onScanPrambResult?.();
  }
}
