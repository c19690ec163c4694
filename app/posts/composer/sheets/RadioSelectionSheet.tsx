/*
 * Puts the radio list into a bottom sheet with a title and its own scrolling. The sheet's own
 * props are taken out and the rest goes to the list unchanged, so selection works just as it does
 * without a sheet.
 */
import { ScrollView, StyleSheet } from "react-native";
import { BottomSheet } from "@/components/dialogs/BottomSheet";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { RadioSelectionList, type RadioSelectionListProps } from "./RadioSelectionList";

interface RadioSelectionSheetProps<Id extends string> extends RadioSelectionListProps<Id> {
  visible: boolean;
  headerTitle: string;
  /** A tap on a row does not close the sheet: its owner does. */
  onClose(): void;
}

export function RadioSelectionSheet<Id extends string>({
  visible,
  headerTitle,
  onClose,
  ...list
}: RadioSelectionSheetProps<Id>) {
  // Opens at half the screen height and can expand to 70 percent: on a screen 800 high, 400 and
  // then 560.
  return (
    <BottomSheet
      visible={visible}
      title={headerTitle}
      height={ScreenMetrics.screenHeight * 0.5}
      expandedHeight={ScreenMetrics.screenHeight * 0.7}
      onClose={onClose}
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
        <RadioSelectionList {...list} />
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: normalizePixel(15) },
});
