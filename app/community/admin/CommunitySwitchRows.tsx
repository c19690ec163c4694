import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { ThemedSwitch } from "@/components/ThemedSwitch";
import { normalizePixel } from "@/core/look/metrics";
import { type CommunitySwitches, SWITCH_NAMES, switchLabel, withSwitch } from "./communitySwitches";

interface CommunitySwitchRowsProps {
  switches: CommunitySwitches;
  onChange(switches: CommunitySwitches): void;
}

/** The settings of a community form, one row each. */
export function CommunitySwitchRows({ switches, onChange }: CommunitySwitchRowsProps) {
  return SWITCH_NAMES.map((name) => (
    <View key={name} style={styles.row}>
      <AppText font="semiBold" style={CommonStyles.defaultFlex}>
        {switchLabel(name, switches)}
      </AppText>
      <ThemedSwitch
        label={switchLabel(name, switches)}
        value={switches[name]}
        onChange={(isOn) => onChange(withSwitch(switches, name, isOn))}
      />
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(12), minHeight: normalizePixel(48) },
});
