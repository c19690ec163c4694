import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** Marks the card of a post with further sections. A tap on it is a tap on the card. */
export function ArticleBar() {
  return (
    <View style={styles.bar}>
      <AppText font="bold" size={13}>
        {translate("Read full article")}
      </AppText>
      <Icon name="arrow-forward" size={18} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    marginTop: normalizePixel(6),
    marginHorizontal: normalizePixel(14),
    padding: normalizePixel(10),
    borderRadius: normalizePixel(8),
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
});
