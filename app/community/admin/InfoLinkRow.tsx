/*
 * Draws a tappable row with an optional icon, a title, an optional count and an arrow, followed by
 * a separator unless it is the last.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { Icon } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface InfoLinkRowProps {
  title: string;
  icon?: ReactNode;
  /**
   * Zero is shown like other counts; only undefined hides it.
   */
  count?: number;
  /** Leaves out the line below. */
  isLast?: boolean;
  onPress(): void;
}

/** A row that leads to another screen. */
export function InfoLinkRow({ title, icon, count, isLast, onPress }: InfoLinkRowProps) {
  // The label joins title and count for screen readers, so a title "Members" with a count of 0
  // reads "Members, 0". The title takes the free width, which pushes count and arrow to the right
  // edge.
  return (
    <>
      <Touchable
        label={count === undefined ? title : `${title}, ${count}`}
        onPress={onPress}
        style={styles.row}
      >
        {icon}
        <AppText font="semiBold" style={CommonStyles.defaultFlex}>
          {title}
        </AppText>
        {count !== undefined && <AppText font="bold">{count}</AppText>}
        <Icon name="chevron-forward" size={18} color={Palette.color.COLOR_PINKISH_GREY} />
      </Touchable>
      {!isLast && <View style={CommonStyles.lineSeparator} />}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(12), minHeight: normalizePixel(54) },
});
