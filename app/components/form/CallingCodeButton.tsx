/*
 * Shows the current calling code as a button that opens the country picker. The code itself
 * belongs to the caller; only the open state is kept here, and it drives the chevron, the expanded
 * state for screen readers and the picker alike.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { normalizePixel } from "@/core/look/metrics";
import { CountryPicker } from "./CountryPicker";

interface CallingCodeButtonProps {
  callingCode: string;
  disabled?: boolean;
  onChange(callingCode: string): void;
}

export function CallingCodeButton({ callingCode, disabled, onChange }: CallingCodeButtonProps) {
  const [picking, setPicking] = useState(false);
  return (
    <>
      <Touchable
        aria-expanded={picking}
        disabled={disabled}
        onPress={() => setPicking(!picking)}
        style={styles.button}
      >
        <AppText>{callingCode}</AppText>
        <Icon name={picking ? "chevron-up" : "chevron-down"} size={14} />
      </Touchable>
      <CountryPicker
        visible={picking}
        onClose={() => setPicking(false)}
        onPick={(country) => {
          // The picker does not close itself after a pick, so it is closed here. Only the
          // country's calling code is passed on, not the country.
          setPicking(false);
          onChange(country.callingCode);
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "stretch",
    gap: normalizePixel(4),
    paddingEnd: normalizePixel(12),
  },
});
