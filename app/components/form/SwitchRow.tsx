import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { normalizePixel } from "@/core/look/metrics";
import { ThemedSwitch } from "./ThemedSwitch";

interface SwitchRowProps {
  title: string;
  value: boolean;
  disabled?: boolean;
  onChange(isOn: boolean): void;
}

/** A title and a switch in the theme colour. Only the switch reacts to taps. */
export function SwitchRow({ title, value, disabled, onChange }: SwitchRowProps) {
  return (
    <View style={styles.row}>
      <AppText font="semiBold" style={styles.title}>
        {title}
      </AppText>
      <ThemedSwitch label={title} value={value} disabled={disabled} onChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    // A growing title would take the room of what stands beside the row on an event's card.
    justifyContent: "space-between",
    gap: normalizePixel(12),
    minHeight: normalizePixel(48),
  },
  title: { flexShrink: 1 },
});
