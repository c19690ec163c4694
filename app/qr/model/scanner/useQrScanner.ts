import { useCallback, useRef, useState } from "react";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { requestCameraPermission, requestReadStoragePermission } from "@/core/device/permissions";
import { asksForWebView, withWebScheme } from "@/core/links/linkKinds";
import { openURLSchemeWithCallback } from "@/core/links/openLink";
import { validURL } from "@/core/links/validURL";
import { navigateToWebScreen } from "@/core/links/webScreen";
import { NavigationService } from "@/navigation/NavigationService";
import { device } from "@/platform/device";
import type { ScannedCode } from "@/platform/QrCamera/types";

const BUSY_MS = 1000;

export interface QrScannerOptions {
  /** Gets every scanned text that is not opened as a link. */
  proceedWithQRData(text: string): unknown;
  /** The camera reported an empty code. */
  errorInvalidQR(): void;
  /** Hands over the code's raw text, not what Android makes of it for display. */
  requireOriginalData?: boolean;
  /** In the landing's tab, leaving goes to the home tab. */
  scanPrambLanding?: boolean;
}

const mayStartOnAndroid = async () => (await requestCameraPermission()) && requestReadStoragePermission();

/** A scanner that closes after each result, until it is opened again. */
export function useQrScanner(options: QrScannerOptions) {
  const [isOpen, setOpen] = useState(false);
  const busy = useRef(false);

  const openScanner = useCallback(() => {
    // On iOS the view asks for the camera itself, and offers the gallery either way.
    if (device.os === "ios") setOpen(true);
    else void mayStartOnAndroid().then(setOpen);
  }, []);

  function leave() {
    setOpen(false);
    if (options.scanPrambLanding) NavigationService.navigate(Constant.TAB_NAME_HOME);
    else NavigationService.goBack();
  }

  async function handleText(text: string) {
    const isLink = /^http/i.test(text) && validURL(text);
    if (isLink && asksForWebView(text)) {
      leave();
      await navigateToWebScreen({ webUrl: text });
    } else if (isLink && (await openURLSchemeWithCallback(withWebScheme(text)))) {
      leave();
    } else {
      await options.proceedWithQRData(text);
    }
  }

  function onScan(code: ScannedCode, source: "camera" | "gallery") {
    // The camera reports a code many times over before it is gone from the screen.
    if (source === "camera") {
      if (busy.current) return;
      busy.current = true;
      setTimeout(() => {
        busy.current = false;
      }, BUSY_MS);
    }
    setOpen(false);
    const text = options.requireOriginalData ? code.raw : code.text;
    if (text) inBackground("scanned code", () => handleText(text));
    else options.errorInvalidQR();
  }

  return { isOpen, openScanner, onScan, leave };
}
