import type { ReactNode } from "react";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { FormScrollView } from "@/components/form/FormScrollView";
import { normalizePixel } from "@/core/look/metrics";

/** Wraps a whole screen, which then shrinks to the space above the keyboard. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  return (
    <KeyboardAvoidingView behavior="padding" style={CommonStyles.defaultFlex}>
      {children}
    </KeyboardAvoidingView>
  );
}

interface FormScrollProps {
  /** At the bottom of the page, or below the fields when those need all the room. */
  footer?: ReactNode;
  children: ReactNode;
}

export function FormScroll({ footer, children }: FormScrollProps) {
  return (
    <FormScrollView contentContainerStyle={styles.page}>
      <View>{children}</View>
      <View>{footer}</View>
    </FormScrollView>
  );
}

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    justifyContent: "space-between",
    paddingHorizontal: normalizePixel(24),
    paddingBottom: normalizePixel(24),
  },
});
