import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { FormScrollView } from "@/components/form/FormScrollView";
import { normalizePixel } from "@/core/look/metrics";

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
