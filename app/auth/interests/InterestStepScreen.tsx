/*
 * Offers the interests as a step of sign-up. It shares its hook and chips with the settings
 * screen, but a finished save leads on to the suggested communities instead of closing. Next stays
 * disabled until a tap leaves something selected.
 */
import { useState } from "react";
import { ClosingStepFrame } from "@/auth/views/ClosingStepFrame";
import { FormButton } from "@/auth/views/FormButton";
import { ProductName } from "@/auth/views/ProductName";
import { Prompt } from "@/auth/views/Prompt";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { InterestPicker } from "./InterestPicker";
import { useInterestPicker } from "./useInterestPicker";

/**
 * Passed as doneSave, so it runs after the save and not directly on the press of Next. The values
 * place the next screen at step 4 of 5.
 */
function openSuggestions() {
  NavigationService.navigate("PreLoginSuggestedCmntList", {
    progressPosition: 4,
    progressLength: 5,
    title: translate("Sign Up"),
  });
}

export function InterestStepScreen({ route }: ScreenProps<"PreLoginCustomiseInterest">) {
  // Changed by onChange alone, which runs on taps and not when the list arrives, so Next waits for
  // the first tap.
  const [canContinue, setCanContinue] = useState(false);
  const picker = useInterestPicker({
    doneSave: openSuggestions,
    // The whole list is examined each time, not just the tapped entry. With two selected, clearing
    // one keeps Next enabled, and clearing the second disables it again.
    onChange: (entries) => setCanContinue(entries.some(({ selected }) => selected)),
  });

  return (
    <ClosingStepFrame
      params={route.params}
      mainButton={
        <FormButton
          title={translate("Next")}
          textColor={Palette.color.COLOR_BLACK}
          disabled={!canContinue}
          onPress={picker.onActionSave}
        />
      }
    >
      <InterestPicker
        state={picker.state}
        onToggle={picker.toggle}
        titleView={
          <>
            <Prompt size={22}>{translate("Let's pick the topics that interest you")}</Prompt>
            <Prompt detail size={13}>
              {translate("What ticks your interest? So we can make your ")}
              <ProductName />
              {translate(" experience better!")}
            </Prompt>
          </>
        }
      />
    </ClosingStepFrame>
  );
}
