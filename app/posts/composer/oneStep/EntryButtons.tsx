/*
 * Places the shared action board over a picture or an entry; without `onChangePicture` the board
 * gets no photo action.
 */
import { StyleSheet, View } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { keepsFocus } from "@/platform/gestures/keepsFocus";
import { ContentActionBoard, type SectionProps } from "@/posts/model/items/board/ContentActionBoard";

interface EntryButtonsProps {
  /**
   * Left out for the main pictures, which are one medium and have no neighbours to move past.
   */
  section?: SectionProps;
  onChangePicture?(): void;
  onDelete(): void;
}

/** The action board, on the bottom right corner of what it acts on. */
export function EntryButtons({ section, onChangePicture, onDelete }: EntryButtonsProps) {
  // Callers show these buttons only while their area is active, so a press that took the input's
  // focus could remove them.
  return (
    <View {...keepsFocus} style={styles.corner}>
      <ContentActionBoard
        action={onChangePicture && { label: "Edit Photo", icon: "image-outline", onPress: onChangePicture }}
        section={section}
        onDelete={onDelete}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  corner: {
    position: "absolute",
    right: normalizePixel(6),
    bottom: 0,
    width: normalizePixel(90),
    height: normalizePixel(28),
  },
});
