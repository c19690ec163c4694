import { useEffect, useRef, useState } from "react";
import { processScanPrambQRData } from "@/qr/attendance/scanPrambUtil";
import type { ZRQRScannerHandle } from "@/qr/model/scanner/ZRQRScanner";

interface AttendanceScanOptions {
  title: string;
  invalidAction(): void;
  fromLanding?: boolean;
}

/** A scanner that opens at once, and the outcome of its scan. */
export function useAttendanceScan({ title, invalidAction, fromLanding }: AttendanceScanOptions) {
  const scanner = useRef<ZRQRScannerHandle>(null);
  const [pageTitle, setPageTitle] = useState<string>();
  const [result, setResult] = useState<string>();
  const [processing, setProcessing] = useState(false);
  useEffect(() => scanner.current?.openScanner(), []);

  async function process(scanned: string) {
    setProcessing(true);
    setResult(await processScanPrambQRData({ scanned, invalidAction, fromLanding }));
    setProcessing(false);
  }

  function restart() {
    // The result on its way would come up under the new scanner.
    if (processing) return;
    setPageTitle(undefined);
    setResult(undefined);
    scanner.current?.openScanner();
  }

  return { scanner, title: pageTitle ?? title, setPageTitle, result, processing, process, restart };
}
