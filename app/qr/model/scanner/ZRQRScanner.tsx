/*
 * Joins the state of useQrScanner to the scan view that suits the platform. The owner starts it
 * through openScanner on the ref, and the view shows only while the hook reports it open.
 */
import { type Ref, useImperativeHandle } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { device } from "@/platform/device";
import { FullScreenScanner } from "./FullScreenScanner";
import { QrScanView } from "./QrScanView";
import { type QrScannerOptions, useQrScanner } from "./useQrScanner";

export interface ZRQRScannerHandle {
  openScanner(): void;
}

interface ZRQRScannerProps extends QrScannerOptions {
  ref: Ref<ZRQRScannerHandle>;
  style?: StyleProp<ViewStyle>;
}

/** The scanner of the app's own screens: inside the screen on iOS, over the whole app on Android. */
export function ZRQRScanner({ ref, style, ...options }: ZRQRScannerProps) {
  const { isOpen, openScanner, onScan, leave } = useQrScanner(options);
  const isInFront = useScreenInFront();
  useImperativeHandle(ref, () => ({ openScanner }), [openScanner]);

  // The overlay lies over the whole app, so it is hidden while another screen is in front, or it
  // would cover that one. The iOS view is part of this screen and checks this itself before it
  // mounts the camera.
  return (
    <View style={[CommonStyles.defaultFlex, style]}>
      {device.os === "ios" ? (
        isOpen && <QrScanView onScan={onScan} />
      ) : (
        <FullScreenScanner framed visible={isOpen && isInFront} onScan={onScan} onClose={leave} />
      )}
    </View>
  );
}
