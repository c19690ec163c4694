import Ionicons from "@expo/vector-icons/Ionicons";
import type { StyleProp, TextStyle } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

export type IconName = keyof typeof Ionicons.glyphMap;

interface IconProps {
  name: IconName;
  /** In design units. */
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

/** A vector icon. It is decoration: the control around it carries the label. */
export function Icon({ name, size = 24, color = Palette.color.COLOR_WARM_GREY, style }: IconProps) {
  return <Ionicons aria-hidden name={name} size={normalizePixel(size)} color={color} style={style} />;
}
