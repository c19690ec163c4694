import type { ViewStyle } from "react-native";
import { Palette } from "@/core/look/Palette";

/** The thin ring and light shadow round the picture that heads an info screen. */
export const portraitStyle: ViewStyle = {
  alignSelf: "center",
  borderWidth: 1,
  borderRadius: 999,
  borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  boxShadow: "0 2px 6px rgba(0, 0, 0, 0.12)",
};
