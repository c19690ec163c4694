/*
 * Lays a dialog out in three layers: the Overlay, a full-height area that centres and gives way to
 * the keyboard, and a box kept inside the safe-area insets by its margins. The "alert" layer also
 * changes the role that screen readers hear.
 */
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Overlay, type OverlayProps } from "@/components/overlay/Overlay";

/** Centres its children over a dimmed screen, clear of the keyboard. The children draw their own box. */
export function Dialog({ children, ...overlay }: OverlayProps) {
  const insets = useSafeAreaInsets();
  // Caller props are spread after `animation`, so a caller can replace "rise".
  return (
    <Overlay animation="rise" {...overlay}>
      <KeyboardAvoidingView behavior="padding" style={styles.area}>
        <View
          role={overlay.layer === "alert" ? "alertdialog" : "dialog"}
          style={[styles.box, { marginTop: insets.top, marginBottom: insets.bottom }]}
        >
          {children}
        </View>
      </KeyboardAvoidingView>
    </Overlay>
  );
}

/**
 * "box-none" lets touches beside the children pass through both layout views instead of being
 * caught by them.
 */
const styles = StyleSheet.create({
  area: { flex: 1, justifyContent: "center", pointerEvents: "box-none" },
  box: { flexShrink: 1, pointerEvents: "box-none" },
});
