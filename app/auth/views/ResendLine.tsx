/*
 * Sets a question and a pressable text side by side, centred, and wraps them when the row is too
 * narrow. The question loses its trailing spaces, because the column gap already parts the two and
 * the spaces would widen it. The press area reaches 12 units past the text on each side.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** "Did not receive …? Request Again". */
export function ResendLine({ question, onPress }: { question: string; onPress(): void }) {
  return (
    <View style={styles.line}>
      <AppText size={13}>{question.trimEnd()}</AppText>
      <Touchable onPress={onPress} hitSlop={12}>
        <AppText font="bold" size={13} color={Palette.color.COLOR_ORANGE_RED}>
          {translate("Request Again")}
        </AppText>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "center",
    columnGap: normalizePixel(4),
    marginTop: normalizePixel(24),
  },
});
