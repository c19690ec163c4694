/*
 * Scans a QR code into a business card and stores it. Focus on the screen opens the scanner
 * through its ref, and the text it reads goes through processVCardData to the saver from
 * useCardSave, which also closes the screen. A text that is no whole vCard, like a code the
 * scanner itself refuses, ends in an alert whose button opens the scanner again.
 */
import { useCallback, useEffect, useRef } from "react";
import { useOnFocus } from "@/components/hooks/useOnFocus";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { disableAndroidBackButton } from "@/core/device/androidBackButton";
import { translate } from "@/core/i18n/translate";
import type { ScreenProps } from "@/navigation/routeParams";
import { showInvalidCodeAlert } from "@/qr/model/scanner/invalidCodeAlert";
import { ScannerFrame } from "@/qr/model/scanner/ScannerFrame";
import { ZRQRScanner, type ZRQRScannerHandle } from "@/qr/model/scanner/ZRQRScanner";
import { useCardSave } from "./useCardSave";
import { processVCardData } from "./vCard";

export function ScanVcardQRScreen({ route }: ScreenProps<"ScanVcardQR">) {
  const store = useCardSave(route.params?.onSuccess);
  const scanner = useRef<ZRQRScannerHandle>(null);
  const openScanner = useCallback(() => scanner.current?.openScanner(), []);
  useOnFocus(openScanner);
  // A tapped notification can open a screen above this one, and that screen needs the key.
  const isInFront = useScreenInFront();
  // What the call returns becomes the effect's cleanup, so it runs when the screen loses the front
  // or unmounts.
  useEffect(() => (isInFront ? disableAndroidBackButton(true) : undefined), [isInFront]);

  const refuse = () => showInvalidCodeAlert(openScanner);

  async function collect(text: string) {
    const card = processVCardData(text);
    if (!card) return refuse();
    await store(card);
  }

  return (
    <ScannerFrame title={translate("Scan Business Card QR")}>
      <ZRQRScanner ref={scanner} requireOriginalData proceedWithQRData={collect} errorInvalidQR={refuse} />
    </ScannerFrame>
  );
}
