import { useRef } from "react";
import { KeyboardAvoidingView, ScrollView } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { HeaderTextButton } from "@/components/HeaderTextButton";
import { ScreenContainer } from "@/components/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { type ChangePasswordHandle, ChangePasswordView } from "./ChangePasswordView";

export function ChangePasswordScreen() {
  const form = useRef<ChangePasswordHandle>(null);
  return (
    <KeyboardAvoidingView behavior="padding" style={CommonStyles.defaultFlex}>
      <ScreenContainer
        headerTitle={translate("Change Password")}
        goBack={NavigationService.goBack}
        rightContent={
          <HeaderTextButton title={translate("Save")} onPress={() => form.current?.changePassword()} />
        }
      >
        <ScrollView showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled">
          <ChangePasswordView ref={form} />
        </ScrollView>
      </ScreenContainer>
    </KeyboardAvoidingView>
  );
}
