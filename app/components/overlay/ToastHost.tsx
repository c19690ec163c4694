/*
 * Draws the message held in shownToast, near the bottom edge for the position "bottom" and in the
 * middle otherwise. It has no timer or queue of its own, so a toast stays until the observable's
 * value changes. OverlayHost renders it after the overlays, which puts it in front of them.
 */
import { useSyncExternalStore } from "react";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { shownToast } from "@/core/toast";

export function ToastHost() {
  const toast = useSyncExternalStore(shownToast.subscribe, shownToast.get);
  // Always mounted: it only learns of a keyboard that opens after it.
  return (
    <KeyboardAvoidingView behavior="padding" style={[StyleSheet.absoluteFill, styles.host]}>
      {toast && (
        <View style={[styles.area, toast.position === "bottom" && styles.atBottom]}>
          <View role="status" aria-live="polite" style={styles.toast}>
            <AppText centered color={Palette.color.COLOR_WHITE}>
              {toast.message}
            </AppText>
          </View>
        </View>
      )}
    </KeyboardAvoidingView>
  );
}

/**
 * The host fills the window even without a toast, so pointerEvents "none" is what lets taps reach
 * the app beneath.
 */
const styles = StyleSheet.create({
  host: { pointerEvents: "none" },
  area: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: normalizePixel(32),
  },
  atBottom: { justifyContent: "flex-end", paddingBottom: normalizePixel(100) },
  toast: {
    paddingVertical: normalizePixel(10),
    paddingHorizontal: normalizePixel(16),
    borderRadius: normalizePixel(12),
    backgroundColor: "rgba(30, 30, 30, 0.92)",
  },
});
