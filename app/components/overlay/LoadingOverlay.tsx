import { ActivityIndicator, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { CommonStyles } from "@/components/CommonStyles";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { Overlay } from "./Overlay";

interface LoadingOverlayProps {
  modalVisible: boolean;
  color?: string;
  /** Shown below the spinner, such as "40 %". */
  progressValue?: string;
}

/** A spinner over everything but alerts. The member cannot dismiss it. */
export function LoadingOverlay({
  modalVisible,
  color = Palette.color.COLOR_ZARNEL_APRICOT,
  progressValue,
}: LoadingOverlayProps) {
  return (
    <Overlay visible={modalVisible} layer="loader" backdropOpacity={0}>
      <View style={CommonStyles.ZRLoaderContainer}>
        <ActivityIndicator accessibilityLabel={translate("Loading")} size="large" color={color} />
        {progressValue ? (
          <AppText font="bold" centered color={color} style={styles.progress}>
            {progressValue}
          </AppText>
        ) : null}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({ progress: { marginTop: normalizePixel(12) } });
