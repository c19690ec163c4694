/*
 * Frames the password form as a screen of its own with "Save" in the header. The button lies
 * outside the form, so it submits through the handle that the form exposes on a ref.
 */
import { useRef } from "react";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { FormScrollView } from "@/components/form/FormScrollView";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { type ChangePasswordHandle, ChangePasswordView } from "./ChangePasswordView";

export function ChangePasswordScreen() {
  // Null until the form is mounted, which is why the press uses optional chaining and does nothing
  // before then.
  const form = useRef<ChangePasswordHandle>(null);
  return (
    <AboveKeyboard>
      <ScreenContainer
        headerTitle={translate("Change Password")}
        goBack={NavigationService.goBack}
        rightContent={
          <HeaderTextButton title={translate("Save")} onPress={() => form.current?.changePassword()} />
        }
      >
        <FormScrollView>
          <ChangePasswordView ref={form} />
        </FormScrollView>
      </ScreenContainer>
    </AboveKeyboard>
  );
}
