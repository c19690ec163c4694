/*
 * Puts a step's content into the sign-up frame without a back button, over a row with a skip
 * button and the caller's main button. Skipping runs `finishSignUp` directly, whereas the main
 * button brings its own action.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { finishSignUp } from "@/auth/handOff";
import type { StepProgress } from "@/auth/routes";
import { CommonStyles } from "@/components/CommonStyles";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { SignUpFrame } from "./SignUpFrame";
import { SkipRow } from "./SkipRow";

interface ClosingStepFrameProps {
  params: StepProgress | undefined;
  mainButton: ReactNode;
  children: ReactNode;
}

/** The frame of the last two sign-up steps, either of which can be skipped to enter the app. */
export function ClosingStepFrame({ params = {}, mainButton, children }: ClosingStepFrameProps) {
  // The defaults apply field by field, so params with only a title still show position 4 of 5.
  const { title, progressPosition = 4, progressLength = 5 } = params;
  return (
    <SignUpFrame
      hideBack
      title={title}
      titleColor={Palette.color.COLOR_BLACK}
      progressPosition={progressPosition}
      progressLength={progressLength}
    >
      <View style={CommonStyles.defaultFlex}>{children}</View>
      <SkipRow skipTitle={translate("Skip this step")} onSkip={finishSignUp}>
        {mainButton}
      </SkipRow>
    </SignUpFrame>
  );
}
