/*
 * Shows the live camera and offers a picture from the gallery as a second source of codes. Both
 * sources end in the same onScan, with a tag that tells them apart. The camera is mounted only
 * while the permission is granted and the screen is in front, so covering the screen unmounts it.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { useScreenInFront } from "@/components/hooks/useScreenInFront";
import { requestCameraPermission } from "@/core/device/permissions";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { QrCamera } from "@/platform/QrCamera";
import type { ScannedCode } from "@/platform/QrCamera/types";
import { scanFromGallery } from "./scanFromGallery";

/**
 * Each text is also the React key of its line, so no two may be the same.
 */
const TIPS = ["Tips: You may pinch to zoom the camera view.", "To find focus, please tap on camera view."];

export interface QrScanViewProps {
  /** The camera reports a code again and again while it is in view. */
  onScan(code: ScannedCode, source: "camera" | "gallery"): void;
  /** Shows a square to aim with, in place of the tips. */
  framed?: boolean;
  /** The toast for a picture without a code. */
  noCodeText?: string;
}

/** The camera's preview above a gallery button, which also works without the camera permission. */
export function QrScanView({ onScan, framed, noCodeText }: QrScanViewProps) {
  const insets = useSafeAreaInsets();
  const isInFront = useScreenInFront();
  const [mayUseCamera, setMayUseCamera] = useState(false);
  // Asks once, on mounting. Until the answer comes the camera is absent and the black background
  // shows. `void` drops the promise, because an effect may return only a cleanup function or
  // nothing.
  useEffect(() => void requestCameraPermission().then(setMayUseCamera), []);

  async function handleInputGallery() {
    const text = await scanFromGallery(noCodeText);
    // No text means that the pick was cancelled or the picture held no readable code.
    // scanFromGallery has already shown its toast in the second case. A picture has no separate
    // raw value, so the text fills both fields.
    if (text) onScan({ text, raw: text }, "gallery");
  }

  // Later children are drawn over earlier ones, so the camera has to come first or it would cover
  // the frame and the button.
  return (
    <View style={styles.view}>
      {mayUseCamera && isInFront && (
        <QrCamera style={StyleSheet.absoluteFill} onScan={(code) => onScan(code, "camera")} />
      )}
      {framed && <View style={styles.frame} />}
      <View style={[styles.band, { paddingBottom: insets.bottom + normalizePixel(20) }]}>
        {!framed &&
          TIPS.map((tip) => (
            <AppText
              key={tip}
              size={12}
              color={Palette.color.COLOR_WHITE}
              centered
              numberOfLines={1}
              adjustsFontSizeToFit
            >
              {translate(tip)}
            </AppText>
          ))}
        <View style={styles.button}>
          <ThemedButton title={translate("Scan From Gallery")} onPress={handleInputGallery} />
        </View>
      </View>
    </View>
  );
}

/**
 * The view's justifyContent centres the frame, while the camera and the band are positioned
 * absolutely and take no room from it. pointerEvents "none" lets touches inside the square reach
 * the camera beneath.
 */
const styles = StyleSheet.create({
  view: { flex: 1, justifyContent: "center", backgroundColor: Palette.color.COLOR_BLACK },
  frame: {
    alignSelf: "center",
    width: normalizePixel(200),
    height: normalizePixel(200),
    borderWidth: 2,
    borderRadius: normalizePixel(16),
    borderColor: Palette.color.COLOR_WHITE,
    pointerEvents: "none",
  },
  band: {
    position: "absolute",
    right: 0,
    bottom: 0,
    left: 0,
    padding: normalizePixel(12),
    backgroundColor: "rgba(0, 0, 0, 0.2)",
  },
  button: { marginTop: normalizePixel(10), marginHorizontal: normalizePixel(20) },
});
