import { StyleSheet, Switch, View } from "react-native";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { AppText } from "./AppText";
import { useThemeColor } from "./useThemeColor";

interface SwitchRowProps {
  title: string;
  value: boolean;
  disabled?: boolean;
  onChange(isOn: boolean): void;
}

// The browser's switch has a thumb colour of its own while it is on.
const thumb = { thumbColor: Palette.color.COLOR_WHITE, activeThumbColor: Palette.color.COLOR_WHITE };

/** A title and a switch in the theme colour. Only the switch reacts to taps. */
export function SwitchRow({ title, value, disabled, onChange }: SwitchRowProps) {
  const themeColor = useThemeColor();
  return (
    <View style={styles.row}>
      <AppText font="semiBold" style={styles.title}>
        {title}
      </AppText>
      <Switch
        {...thumb}
        aria-label={title}
        value={value}
        disabled={disabled}
        trackColor={{ true: themeColor, false: Palette.color.COLOR_PINKISH_GREY }}
        onValueChange={onChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(12), minHeight: normalizePixel(48) },
  title: { flexGrow: 1, flexShrink: 1 },
});
