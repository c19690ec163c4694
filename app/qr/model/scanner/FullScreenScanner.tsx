/*
 * Lays the scan view and a close button over the whole app. The button, a tap on the backdrop and
 * the overlay's own close request all end in onClose. Nothing here hides the scanner, so the owner
 * has to turn `visible` off in response.
 */
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { IconButton } from "@/components/buttons/IconButton";
import { Overlay } from "@/components/overlay/Overlay";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { QrScanView, type QrScanViewProps } from "./QrScanView";

interface FullScreenScannerProps extends QrScanViewProps {
  visible: boolean;
  /** The member wants to leave without a code. */
  onClose(): void;
}

/** The scan view over the whole app. With `framed` it is Android's scanner. */
export function FullScreenScanner({ visible, onClose, ...scanView }: FullScreenScannerProps) {
  // The close button is positioned absolutely, so the top inset is added to its offset to keep it
  // below a notch or status bar.
  const insets = useSafeAreaInsets();
  return (
    <Overlay visible={visible} animation="rise" onRequestClose={onClose} onBackdropPress={onClose}>
      <QrScanView {...scanView} />
      <IconButton
        icon="close-circle"
        label={translate("Close")}
        size={34}
        color={Palette.color.COLOR_WHITE}
        onPress={onClose}
        style={[styles.close, { top: insets.top + normalizePixel(16) }]}
      />
    </Overlay>
  );
}

const styles = StyleSheet.create({ close: { position: "absolute", right: normalizePixel(16) } });
