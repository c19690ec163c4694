import { StyleSheet, Text } from "react-native";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";

/** The product's name in bold italic, in the size and colour of the text around it. */
export function ProductName() {
  return <Text style={styles.name}>{translate("zarnel")}</Text>;
}

const styles = StyleSheet.create({ name: { fontFamily: Palette.fonts.FONT_MULI_BOLD_ITALIC } });
