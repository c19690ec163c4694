import { ActivityIndicator, StyleSheet } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

export const PageSpinner = () => (
  <ActivityIndicator
    size="large"
    color={Palette.color.COLOR_BROWNIES_GREY}
    style={[CommonStyles.loaderContainer, styles.spinner]}
  />
);

// A scrolling page has no height before its content, and the spinner would lie half under the header.
const styles = StyleSheet.create({ spinner: { minHeight: normalizePixel(160) } });
