import { numberMessage } from "@/auth/fieldRules";
import { MobileVerificationSheet } from "@/auth/numberProof/MobileVerificationSheet";
import { TNCView } from "@/auth/terms/TNCView";
import { BrandLogo } from "@/auth/views/BrandLogo";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { PhoneField } from "@/auth/views/fields";
import { Prompt } from "@/auth/views/Prompt";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { useAuthenticateMobileNo } from "./useAuthenticateMobileNo";

/** Asks for the number that a new Google account lacks. */
export function AuthenticateMobileNoScreen({ route }: ScreenProps<"AuthenticateMobileNo">) {
  const { sheet, number, setNumber, confirmation, setConfirmation, submit } = useAuthenticateMobileNo(
    route.params,
  );
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        goBack={NavigationService.goBack}
        headerTitle={translate("Authenticate Mobile Number")}
      >
        <FormScroll
          footer={
            <>
              <TNCView />
              <FormButton title="Submit" disabled={number.mobile === ""} onPress={submit} />
            </>
          }
        >
          <BrandLogo />
          <Prompt centered size={22}>
            Welcome to zarnel!
          </Prompt>
          <Prompt detail centered>
            Please enter your mobile number
          </Prompt>
          <Prompt size={15}>Your mobile number</Prompt>
          <PhoneField
            value={number}
            onChange={setNumber}
            placeholder="Mobile number"
            message={numberMessage(number, 8)}
          />
          <PhoneField
            value={confirmation}
            onChange={setConfirmation}
            placeholder="Confirm mobile number"
            message={numberMessage(confirmation, 8)}
          />
        </FormScroll>
        <MobileVerificationSheet ref={sheet} />
      </ScreenContainer>
    </AboveKeyboard>
  );
}
