/*
 * Draws a sideways scrolling strip of cards, one for each account, with the user ID above the
 * local time of the last login. A null or empty date shows the word for never instead. The strip
 * keeps no state, and an empty list leaves it without cards.
 */
import { FlatList, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { convertUTCDateToLocalWithFormat, DATE_TIME_FORMAT } from "@/core/dates/dateFormat";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { ExistingAccount } from "./api";

/** The accounts that use a number, in one row. */
export function AccountCards({ accounts }: { accounts: ExistingAccount[] }) {
  const borderColor = useThemeColor();
  return (
    <FlatList
      horizontal
      data={accounts}
      initialNumToRender={3}
      maxToRenderPerBatch={3}
      windowSize={7}
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.row}
      renderItem={({ item: { userId, lastLoginDate } }) => (
        <View style={[styles.card, { borderColor }]}>
          <AppText font="bold">{userId}</AppText>
          <AppText size={11} color={Palette.color.COLOR_WARM_GREY}>
            {translate("Last Login: ")}
            {lastLoginDate
              ? convertUTCDateToLocalWithFormat(lastLoginDate, DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_3)
              : translate("Never")}
          </AppText>
        </View>
      )}
    />
  );
}

/**
 * The list's margin and the row's padding cancel out (-24 + 24), so the first card starts level
 * with the content around it, while scrolled cards can run on to the list's wider edge. `flexGrow`
 * with centring keeps a few cards in the middle.
 */
const styles = StyleSheet.create({
  list: { marginVertical: normalizePixel(16), marginHorizontal: normalizePixel(-24) },
  row: {
    flexGrow: 1,
    justifyContent: "center",
    gap: normalizePixel(10),
    paddingHorizontal: normalizePixel(24),
  },
  card: {
    gap: normalizePixel(4),
    padding: normalizePixel(14),
    borderWidth: 2,
    borderRadius: normalizePixel(12),
  },
});
