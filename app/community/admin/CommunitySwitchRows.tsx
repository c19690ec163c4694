import { StyleSheet, Switch, View } from "react-native";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { useThemeColor } from "@/components/useThemeColor";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { type CommunitySwitches, SWITCH_NAMES, switchLabel, withSwitch } from "./communitySwitches";

interface CommunitySwitchRowsProps {
  switches: CommunitySwitches;
  onChange(switches: CommunitySwitches): void;
}

// The browser's switch has a thumb colour of its own while it is on.
const thumb = { thumbColor: Palette.color.COLOR_WHITE, activeThumbColor: Palette.color.COLOR_WHITE };

/** The settings of a community form, one row each. */
export function CommunitySwitchRows({ switches, onChange }: CommunitySwitchRowsProps) {
  const themeColor = useThemeColor();
  return SWITCH_NAMES.map((name) => (
    <View key={name} style={styles.row}>
      <AppText font="semiBold" style={CommonStyles.defaultFlex}>
        {switchLabel(name, switches)}
      </AppText>
      <Switch
        {...thumb}
        aria-label={switchLabel(name, switches)}
        value={switches[name]}
        trackColor={{ true: themeColor, false: Palette.color.COLOR_PINKISH_GREY }}
        onValueChange={(isOn) => onChange(withSwitch(switches, name, isOn))}
      />
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(12), minHeight: normalizePixel(48) },
});
