import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Icon, type IconName } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface MediaStripProps {
  icon: IconName;
  iconColor?: string;
  /** Stands at the far end. */
  accessory?: ReactNode;
  /** In the flow, instead of over the foot of a picture. */
  alone?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The dark strip that says what a picture or a map shows. */
export function MediaStrip({
  icon,
  iconColor = Palette.color.COLOR_WHITE,
  accessory,
  alone,
  style,
  children,
}: MediaStripProps) {
  return (
    <View style={[styles.strip, !alone && styles.overFoot, style]}>
      <Icon name={icon} size={20} color={iconColor} />
      <View style={styles.texts}>{children}</View>
      {accessory}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(10),
    paddingHorizontal: normalizePixel(14),
    paddingVertical: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_BLACK_TRANSP,
  },
  overFoot: { position: "absolute", right: 0, bottom: 0, left: 0 },
  texts: { flex: 1 },
});
