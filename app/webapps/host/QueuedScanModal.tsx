import { useRef } from "react";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { IOSQRScanModal, type IOSQRScanModalHandle } from "@/qr/model/scanner/IOSQRScanModal";
import { closeModal, ModalConstant } from "@/store/actions/modals";
import { useAppDispatch, useAppSelector } from "@/store/hooks";

const REARM_DELAY_MS = 500;

/** Draws the scan modal when the modal queue opens it. */
export function QueuedScanModal({ onResult }: { onResult(text: string): void }) {
  const dispatch = useAppDispatch();
  const modal = useRef<IOSQRScanModalHandle>(null);
  const isShowing = useAppSelector((state) => state.iOSQRScanModalReducer.data.isShowing);
  const isInFront = useScreenInFront();
  const close = () => void dispatch(closeModal(ModalConstant.IOS_QR_SCAN_MODAL));

  function finish(text: string) {
    close();
    onResult(text);
    setTimeout(() => modal.current?.closeModal(), REARM_DELAY_MS);
  }

  return (
    <IOSQRScanModal
      ref={modal}
      modalVisible={isShowing && isInFront}
      closeDisplay={close}
      doneScanQR={finish}
    />
  );
}
