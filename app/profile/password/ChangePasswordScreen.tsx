import { useRef } from "react";
import { AboveKeyboard } from "@/components/AboveKeyboard";
import { FormScrollView } from "@/components/form/FormScrollView";
import { HeaderTextButton } from "@/components/HeaderTextButton";
import { ScreenContainer } from "@/components/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { type ChangePasswordHandle, ChangePasswordView } from "./ChangePasswordView";

export function ChangePasswordScreen() {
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
