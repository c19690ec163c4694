import type { StyleProp, ViewStyle } from "react-native";

export interface ScannedCode {
  /** What a person would read; on Android less than `raw` for a business card or the like. */
  text: string;
  raw: string;
}

/** The camera's preview. Mount it only with the camera permission, and only while its screen shows. */
export interface QrCameraProps {
  /** Called again and again while a code is in view. */
  onScan(code: ScannedCode): void;
  style?: StyleProp<ViewStyle>;
}
