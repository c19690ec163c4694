import { ActivityIndicator } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { Palette } from "@/core/look/Palette";

export const PageSpinner = () => (
  <ActivityIndicator
    size="large"
    color={Palette.color.COLOR_BROWNIES_GREY}
    style={CommonStyles.loaderContainer}
  />
);
