/*
 * Draws a search icon in a filled circle and opens the discovery screen when pressed. The caller's
 * size sets both the circle and the icon, so they keep their proportion.
 */
import { StyleSheet } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";

/** The round search button that leads to community discovery. `size` is in design units. */
export function DiscoverButton({ size }: { size: number }) {
  // For size 36 the icon gets 18, and the circle is 36 scaled units wide with half that as its
  // radius, which makes it round.
  const across = normalizePixel(size);
  return (
    <IconButton
      icon="search"
      size={size / 2}
      label={translate("Search Community")}
      onPress={() => NavigationService.navigate("DiscoveryCommunity")}
      style={[styles.button, { width: across, height: across, borderRadius: across / 2 }]}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
});
