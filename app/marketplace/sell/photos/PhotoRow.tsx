/*
 * Draws one photo as a row with a picture on one side and the caller's controls on the other, and
 * defines what the deleting and sorting lists share: their props, the photo's key and the row's
 * pitch.
 */
import type { ReactNode } from "react";
import { type GestureResponderHandlers, StyleSheet, View } from "react-native";
import { NetPicture } from "@/components/NetPicture";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { type FormPhoto, formPhotoUri } from "@/core/media/formPhotos";

/**
 * Sorting turns the distance of a drag into rows by the pitch, here 192 + 2 * 10 = 212, so the
 * row's style has to keep using these two constants.
 */
const HEIGHT = 192;
const MARGIN = 10;
/** From the top of one row to the top of the next. */
export const ROW_PITCH = HEIGHT + 2 * MARGIN;

export interface PhotoListProps {
  photos: readonly FormPhoto[];
  onChange(photos: readonly FormPhoto[]): void;
}

/**
 * A photo is either a string or an object with a `path`. The lists use the result as the React
 * key, so it has to differ between photos.
 */
export const photoKey = (photo: FormPhoto) => (typeof photo === "string" ? photo : photo.path);

interface PhotoRowProps {
  photo: FormPhoto;
  index: number;
  /** Makes the picture a handle for dragging. */
  dragHandlers?: GestureResponderHandlers;
  /** The controls beside the picture. */
  children: ReactNode;
}

export function PhotoRow({ photo, index, dragHandlers, children }: PhotoRowProps) {
  return (
    <View role="group" aria-label={`${translate("Photo")} ${index + 1}`} style={styles.row}>
      <View style={styles.square} {...dragHandlers}>
        <NetPicture
          draggable={false}
          source={formPhotoUri(photo)}
          contentFit="cover"
          style={styles.picture}
        />
      </View>
      <View style={styles.controls}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    height: HEIGHT,
    margin: MARGIN,
    paddingStart: 7,
    borderRadius: 14,
    backgroundColor: Palette.color.COLOR_WHITE,
    boxShadow: "0 1px 4px rgba(0, 0, 0, 0.12)",
    userSelect: "none",
  },
  square: { width: "50%", maxWidth: HEIGHT - 14, aspectRatio: 1 },
  picture: { flex: 1, borderRadius: 10 },
  controls: { flex: 1, alignItems: "center", gap: 8 },
});
