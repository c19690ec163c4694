/*
 * Shows both stages of activating a community by email on one screen. First come the email field
 * and the button that requests the link; after a passing answer they give way to a Continue button
 * in the footer, which asks whether the link was followed. `useOnboarding` keeps the state and
 * makes the calls, while the heading and progress come from the route.
 */
import { StyleSheet } from "react-native";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { Prompt } from "@/auth/views/Prompt";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { AvatarImage } from "@/components/AvatarImage";
import { FormTextInput } from "@/components/form/FormTextInput";
import { viewMode } from "@/components/form/fieldValue";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import type { ScreenProps } from "@/navigation/routeParams";
import { useOnboarding } from "./useOnboarding";

/** Proves an e-mail address of the institution behind a community. */
export function OnBoardingScreen({ route }: ScreenProps<"OnBoardingScreen">) {
  const { title, progressPosition, progressLength, mySetting } = route.params;
  const onboarding = useOnboarding(route.params);
  const { accent, requested, email } = onboarding;
  // Destructuring a string takes its first character: "Uni" gives "U". A missing or empty title
  // yields none, so the default "ZR" steps in.
  const [initial = "ZR"] = mySetting.cmntTitle ?? "";

  // `requested` switches both halves, so just one of the two buttons is on screen at a time. Each
  // is disabled while the email is empty.
  return (
    <SignUpFrame
      title={title}
      accent={accent}
      progressPosition={progressPosition}
      progressLength={progressLength}
    >
      <FormScroll
        footer={
          requested && (
            <FormButton title={translate("Continue")} disabled={email === ""} onPress={onboarding.verify} />
          )
        }
      >
        <AvatarImage
          source={{ uri: onboarding.logoUri }}
          title={initial}
          size={normalizePixel(120)}
          borderRadius={0}
          style={[styles.logo, { borderColor: accent }]}
        />
        <Prompt centered size={20}>
          {onboarding.title}
        </Prompt>
        <Prompt detail centered>
          {onboarding.instruction}
        </Prompt>
        {!requested && (
          <>
            <FormTextInput
              props={{
                mode: viewMode.CENTER,
                input: email,
                placeholder: mySetting.onboardingField1Label || "Please input your email",
                withReset: true,
              }}
              autoCorrect={false}
              onChangeText={onboarding.setEmail}
            />
            <FormButton
              title={translate("Request Activation")}
              disabled={email === ""}
              onPress={onboarding.requestActivation}
            />
          </>
        )}
      </FormScroll>
    </SignUpFrame>
  );
}

/**
 * The border's colour is added at render, since it follows the community's accent.
 */
const styles = StyleSheet.create({
  logo: { alignSelf: "center", marginTop: normalizePixel(40), borderWidth: normalizePixel(4) },
});
