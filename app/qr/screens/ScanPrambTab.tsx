/*
 * Runs the attendance scan inside a tab of the landing. The scanner passes its text to
 * scan.process, and the result appears in ScanOutcome while the scanner is hidden. The reload
 * event calls scan.restart, which clears title and result and opens the scanner again.
 */
import { StyleSheet } from "react-native";
import { PageKeyboardRoom } from "@/components/frames/PageKeyboardRoom";
import { ThemedScreenContainer } from "@/components/frames/ThemedScreenContainer";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { Constant } from "@/core/Constant";
import { useAppEvent } from "@/core/eventBus";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { showInvalidCodeAlert } from "@/qr/model/scanner/invalidCodeAlert";
import { ZRQRScanner } from "@/qr/model/scanner/ZRQRScanner";
import { ScanOutcome } from "./ScanOutcome";
import { useAttendanceScan } from "./useAttendanceScan";

const invalidAction = () => showInvalidCodeAlert(() => NavigationService.navigate(Constant.TAB_NAME_HOME));

/** The landing's attendance tab. It keeps its result until the tab is pressed again. */
export function ScanPrambTab() {
  const themeColor = useThemeColor();
  const scan = useAttendanceScan({ title: translate("Scan Pramb"), invalidAction, fromLanding: true });
  // A reload that arrives while a scan is still being processed is ignored by restart.
  useAppEvent(Constant.RELOAD_SCANPRAMB_PAGE, scan.restart);

  // The scanner is hidden, not unmounted, once there is a result. Restart calls openScanner
  // through the ref in the same step that clears the result, and with the scanner unmounted the
  // ref would be null and nothing would open.
  return (
    <PageKeyboardRoom>
      <ThemedScreenContainer headerTitle={scan.title} contentStyle={styles.content}>
        <ZRQRScanner
          ref={scan.scanner}
          requireOriginalData
          scanPrambLanding
          proceedWithQRData={scan.process}
          errorInvalidQR={invalidAction}
          style={scan.result === undefined ? undefined : styles.hidden}
        />
        <ScanOutcome scan={scan} themeColor={themeColor} />
      </ThemedScreenContainer>
    </PageKeyboardRoom>
  );
}

const styles = StyleSheet.create({ content: { padding: 0 }, hidden: { display: "none" } });
