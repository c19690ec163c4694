/*
 * Provides a loading frame and the grey shapes to put into it. The frame moves one light band from
 * left to right over its children in an endless loop, and stops it on unmount. The shapes have no
 * animation of their own, so they shine only inside a frame.
 */
import { LinearGradient } from "expo-linear-gradient";
import { type ReactNode, useEffect, useState } from "react";
import {
  Animated,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { translate } from "@/core/i18n/translate";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useNativeDriver } from "@/platform/animation";

const SHINE_WIDTH = normalizePixel(140);
/**
 * Clear at both ends and brightest in the middle, so the band shows no hard edge.
 */
const shineColors = ["rgba(255, 255, 255, 0)", "rgba(255, 255, 255, 0.6)", "rgba(255, 255, 255, 0)"] as const;

/** Stands in for content that is loading: grey shapes under a moving shine. */
export function Skeleton({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  // Starts one band width to the left of the frame, so each sweep begins out of sight.
  const [translateX] = useState(() => new Animated.Value(-SHINE_WIDTH));
  useEffect(() => {
    // Runs to the screen's width, so in a narrower frame the band is out of sight for the last
    // part of each pass. `isInteraction: false` keeps the endless loop from holding up work that
    // waits for interactions to end.
    const sweep = Animated.loop(
      Animated.timing(translateX, {
        toValue: ScreenMetrics.screenWidth,
        duration: 1200,
        isInteraction: false,
        useNativeDriver,
      }),
    );
    sweep.start();
    return () => sweep.stop();
  }, [translateX]);

  return (
    <View role="progressbar" aria-label={translate("Loading")} style={[styles.frame, style]}>
      {children}
      <Animated.View style={[styles.shine, { transform: [{ translateX }] }]}>
        <LinearGradient
          colors={shineColors}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
    </View>
  );
}

/** A line of text, as wide as a percentage of its place. */
export function SkeletonLine({ width = "100%" }: { width?: DimensionValue }) {
  return <View style={[styles.shape, styles.line, { width }]} />;
}

/** A picture or an icon. `size` is in design units; `wide` stretches it across its place. */
export function SkeletonBlock({ size, round, wide }: { size: number; round?: boolean; wide?: boolean }) {
  // Also the width unless `wide` is set, so the block is a square, and `round` makes it a circle
  // with half of this as radius.
  const height = normalizePixel(size);
  return (
    <View
      style={[styles.shape, { height, width: wide ? "100%" : height }, round && { borderRadius: height / 2 }]}
    />
  );
}

/**
 * The frame's hidden overflow cuts off the band outside it, and the band's absolute position keeps
 * it from pushing the shapes.
 */
const styles = StyleSheet.create({
  frame: { overflow: "hidden" },
  shine: { position: "absolute", top: 0, bottom: 0, left: 0, width: SHINE_WIDTH },
  shape: { borderRadius: normalizePixel(4), backgroundColor: Palette.color.COLOR_BORDER_LIGHT_GREY },
  line: { height: normalizePixel(12) },
});
