/*
 * Plays a bundled html page in a decorative web view inside the caller's box, which is hidden from
 * screen readers. If a still is given, it fills the same box until the web view reports the end of
 * its load.
 */
import { Image } from "expo-image";
import { useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { StyleSheet, View } from "react-native";
import pages from "@/assets/Animated/pages.json";
import { Constant } from "@/core/Constant";
import { WebView } from "@/platform/WebView";

export type AnimatedPageName = keyof typeof pages;

interface AnimatedPageProps {
  name: AnimatedPageName;
  /** Shown until the page has loaded. */
  still?: number;
  style: StyleProp<ViewStyle>;
}

/** One of the app's self-running illustrations, scaled to fit its box. */
export function AnimatedPage({ name, still, style }: AnimatedPageProps) {
  // Does not go back to false, so a new `name` on a mounted component does not bring the still
  // back.
  const [loaded, setLoaded] = useState(false);
  return (
    <View aria-hidden style={style}>
      {still && !loaded ? (
        <Image source={still} contentFit="contain" style={StyleSheet.absoluteFill} />
      ) : null}
      <WebView
        decorative
        source={{ html: pages[name] }}
        accessibilityLabel={Constant.APP_TITLE}
        onLoadEnd={() => setLoaded(true)}
      />
    </View>
  );
}
