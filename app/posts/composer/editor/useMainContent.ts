/*
 * Turns a press on a media tool into a change of the main content. The press is judged first, and
 * an open tool then either adds an empty link item at once, asks for pictures, or starts the
 * location modal. A location gets in by a longer way: the modal reports a coordinate, and the item
 * is added only after its snapshot has been read.
 */
import { Keyboard } from "react-native";
import { showAlert } from "@/core/alerts";
import type { Coordinate } from "@/platform/location/types";
import { inList } from "@/posts/composer/itemLists";
import { prepareMarkerModal, readMarkedPlace } from "@/posts/composer/location/markerPlace";
import { askToReplaceMedium } from "@/posts/composer/questions";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { ModalConstant } from "@/store/actions/modals";
import { useAppSelector } from "@/store/hooks";
import { useQueuedModal } from "@/store/useQueuedModal";
import { judgeTool, type MainTool, placeItem } from "./mainContentRule";
import type { Editor } from "./usePostEditor";

const PICTURES_PER_PICK = 20;

/** How media get into the main content. */
export function useMainContent({ store, addPictures }: Editor) {
  const modal = useQueuedModal(ModalConstant.LOCATION_MARKER_MODAL);
  const location = useAppSelector((state) => state.locationMarkerModalReducer.data.location);

  // `placeItem` runs when the returned change is applied, so it works on the list as it is then,
  // not as it was when the tool was pressed.
  function withMedium(item: PostContentItem) {
    const added = store.numbered(item);
    return inList("mainContent", (items) => placeItem(items, added));
  }

  function add(item: PostContentItem) {
    Keyboard.dismiss();
    store.update(withMedium(item));
  }

  // Adds nothing by itself. A video or location in the way therefore stays in the list until
  // `setLocation` places the new one, also when the modal is closed without a choice.
  const markLocation = (editedPlace?: Coordinate) =>
    prepareMarkerModal((start) => modal.open({ location: start }), editedPlace);

  async function openTool(tool: MainTool) {
    store.change({ postURLSchemeId: "" });
    if (tool === viewType.VIDEO) return add({ type: tool, value: { url: "" } });
    if (tool === viewType.WEB) return add({ type: tool, value: { url: "", caption: "", type: "" } });
    if (tool === viewType.LOCATION) return markLocation();
    return addPictures(PICTURES_PER_PICK, (value) => withMedium({ type: tool, value }));
  }

  return {
    markLocation,

    pressTool(tool: MainTool) {
      const verdict = judgeTool(store.get().mainContent, tool);
      if (verdict === "open") void openTool(tool);
      else if (verdict === "limit")
        showAlert(
          "You have reached the maximum of available media. Please delete one of the type to proceed.",
        );
      else askToReplaceMedium(verdict.replaces, () => openTool(tool));
    },

    markerModal: {
      modalVisible: modal.isShowing,
      location,
      closeDisplay: modal.close,
      // Reads the snapshot file, so that must be stored before this is called. If it cannot be
      // read, the main content stays as it was.
      async setLocation(coordinate: Coordinate) {
        const value = await readMarkedPlace(coordinate);
        if (value) add({ type: viewType.LOCATION, value });
      },
    },
  };
}
