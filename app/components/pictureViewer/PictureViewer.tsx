/*
 * Shows a list of pictures as pages as wide as the window, with a close button, an optional
 * download button and a counter. The page number is kept here and handed to the pager, which
 * reports changes back through `setPage`. The same number picks the picture to save and the text
 * of the counter. The controls are placed absolutely and drawn after the pager, so they lie on top
 * of it.
 */
import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { CommonStyles } from "@/components/CommonStyles";
import { Pager } from "@/components/pager/Pager";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { ZoomablePicture } from "./ZoomablePicture";

export interface PictureViewerProps {
  /**
   * An empty entry still counts as a page: it shows a placeholder icon and has no download button.
   */
  pictures: readonly (string | null | undefined)[];
  /**
   * Counted from 0, while the counter adds one: index 2 of 5 pictures reads "3 / 5".
   */
  startIndex: number;
  /**
   * Without it there is no download button. It gets the entry just as it stands in `pictures`.
   */
  onSave?(picture: string, index: number): void;
  onClose(): void;
}

const white = Palette.color.COLOR_WHITE;

export function PictureViewer({ pictures, startIndex, onSave, onClose }: PictureViewerProps) {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  // The prop is only the initial value, so changing it later does not turn the page of a mounted
  // viewer.
  const [page, setPage] = useState(startIndex);
  const current = pictures[page];
  return (
    <View role="dialog" aria-label={translate("Photo")} style={CommonStyles.defaultFlex}>
      <Pager
        count={pictures.length}
        page={page}
        onPageChange={setPage}
        width={width}
        style={CommonStyles.defaultFlex}
        renderPage={(index) => <ZoomablePicture picture={pictures[index]} width={width} height={height} />}
      />
      <View style={[styles.header, { top: insets.top }]}>
        {onSave && current ? (
          <IconButton
            icon="download-outline"
            label={translate("Download")}
            color={white}
            onPress={() => onSave(current, page)}
            style={styles.button}
          />
        ) : null}
        <IconButton
          icon="close"
          label={translate("Close")}
          color={white}
          onPress={onClose}
          style={styles.button}
        />
      </View>
      <AppText color={white} aria-live="polite" style={[styles.position, { bottom: insets.bottom }]}>
        {`${page + 1} / ${pictures.length}`}
      </AppText>
    </View>
  );
}

/**
 * Spread into both the buttons and the counter; the dark tint keeps their white readable over a
 * bright picture.
 */
const chip = { borderRadius: normalizePixel(20), backgroundColor: "rgba(60, 60, 60, 0.6)" };
const styles = StyleSheet.create({
  header: {
    position: "absolute",
    right: 0,
    flexDirection: "row",
    gap: normalizePixel(12),
    margin: normalizePixel(14),
  },
  button: { ...chip, padding: normalizePixel(8) },
  position: {
    ...chip,
    position: "absolute",
    alignSelf: "center",
    overflow: "hidden",
    marginBottom: normalizePixel(24),
    paddingHorizontal: normalizePixel(14),
    paddingVertical: normalizePixel(5),
  },
});
