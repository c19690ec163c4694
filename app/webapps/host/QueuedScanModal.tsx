import { useCallback, useEffect, useRef } from "react";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { IOSQRScanModal, type IOSQRScanModalHandle } from "@/qr/model/scanner/IOSQRScanModal";
import { closeModal, ModalConstant } from "@/store/actions/modals";
import { useAppDispatch, useAppSelector } from "@/store/hooks";

const REARM_DELAY_MS = 500;

/** Draws the scan modal when the modal queue opens it. */
export function QueuedScanModal({ onResult }: { onResult(text: string): void }) {
  const dispatch = useAppDispatch();
  const modal = useRef<IOSQRScanModalHandle>(null);
  const isInFront = useScreenInFront();
  const isShowing = useAppSelector((state) => state.iOSQRScanModalReducer.data.isShowing) && isInFront;
  const close = useCallback(() => void dispatch(closeModal(ModalConstant.IOS_QR_SCAN_MODAL)), [dispatch]);
  // It closes once its page is covered: the queue would wait for what nobody sees.
  useEffect(() => (isShowing ? close : undefined), [isShowing, close]);

  function finish(text: string) {
    close();
    onResult(text);
    setTimeout(() => modal.current?.closeModal(), REARM_DELAY_MS);
  }

  return <IOSQRScanModal ref={modal} modalVisible={isShowing} closeDisplay={close} doneScanQR={finish} />;
}
