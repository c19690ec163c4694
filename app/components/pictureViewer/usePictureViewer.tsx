import { useCallback, useEffect, useState } from "react";
import { Overlay } from "@/components/overlay/Overlay";
import { AppSession } from "@/core/AppSession";
import { setIsDarkTheme } from "@/store/actions/switches";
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

  const isOpen = shown !== undefined;
  useEffect(() => {
    if (!isOpen) return;
    const session = AppSession.getInstance();
    session.dispatch(setIsDarkTheme(true));
    return () => session.dispatch(setIsDarkTheme(false));
  }, [isOpen]);

  const viewer = (
    <Overlay visible={isOpen} backdropOpacity={1} onRequestClose={close}>
      {shown && <PictureViewer {...shown} onSave={onSave} onClose={close} />}
    </Overlay>
  );
  return { openViewer, viewer };
}
