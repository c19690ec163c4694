/*
 * Wraps the full-screen scanner so that a code reported again and again reaches doneScanQR once.
 * The first result sets a flag that drops the later ones.
 */
import { type Ref, useImperativeHandle, useRef } from "react";
import { FullScreenScanner } from "./FullScreenScanner";
import { UNREADABLE_CODE } from "./scanFromGallery";

export interface IOSQRScanModalHandle {
  /** Lets the next opening deliver a result. */
  closeModal(): void;
}

interface IOSQRScanModalProps {
  ref?: Ref<IOSQRScanModalHandle>;
  modalVisible: boolean;
  closeDisplay(): void;
  doneScanQR(result: string): void;
}

/** The queued scan modal, which gives one result for each opening. */
export function IOSQRScanModal({ ref, modalVisible, closeDisplay, doneScanQR }: IOSQRScanModalProps) {
  const done = useRef(false);
  const rearm = () => {
    done.current = false;
  };
  useImperativeHandle(ref, () => ({ closeModal: rearm }));

  function processScanResult(text: string) {
    if (done.current) return;
    // Set before the callback and kept afterwards: the owner has to call closeModal before another
    // result can pass, unless the member closes the modal.
    done.current = true;
    doneScanQR(text);
  }

  return (
    <FullScreenScanner
      visible={modalVisible}
      noCodeText={UNREADABLE_CODE}
      onScan={({ text }) => processScanResult(text)}
      onClose={() => {
        rearm();
        closeDisplay();
      }}
    />
  );
}
