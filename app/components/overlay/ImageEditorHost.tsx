import { askToDropChanges } from "@/core/formAlerts";
import { translate } from "@/core/i18n/translate";
import { editorSession } from "@/platform/imageEditor";
import { ImageEditor } from "@/platform/imageEditor/ImageEditor";
import { Overlay } from "./Overlay";
import { useOpener } from "./useOpener";

/** Shows the cropper and the photo editor when `imageEditor` asks for them. Mount it once. */
export function ImageEditorHost() {
  const { request: session, isInFront } = useOpener(
    editorSession,
    (shown) => shown?.finish(null),
    askToDropChanges,
  );
  return (
    <Overlay visible={session !== null} isCovered={!isInFront} onRequestClose={() => session?.finish(null)}>
      {session && <ImageEditor key={session.image.path} session={session} translate={translate} />}
    </Overlay>
  );
}
