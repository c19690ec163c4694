/*
 * Shows a photo at full screen width behind a window of fixed height and lets the user drag it
 * vertically. The parent passes `stripRef` and can capture the view behind it to get just the
 * visible strip. The drag position stays inside this component, so that captured view is the only
 * way the chosen strip gets out.
 */
import { type RefObject, useRef, useState } from "react";
import { ActivityIndicator, Animated, Image, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { files } from "@/platform/files";
import { useDrag } from "@/platform/gestures/useDrag";
import type { CoverPhoto } from "./saveCover";

const WIDTH = ScreenMetrics.screenWidth;
const HEIGHT = normalizePixel(150);
const white = Palette.color.COLOR_WHITE;

interface CoverBandProps {
  photo: CoverPhoto | undefined;
  /** Gets the view that holds the strip alone, without the hint. */
  stripRef: RefObject<View | null>;
}

/** A window of the cover's size, behind which the photo is dragged up and down. */
export function CoverBand({ photo, stripRef }: CoverBandProps) {
  // Scales the height along with the width: a photo of 800 by 1200 on a screen 400 wide becomes
  // 600 high. A missing photo or a width of 0 falls back to the window's height, which avoids
  // dividing by zero.
  const height = photo?.width ? (photo.height * WIDTH) / photo.width : HEIGHT;
  // The current offset as a plain number for the next move to add to; `top` carries the same value
  // to the view without a render.
  const shift = useRef(0);
  const [top] = useState(() => new Animated.Value(0));
  const drag = useDrag({
    onMove({ y }) {
      // Keeps the photo covering the window. With a height of 600 and a window of 150 the offset
      // stays between -450 and 0. For a photo lower than the window the lower bound is positive,
      // so the outer minimum holds it at 0.
      shift.current = Math.min(0, Math.max(HEIGHT - height, shift.current + y));
      top.setValue(shift.current);
    },
  });

  // Must come after the hooks, which have to run in the same order on each render.
  if (!photo)
    return (
      <View style={styles.band}>
        <ActivityIndicator
          size="large"
          accessibilityLabel={translate("Loading")}
          color={Palette.color.COLOR_WARM_GREY}
        />
      </View>
    );

  // `collapsable={false}` keeps Android from flattening the strip's view away, which would leave
  // nothing to capture. The hint is a sibling of the strip, so it stays out of the picture.
  // "stretch" does not distort, as the box already has the photo's proportions.
  return (
    <View role="img" aria-label={translate("Cover photo")} style={styles.band} {...drag}>
      <View ref={stripRef} collapsable={false} style={[StyleSheet.absoluteFill, styles.strip]}>
        <Animated.View style={{ height, top }}>
          <Image
            source={{ uri: files.displayUri(photo.path) }}
            resizeMode="stretch"
            style={CommonStyles.defaultFlex}
          />
        </Animated.View>
      </View>
      <View style={styles.hint}>
        <Icon name="move" size={15} color={white} />
        <AppText font="bold" size={12} color={white} selectable={false}>
          {translate("Drag to move cover photo")}
        </AppText>
      </View>
    </View>
  );
}

/**
 * `overflow: "hidden"` cuts the photo to the window. Strip and hint ignore touches, so a drag
 * reaches the band that carries the handlers.
 */
const styles = StyleSheet.create({
  band: {
    alignSelf: "center",
    alignItems: "center",
    justifyContent: "center",
    width: WIDTH,
    userSelect: "none",
    height: HEIGHT,
    backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  strip: { overflow: "hidden", pointerEvents: "none", backgroundColor: white },
  hint: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(8),
    padding: normalizePixel(10),
    borderRadius: normalizePixel(9),
    backgroundColor: "rgba(0, 0, 0, 0.2)",
    pointerEvents: "none",
  },
});
