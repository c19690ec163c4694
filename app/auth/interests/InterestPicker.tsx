/*
 * Draws the interests as chips that can be ticked, for both the sign-up step and the settings
 * screen. It keeps no selection: a tap goes out through onToggle, the owner changes its list, and
 * the new list comes back in state. The title stands outside the gate, so it does not wait for the
 * entries.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { FormScroll } from "@/auth/views/FormScroll";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { RecordGate, type RecordGateProps } from "@/components/frames/RecordGate";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { InterestEntry } from "./api";

const { COLOR_WHITE, COLOR_BROWNIES_GREY, COLOR_BORDER_LIGHT_GREY } = Palette.color;

interface InterestPickerProps {
  titleView?: ReactNode;
  /**
   * Typed from the gate's own props, so the two cannot drift apart. useInterestPicker supplies it
   * with the member's choices in place of the loaded record.
   */
  state: RecordGateProps<InterestEntry[]>["state"];
  /**
   * Receives the entry as drawn, before the change. The owner finds it by categoryId and flips it,
   * so that id has to be unique, as it must be for the React key.
   */
  onToggle(entry: InterestEntry): void;
}

export function InterestPicker({ titleView, state, onToggle }: InterestPickerProps) {
  const themeColor = useThemeColor();
  return (
    <FormScroll>
      {titleView}
      {/* The first load has the app's overlay. */}
      <RecordGate state={state} skeleton={null}>
        {(entries) => (
          <View style={styles.chips}>
            {entries.map((entry) => (
              <Touchable
                key={entry.categoryId}
                role="checkbox"
                aria-checked={entry.selected}
                onPress={() => onToggle(entry)}
                style={[styles.chip, entry.selected && { backgroundColor: themeColor }]}
              >
                <AppText font="semiBold" color={entry.selected ? COLOR_WHITE : COLOR_BROWNIES_GREY}>
                  {entry.name}
                </AppText>
              </Touchable>
            ))}
          </View>
        )}
      </RecordGate>
    </FormScroll>
  );
}

/**
 * The grey of a chip is its unselected colour. The theme colour comes later in the style array and
 * so wins when the entry is selected; otherwise that place holds false, which React Native
 * ignores.
 */
const styles = StyleSheet.create({
  chips: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "center",
    gap: normalizePixel(10),
    marginTop: normalizePixel(28),
  },
  chip: {
    paddingHorizontal: normalizePixel(18),
    paddingVertical: normalizePixel(12),
    borderRadius: normalizePixel(24),
    backgroundColor: COLOR_BORDER_LIGHT_GREY,
  },
});
