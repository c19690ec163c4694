import type { ViewStyle } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { normalizePixel } from "@/core/look/metrics";

/** The shape of the two panels that take turns at the bottom of the screen. */
export function useBottomPanel(): ViewStyle {
  return {
    gap: normalizePixel(14),
    padding: normalizePixel(20),
    paddingBottom: normalizePixel(24) + useSafeAreaInsets().bottom,
    borderTopLeftRadius: normalizePixel(24),
    borderTopRightRadius: normalizePixel(24),
  };
}
