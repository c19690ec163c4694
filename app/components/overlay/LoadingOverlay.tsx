/*
 * Shows a spinner through Overlay, with an optional progress text and an optional cancel button
 * below it. The one onCancel callback serves both the button and Overlay's onRequestClose, so
 * without it the button is absent too. Nothing is kept here: cancelling hides the spinner only
 * once the caller sets modalVisible to false.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { CommonStyles } from "@/components/CommonStyles";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Overlay } from "./Overlay";
import type { OverlayLayer } from "./overlayStack";

interface LoadingOverlayProps {
  modalVisible: boolean;
  /**
   * Colours the spinner and the progress text; the Cancel label stays white.
   */
  color?: string;
  /** Shown below the spinner, such as "40 %". */
  progressValue?: string;
  /**
   * PickOverlay passes "window", which sorts behind the loader and alert layers.
   */
  layer?: OverlayLayer;
  /** Without it the member can't dismiss the spinner. */
  onCancel?(): void;
}

/** A spinner over everything but alerts, unless another layer is given. */
export function LoadingOverlay({
  modalVisible,
  color = Palette.color.COLOR_ZARNEL_APRICOT,
  progressValue,
  layer = "loader",
  onCancel,
}: LoadingOverlayProps) {
  // A backdropOpacity of 0 makes the backdrop transparent, though it still fills the window in
  // front of the screens.
  return (
    <Overlay visible={modalVisible} layer={layer} backdropOpacity={0} onRequestClose={onCancel}>
      <View style={CommonStyles.ZRLoaderContainer}>
        <ActivityIndicator accessibilityLabel={translate("Loading")} size="large" color={color} />
        {progressValue ? (
          <AppText font="bold" centered color={color} style={styles.progress}>
            {progressValue}
          </AppText>
        ) : null}
        {onCancel && (
          <Touchable onPress={onCancel} style={styles.cancel}>
            <AppText font="bold" size={16} color={Palette.color.COLOR_WHITE}>
              {translate("Cancel")}
            </AppText>
          </Touchable>
        )}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  progress: { marginTop: normalizePixel(12) },
  cancel: { alignSelf: "center", marginTop: normalizePixel(12), padding: normalizePixel(15) },
});
