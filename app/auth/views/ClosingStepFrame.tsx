import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { finishSignUp } from "@/auth/handOff";
import type { StepProgress } from "@/auth/routes";
import { CommonStyles } from "@/components/CommonStyles";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { FormButton } from "./FormButton";
import { SignUpFrame } from "./SignUpFrame";

interface ClosingStepFrameProps {
  params: StepProgress | undefined;
  mainButton: ReactNode;
  children: ReactNode;
}

/** The frame of the last two sign-up steps, either of which can be skipped to enter the app. */
export function ClosingStepFrame({ params = {}, mainButton, children }: ClosingStepFrameProps) {
  const { title, progressPosition = 4, progressLength = 5 } = params;
  const { COLOR_BLACK, backgroundTransparent } = Palette.color;
  return (
    <SignUpFrame
      hideBack
      title={title}
      titleColor={COLOR_BLACK}
      progressPosition={progressPosition}
      progressLength={progressLength}
    >
      <View style={CommonStyles.defaultFlex}>{children}</View>
      <View style={styles.buttons}>
        <View style={CommonStyles.defaultFlex}>
          <FormButton
            title={translate("Skip this step")}
            color={backgroundTransparent}
            textColor={COLOR_BLACK}
            onPress={finishSignUp}
          />
        </View>
        <View style={CommonStyles.defaultFlex}>{mainButton}</View>
      </View>
    </SignUpFrame>
  );
}

const styles = StyleSheet.create({
  buttons: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: normalizePixel(12),
    paddingHorizontal: normalizePixel(20),
    paddingBottom: normalizePixel(20),
  },
});
