/*
 * Shows what is known of the last chat backup, and offers to make a new one or to restore it. The
 * screen holds no state: `useBackup` supplies the record, the flags and the press handlers, and
 * the code here decides which of them show. Without a record there is no Restore button, while the
 * Backup button stays in either case.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { TryAgain } from "@/components/buttons/TryAgain";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { Icon } from "@/components/Icon";
import { convertUTCDateToLocalWithFormat, DATE_TIME_FORMAT } from "@/core/dates/dateFormat";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { BackupSummary } from "./api";
import { sizeInWords } from "./sizeInWords";
import { useBackup } from "./useBackup";

const { color: colors } = Palette;

export function BackupRestoreScreen() {
  // `hasNone` is a flag of its own, because a missing `lastBackup` does not prove that there is no
  // backup: with both unset, neither a record nor "No backup found." shows. `lookAgain` doubles as
  // the switch for its button, which shows only when there is a function to call.
  const { lastBackup, hasNone, lookAgain, pressBackup, pressRestore } = useBackup();
  return (
    <ScreenContainer headerTitle={translate("Backup & Restore DB")} goBack={NavigationService.goBack}>
      <AppText role="heading" font="bold" size={18} style={styles.heading}>
        {translate("Last Backup")}
      </AppText>
      <View style={CommonStyles.lineSeparator} />
      <View style={[styles.row, styles.summary]}>
        <Icon name="cloud-upload" size={90} color={colors.COLOR_WARM_GREY} />
        <View style={CommonStyles.defaultFlex}>
          {lastBackup ? (
            <Summary {...lastBackup} />
          ) : (
            hasNone && <AppText font="semiBold">{translate("No backup found.")}</AppText>
          )}
          {lookAgain && <TryAgain onPress={lookAgain} />}
        </View>
      </View>
      <AppText color={colors.COLOR_BROWNIES_GREY}>
        {translate(
          "Back up your chat history and media files to the server. You can restore them if you lose/switch to a new phone or need to re-install the app.",
        )}
      </AppText>
      <View style={[styles.row, styles.buttons]}>
        {lastBackup && (
          <ThemedButton
            title={translate("Restore")}
            onPress={pressRestore}
            style={{ viewStyle: styles.restore, textStyle: styles.buttonText }}
          />
        )}
        <ThemedButton
          title={translate("Backup")}
          onPress={pressBackup}
          style={{ viewStyle: CommonStyles.defaultFlex, textStyle: styles.buttonText }}
        />
      </View>
    </ScreenContainer>
  );
}

/**
 * The size comes as text: "1536" reads "1.5 KB". An empty one is left blank, as `Number("")` is 0
 * and would read "0 Bytes".
 */
function Summary({ backupFileDate, backupFileSize }: BackupSummary) {
  return (
    <>
      <AppText font="bold" size={16}>
        {convertUTCDateToLocalWithFormat(backupFileDate, DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_1)}
      </AppText>
      <AppText>{`Size: ${backupFileSize && sizeInWords(Number(backupFileSize))}`}</AppText>
    </>
  );
}

/**
 * The automatic top margin of `buttons` takes up the free height, which keeps them at the bottom.
 */
const styles = StyleSheet.create({
  heading: { marginTop: normalizePixel(20), marginBottom: normalizePixel(10) },
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(16) },
  summary: { marginVertical: normalizePixel(16) },
  buttons: { marginTop: "auto" },
  restore: { flex: 1, backgroundColor: colors.COLOR_FEATURE_5_TOP, borderColor: colors.COLOR_FEATURE_5_TOP },
  buttonText: { color: colors.COLOR_WHITE },
});
