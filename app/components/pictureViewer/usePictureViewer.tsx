import { useCallback, useEffect, useState } from "react";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { Overlay } from "@/components/overlay/Overlay";
import { setIsDarkTheme } from "@/store/actions/switches";
import { useAppDispatch } from "@/store/hooks";
import { PictureViewer, type PictureViewerProps } from "./PictureViewer";

/**
 * The full-screen picture viewer of one screen. Draw `viewer` anywhere in it, and call `openViewer` with
 * addresses or app paths. With `onSave` the viewer has a download button.
 */
export function usePictureViewer({ onSave }: Pick<PictureViewerProps, "onSave"> = {}) {
  const [shown, setShown] = useState<Pick<PictureViewerProps, "pictures" | "startIndex">>();
  const close = useCallback(() => setShown(undefined), []);

  /** Opens nothing when there is no picture at `startIndex`. */
  const openViewer = useCallback((pictures: PictureViewerProps["pictures"], startIndex = 0) => {
    if (pictures[startIndex]) setShown({ pictures, startIndex });
  }, []);

  const dispatch = useAppDispatch();
  const isOpen = shown !== undefined;
  const isInFront = useScreenInFront();
  // Also on a return to the screen, which reports its own look by then.
  useEffect(() => {
    if (isOpen && isInFront) dispatch(setIsDarkTheme(true));
  }, [dispatch, isOpen, isInFront]);
  useEffect(() => (isOpen ? () => void dispatch(setIsDarkTheme(false)) : undefined), [dispatch, isOpen]);

  const viewer = (
    <Overlay visible={isOpen} backdropOpacity={1} onRequestClose={close}>
      {shown && <PictureViewer {...shown} onSave={onSave} onClose={close} />}
    </Overlay>
  );
  return { openViewer, viewer };
}
