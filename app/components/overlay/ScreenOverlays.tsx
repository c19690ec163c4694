import { ActionSheet } from "./ActionSheet";
import { CustomViewModal } from "./CustomViewModal";
import { ImageEditorHost } from "./ImageEditorHost";
import { PickOverlay } from "./PickOverlay";

/**
 * What any code can ask for above the screen in front. Every open screen draws its own, so that it hides, comes back
 * and closes with that screen; outside the screens stands what concerns the app.
 */
export const ScreenOverlays = () => (
  <>
    <ActionSheet />
    <CustomViewModal />
    <PickOverlay />
    <ImageEditorHost />
  </>
);
