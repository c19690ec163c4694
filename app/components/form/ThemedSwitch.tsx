import { StyleSheet, Switch } from "react-native";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Palette } from "@/core/look/Palette";

interface ThemedSwitchProps {
  label: string;
  value: boolean;
  disabled?: boolean;
  onChange(isOn: boolean): void;
}

// The browser's switch has a thumb colour of its own while it is on.
const thumb = { thumbColor: Palette.color.COLOR_WHITE, activeThumbColor: Palette.color.COLOR_WHITE };

export function ThemedSwitch({ label, value, disabled, onChange }: ThemedSwitchProps) {
  const trackColor = { true: useThemeColor(), false: Palette.color.COLOR_PINKISH_GREY };
  return (
    <Switch
      {...thumb}
      accessibilityLabel={label}
      value={value}
      disabled={disabled}
      trackColor={trackColor}
      onValueChange={onChange}
      style={disabled && styles.disabled}
    />
  );
}

const styles = StyleSheet.create({
  // With colours of its own, a disabled switch would look like any other.
  disabled: { opacity: 0.6 },
});
