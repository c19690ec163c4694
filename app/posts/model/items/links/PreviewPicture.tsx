/*
 * Two boxes for a link's preview: a spinner while it is awaited, and the picture once it is known.
 * Both take their height from the shared `box` style, so swapping one for the other does not move
 * what lies below.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { NetPicture } from "@/components/NetPicture";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** The picture of a linked page, with whatever lies over it. */
export function PreviewPicture({ uri, children }: { uri?: string; children: ReactNode }) {
  // An empty `uri`, as a preview without a picture has, leaves just the backing and the children.
  // The picture is laid out absolutely, so the children are centred as if it were not there.
  return (
    <View style={[styles.box, styles.picture]}>
      {uri ? <NetPicture source={uri} contentFit="contain" style={StyleSheet.absoluteFill} /> : null}
      {children}
    </View>
  );
}

/** Holds the picture's place while the preview is fetched. */
export function PreviewSpinner() {
  return (
    <View style={[styles.box, styles.waiting]}>
      <ActivityIndicator accessibilityLabel={translate("Loading")} color={Palette.color.COLOR_BLACK} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: normalizePixel(200), alignItems: "center", justifyContent: "center" },
  picture: { backgroundColor: Palette.color.COLOR_BLACK_TRANSP },
  waiting: { backgroundColor: Palette.color.COLOR_BORDER_GREY },
});
