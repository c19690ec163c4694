/*
 * Offers a searchable country list in a bottom sheet, with a column of letters that jump within
 * it. The typed text yields one filtered array, and both the rows and the letters are derived from
 * it, so a letter's index fits the list on show. A pick is handed to the caller, who also has to
 * hide the sheet.
 */
import { useMemo, useRef, useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { translate } from "@/core/i18n/translate";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { AppTextInput } from "./AppTextInput";
import { type Country, findCountries, indexByLetter } from "./countries";

/**
 * Used for both the row style and `getItemLayout`, and the two must agree. At a height of 48, row
 * 10 is taken to start at 480; a separator, header or taller row would make every jump land in the
 * wrong place.
 */
const ROW_HEIGHT = normalizePixel(48);

interface CountryPickerProps {
  visible: boolean;
  /**
   * Does not imply `onClose`: the caller closes the sheet itself.
   */
  onPick(country: Country): void;
  onClose(): void;
}

export function CountryPicker({ visible, onPick, onClose }: CountryPickerProps) {
  // The sheet takes 85% of the screen height, for example 680 of 800.
  return (
    <BottomSheet visible={visible} onClose={onClose} title="" height={ScreenMetrics.screenHeight * 0.85}>
      <CountryList onPick={onPick} />
    </BottomSheet>
  );
}

function CountryList({ onPick }: Pick<CountryPickerProps, "onPick">) {
  const list = useRef<FlatList<Country>>(null);
  const [search, setSearch] = useState("");
  // Recomputed only when the search text changes, so other renders keep the same array.
  const countries = useMemo(() => findCountries(search), [search]);
  const placeholder = translate("Enter country / region name");

  // A letter may point to a row that has not been rendered yet. `scrollToIndex` can still reach it
  // because `getItemLayout` gives its offset without measuring. The country code is the item key,
  // since several countries can share one calling code. Each row's label joins name and calling
  // code, which leaves the flag out for screen readers.
  return (
    <>
      <AppTextInput
        aria-label={placeholder}
        placeholder={placeholder}
        autoCorrect={false}
        value={search}
        onChangeText={setSearch}
        style={styles.search}
      />
      <View style={styles.body}>
        <FlatList
          ref={list}
          data={countries}
          keyExtractor={({ code }) => code}
          getItemLayout={(_, index) => ({ index, length: ROW_HEIGHT, offset: ROW_HEIGHT * index })}
          initialNumToRender={16}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          renderItem={({ item }) => (
            <Touchable
              label={`${item.name} ${item.callingCode}`}
              onPress={() => onPick(item)}
              style={styles.row}
            >
              <AppText size={22}>{item.flag}</AppText>
              <AppText numberOfLines={1} style={styles.name}>
                {item.name}
              </AppText>
              <AppText color={Palette.color.COLOR_WARM_GREY}>{item.callingCode}</AppText>
            </Touchable>
          )}
        />
        <View style={styles.alphabet}>
          {[...indexByLetter(countries)].map(([letter, index]) => (
            <Touchable
              key={letter}
              onPress={() => list.current?.scrollToIndex({ index, animated: false })}
              style={styles.letter}
            >
              <AppText font="bold" size={11} centered color={Palette.color.COLOR_WARM_GREY}>
                {letter}
              </AppText>
            </Touchable>
          ))}
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  search: {
    height: normalizePixel(44),
    marginHorizontal: normalizePixel(16),
    marginBottom: normalizePixel(8),
    paddingHorizontal: normalizePixel(15),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
  body: { flex: 1, flexDirection: "row" },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    height: ROW_HEIGHT,
    paddingStart: normalizePixel(16),
  },
  name: { flex: 1 },
  alphabet: { justifyContent: "center", overflow: "hidden" },
  // On a small screen the letters move together.
  letter: { flexBasis: 18, flexShrink: 1, justifyContent: "center", width: normalizePixel(36) },
});
