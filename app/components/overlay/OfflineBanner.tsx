/*
 * Shows a line of text along the top edge while isOfflineBannerShown holds true, and draws nothing
 * otherwise. It subscribes to that observable itself, so it comes and goes without its parent
 * drawing again.
 */
import { useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppText } from "@/components/AppText";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { isOfflineBannerShown } from "@/core/NetworkUtil";

/** It stays for as long as the network is away, so it is thin and lets taps through to the header. */
export function OfflineBanner() {
  const isShown = useSyncExternalStore(isOfflineBannerShown.subscribe, isOfflineBannerShown.get);
  const backgroundColor = useThemeColor();
  const insets = useSafeAreaInsets();
  // This must stay below the hooks, since React needs the same hooks in the same order on each
  // drawing.
  if (!isShown) return null;

  // The inset is padding, so the colour reaches the top edge while the text starts below it.
  return (
    <View role="alert" style={[styles.banner, { backgroundColor, paddingTop: insets.top }]}>
      <AppText font="bold" size={12} centered color={Palette.color.COLOR_WHITE} style={styles.text}>
        {translate("Please check your internet connection")}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { position: "absolute", top: 0, right: 0, left: 0, pointerEvents: "none" },
  text: { padding: normalizePixel(3) },
});
