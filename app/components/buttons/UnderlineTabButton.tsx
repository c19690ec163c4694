import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Touchable } from "./Touchable";

interface UnderlineTabButtonProps {
  title: string;
  isSelected: boolean;
  /** Drawn left of the title. */
  badge?: ReactNode;
  /** Of the line under the selected tab. The theme colour by default. */
  color?: string;
  onPress?(): void;
}

/** One cell of a row of text tabs. */
export function UnderlineTabButton({ title, isSelected, badge, color, onPress }: UnderlineTabButtonProps) {
  const themeColor = useThemeColor();
  return (
    <Touchable
      role="tab"
      aria-selected={isSelected}
      onPress={onPress}
      style={[styles.cell, isSelected && [styles.selected, { borderBottomColor: color ?? themeColor }]]}
    >
      {badge}
      <AppText
        style={styles.title}
        font="bold"
        size={16}
        centered
        color={isSelected ? Palette.color.COLOR_ZARNEL_DARK_GREY : Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}
      >
        {title}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  cell: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(6),
    justifyContent: "center",
    padding: normalizePixel(10),
    borderBottomWidth: 1,
    borderBottomColor: Palette.color.COLOR_BORDER_GREY,
  },
  title: { flexShrink: 1 },
  // The thicker line takes its room from the padding, so that the title stays put.
  selected: { borderBottomWidth: 3, paddingBottom: normalizePixel(10) - 2 },
});
