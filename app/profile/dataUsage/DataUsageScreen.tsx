/*
 * Lays out the data usage settings: one row for each entry that useDataUsage returns, then a note
 * on voice messages. The screen holds no state itself; each entry carries its title, value and
 * press handler, so a choice made in the hook comes back here as a new render.
 */
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { SettingsRow } from "@/profile/views/SettingsRow";
import { useDataUsage } from "./useDataUsage";

export function DataUsageScreen() {
  // Each row is spread straight into SettingsRow, so the hook's field names must match its props,
  // and titles must differ because they serve as React keys.
  const rows = useDataUsage();
  return (
    <ScreenContainer edgeToEdge headerTitle={translate("Data Usage")} goBack={NavigationService.goBack}>
      {rows.map((row) => (
        <SettingsRow key={row.title} {...row} />
      ))}
      <AppText size={12} color={Palette.color.COLOR_WARM_GREY} style={styles.note}>
        {translate(
          "Note: Voice message are always automatically downloaded for the best communication experience.",
        )}
      </AppText>
    </ScreenContainer>
  );
}

/**
 * The automatic top margin takes up whatever height is left over, which pushes the note down, away
 * from the rows.
 */
const styles = StyleSheet.create({
  note: { marginTop: "auto", padding: normalizePixel(20) },
});
