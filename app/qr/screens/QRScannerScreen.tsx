/*
 * Scans a code and sends its text where the route's openFrom says. The attendance hook opens the
 * scanner on mount through its ref, and the scanner reports back through proceedWithQRData or
 * invalidAction. An attendance text goes to scan.process, whose result takes the scanner's place
 * on the page, while a chat text must be an e-mail and leads to openScannedChat.
 */
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { validEmail } from "@/core/text/textChecks";
import type { ScreenProps } from "@/navigation/routeParams";
import { INVALID_CODE, showInvalidCodeAlert } from "@/qr/model/scanner/invalidCodeAlert";
import { ScannerFrame } from "@/qr/model/scanner/ScannerFrame";
import { ZRQRScanner } from "@/qr/model/scanner/ZRQRScanner";
import { ScannerOpenFrom } from "@/qr/ScannerOpenFrom";
import { openScannedChat } from "./openScannedChat";
import { ScanOutcome } from "./ScanOutcome";
import { useAttendanceScan } from "./useAttendanceScan";

const NOT_A_MEMBER = "Failed to create chat as this user is not zarnel user.";

/** Scans one code: an attendance or a business card, or the e-mail of someone to chat with. */
export function QRScannerScreen({ route }: ScreenProps<"QRScanner">) {
  const { openFrom, headerTitle } = route.params;
  const themeColor = useThemeColor();
  const ownScreen = useOwnScreen();
  const close = () => ownScreen.close();
  // invalidAction can be passed before its definition because function declarations are hoisted.
  // It reads scan when called, by which time scan is assigned.
  const scan = useAttendanceScan({ title: headerTitle ?? translate("QR Scanner"), invalidAction });

  function invalidAction() {
    // An attendance scan hands the alert close, and other scans hand it restart. Restart does
    // nothing while a result is being processed, but the chat path leaves that flag untouched.
    if (openFrom === ScannerOpenFrom.SCAN_PRAMB) showInvalidCodeAlert(close);
    else showInvalidCodeAlert(scan.restart, [INVALID_CODE, "Please try again."]);
  }

  async function proceedWithQRData(text: string) {
    if (openFrom === ScannerOpenFrom.SCAN_PRAMB) return scan.process(text);
    if (openFrom !== ScannerOpenFrom.CHAT_LANDING) return;
    // Text that is no e-mail permits another try, whereas a proper address that yields no contact
    // gets the alert with close.
    if (!validEmail(text)) invalidAction();
    else if (!(await openScannedChat(text))) showInvalidCodeAlert(close, [NOT_A_MEMBER]);
  }

  return (
    <ScannerFrame title={scan.title}>
      {scan.result === undefined && (
        <ZRQRScanner
          ref={scan.scanner}
          requireOriginalData
          proceedWithQRData={proceedWithQRData}
          errorInvalidQR={invalidAction}
        />
      )}
      <ScanOutcome scan={scan} themeColor={themeColor} />
    </ScannerFrame>
  );
}
