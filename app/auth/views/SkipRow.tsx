/*
 * Lays an optional skip button and the main button in one row, both in boxes of the same flex
 * style. The skip button is a `FormButton`, so a press closes the keyboard before `onSkip` runs.
 * Its text colour is passed explicitly, which keeps it from being derived from the transparent
 * background.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { FormButton } from "./FormButton";

interface SkipRowProps {
  /** Without it the main button takes the whole row. */
  skipTitle?: string;
  /**
   * Required even without `skipTitle`, though nothing calls it then.
   */
  onSkip(): void;
  /** The main button. */
  children: ReactNode;
}

/** The bottom row of a step that can be skipped. */
export function SkipRow({ skipTitle, onSkip, children }: SkipRowProps) {
  const { COLOR_BLACK, backgroundTransparent } = Palette.color;
  return (
    <View style={styles.row}>
      {skipTitle ? (
        <View style={CommonStyles.defaultFlex}>
          <FormButton
            title={skipTitle}
            color={backgroundTransparent}
            textColor={COLOR_BLACK}
            onPress={onSkip}
          />
        </View>
      ) : null}
      <View style={CommonStyles.defaultFlex}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: normalizePixel(12),
    paddingHorizontal: normalizePixel(24),
    paddingBottom: normalizePixel(24),
  },
});
