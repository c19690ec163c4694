import { useSyncExternalStore } from "react";
import { translate } from "@/core/i18n/translate";
import { editorSession } from "@/platform/imageEditor";
import { ImageEditor } from "@/platform/imageEditor/ImageEditor";
import { Overlay } from "./Overlay";
import { useOpener } from "./useOpener";

/** Shows the cropper and the photo editor when `imageEditor` asks for them. Mount it once. */
export function ImageEditorHost() {
  const session = useSyncExternalStore(editorSession.subscribe, editorSession.get);
  const isInFront = useOpener(session, () => session?.finish(null));
  return (
    <Overlay visible={session !== null} isCovered={!isInFront} onRequestClose={() => session?.finish(null)}>
      {session && <ImageEditor key={session.image.path} session={session} translate={translate} />}
    </Overlay>
  );
}
