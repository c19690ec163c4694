import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { Overlay, type OverlayProps } from "./overlay/Overlay";

/** Centres its children over a dimmed screen, clear of the keyboard. The children draw their own box. */
export function Dialog({ children, ...overlay }: OverlayProps) {
  return (
    <Overlay animation="rise" {...overlay}>
      <KeyboardAvoidingView behavior="padding" style={styles.area}>
        <View role={overlay.layer === "alert" ? "alertdialog" : "dialog"} style={styles.box}>
          {children}
        </View>
      </KeyboardAvoidingView>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, justifyContent: "center", pointerEvents: "box-none" },
  box: { maxHeight: "100%", pointerEvents: "box-none" },
});
