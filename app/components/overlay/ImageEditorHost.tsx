import { askToDropChanges } from "@/core/formAlerts";
import { translate } from "@/core/i18n/translate";
import { editorSessions } from "@/platform/imageEditor";
import { ImageEditor } from "@/platform/imageEditor/ImageEditor";
import { Overlay } from "./Overlay";
import { useOwnRequest } from "./useOwnRequest";

/** Shows the cropper and the photo editor when `imageEditor` asks for them on the surrounding screen. */
export function ImageEditorHost() {
  const session = useOwnRequest(editorSessions, ({ cancel }) => cancel(), askToDropChanges);
  return (
    <Overlay visible={session !== undefined} onRequestClose={session?.cancel}>
      {session && <ImageEditor key={session.image.path} session={session} translate={translate} />}
    </Overlay>
  );
}
